import {useRef, useState} from 'react'
import {FormattedMessage} from 'react-intl'
import {StyleSheet, Text, View} from 'react-native'
import {Header} from '@/Component/bars/Header'
import {ErrorDialog} from '@/Component/layers/ErrorDialog'
import {ModalLayer} from '@/Component/layers/ModalLayer'
import {colorTokens, typography} from '@/Component/tokens'
import {EntryLoading} from '@/Component/waiting/EntryLoading'
import {makerPath} from '@/core'
import {WebView} from '@/platform/web-view'

/** Whether the bank has redirected back to our own site. An address that only contains ours does not count. */
export const isVerified = (address: string) => makerPath(address)?.includes('card-verify') === true

interface Card3dsWebviewProps {
  paymentUrl: string
  onClose: () => void
  onPaymentComplete: () => void
}

/** The page on which the card's bank asks the payer to confirm. Only the back arrow closes it early. */
export function Card3dsWebview({paymentUrl, onClose, onPaymentComplete}: Card3dsWebviewProps) {
  const [hasLoaded, setHasLoaded] = useState(false)
  const [hasFailed, setHasFailed] = useState(false)
  const isComplete = useRef(false)

  const checkAddress = (address: string) => {
    if (isComplete.current || !isVerified(address)) return
    isComplete.current = true
    onPaymentComplete()
  }
  return (
    <ModalLayer visible>
      <View style={styles.page}>
        <Header leftIconButtonType={{type: 'back', onPress: onClose}} />
        {!hasFailed && (
          <View style={styles.content}>
            <View style={styles.waiting}>
              <View style={styles.loader}>
                <EntryLoading position="center" fullscreen />
              </View>
              <Text style={styles.text}>
                <FormattedMessage
                  id="paymentScreenV2.cardRedirectDescription"
                  defaultMessage={'請稍候，你將被重新定向\n至驗證頁面以完成付款'}
                />
              </Text>
            </View>
            <View style={[StyleSheet.absoluteFill, !hasLoaded && styles.unseen]}>
              <WebView
                source={{uri: paymentUrl}}
                title="3-D Secure"
                style={styles.content}
                onLoadEnd={() => setHasLoaded(true)}
                onError={() => setHasFailed(true)}
                onNavigation={({url}) => checkAddress(url)}
              />
            </View>
          </View>
        )}
      </View>
      <ErrorDialog
        visible={hasFailed}
        errors={{
          errorHead: <FormattedMessage id="paymentScreenV2.cardRedirectLoadErrorHeader" defaultMessage="載入失敗" />,
          errorMessage: (
            <FormattedMessage
              id="paymentScreenV2.cardRedirectLoadErrorDescription"
              defaultMessage="驗證頁面載入失敗，請重新檢查連線狀態或稍後重試。"
            />
          ),
          errorButton: <FormattedMessage id="paymentScreenV2.cardRedirectLoadErrorConfirmBtn" defaultMessage="了解" />,
        }}
        onClose={() => setHasFailed(false)}
      />
    </ModalLayer>
  )
}

const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: colorTokens.white},
  content: {flex: 1},
  waiting: {flex: 1, alignItems: 'center', justifyContent: 'center'},
  loader: {width: 125, height: 125},
  text: {...typography.BodyLight, textAlign: 'center'},
  unseen: {opacity: 0},
})
