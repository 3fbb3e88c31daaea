import type {ReactNode} from 'react'
import {FormattedMessage} from 'react-intl'
import {StyleSheet, Text, View} from 'react-native'
import {CANCELLATION_ARTICLES, HELP_CENTRE_URL, MAKER_WEB_HOST} from '@/buildSettings'
import {appColors, colorTokens, typography} from '@/Component/tokens'
import {navigationService, useAppSelector} from '@/core'
import {usePaymentScreen} from '../PaymentScreenContext'

/** What the pro agrees to by paying. */
export function TncSection() {
  const {billDetail, billType} = usePaymentScreen()
  const locale = useAppSelector(({intl}) => intl.localeDisplay)
  const kind = billType === 'DB' ? 'homeCare' : billType === 'DP' && billDetail.bookDetail ? 'booking' : 'general'
  const [chinese = '', english = chinese] = CANCELLATION_ARTICLES[kind]
  return (
    <View style={styles.band}>
      <View style={styles.box}>
        <Text style={typography.BodyBold}>
          <FormattedMessage id="paymentScreenV2.tncHeader" defaultMessage="條款及細則" />
        </Text>
        <Text style={styles.text}>
          <FormattedMessage
            id="paymentScreenV2.tncDescription"
            defaultMessage="點擊確認付款即表示你本人同意及接受{term}，{privacy}及{cancel}"
            values={{
              term: (
                <PageLink key="term" uri={`${MAKER_WEB_HOST}/${locale}/terms`}>
                  <FormattedMessage id="paymentScreenV2.tncTerm" defaultMessage="服務條款" />
                </PageLink>
              ),
              privacy: (
                <PageLink key="privacy" uri={`${MAKER_WEB_HOST}/${locale}/privacy`}>
                  <FormattedMessage id="paymentScreenV2.tncPrivacy" defaultMessage="私隱條例" />
                </PageLink>
              ),
              cancel: (
                <PageLink key="cancel" uri={HELP_CENTRE_URL + (locale.includes('en') ? english : chinese)}>
                  <FormattedMessage id="paymentScreenV2.tncCancel" defaultMessage="取消政策" />
                </PageLink>
              ),
            }}
          />
        </Text>
      </View>
    </View>
  )
}

const PageLink = ({uri, children}: {uri: string; children: ReactNode}) => (
  <Text
    role="link"
    onPress={() => navigationService.navigate({routeName: 'WebView', params: {uri}})}
    style={styles.link}
  >
    {children}
  </Text>
)

const styles = StyleSheet.create({
  band: {padding: 16, paddingBottom: 24, backgroundColor: colorTokens.white},
  box: {padding: 16, rowGap: 8, borderRadius: 16, backgroundColor: colorTokens.grey5},
  text: {...typography.SmallLight, lineHeight: 22},
  link: {...typography.Small, lineHeight: 22, color: appColors[15]},
})
