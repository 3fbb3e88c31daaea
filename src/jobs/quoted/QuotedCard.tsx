import {memo} from 'react'
import {StyleSheet, Text, View} from 'react-native'
import {defineMessages, useIntl} from 'react-intl'
import {Touchable} from '@/Component/buttons/Touchable'
import {useStableCallback} from '@/Component/hooks'
import {OrderSVGIcon} from '@/Component/icons'
import {UserAvatar} from '@/Component/pictures/UserAvatar'
import {Dot} from '@/Component/texts/Dot'
import {ProjectTimeLabel} from '@/Component/texts/ProjectTimeLabel'
import {Tag} from '@/Component/texts/Tag'
import {appColors, colorTokens, typography} from '@/Component/tokens'
import {conversationMessageViewed, navigationService, useAppDispatch, useAppSelector} from '@/core'
import {CardContactButton} from '../components/CardContactButton'
import {cardStyles} from '../components/cardStyles'
import {selectLocale} from '../selectors'
import {ProjectCardDetails} from './ProjectCardDetails'
import type {JobListItem} from './requests'

interface QuotedCardProps {
  job: JobListItem
  /** Hides the contact button, for lists that were opened from the conversation itself. */
  hideChatBtn?: boolean
  /** The job with this quote is highlighted. */
  defaultSelectedQuotedId?: JobListItem['quoteId']
}

/** One job the pro has quoted for. Plain strings instead of message components keep long lists fast to scroll. */
export const QuotedCard = memo(function QuotedCard({job, hideChatBtn, defaultSelectedQuotedId}: QuotedCardProps) {
  const dispatch = useAppDispatch()
  const {formatMessage} = useIntl()
  const locale = useAppSelector(selectLocale)
  const {newMessageCount = 0} = job
  const isSelected = defaultSelectedQuotedId !== undefined && defaultSelectedQuotedId === job.quoteId

  const openRequest = () =>
    navigationService.openAbove({
      routeName: 'RequestDetail',
      params: {requestId: job.reqId, quoteId: job.quoteId, hideChatBtn},
    })
  const contact = useStableCallback(() => {
    if (newMessageCount > 0) dispatch(conversationMessageViewed(newMessageCount))
    navigationService.navigate({
      routeName: 'ChatScreen',
      params: {consumerId: job.consumerId, defaultSelectedQuotedId: job.quoteId},
    })
  })

  return (
    <View style={[cardStyles.card, isSelected && cardStyles.selected]}>
      <Touchable onPress={openRequest} style={styles.body}>
        <View style={styles.customer}>
          {newMessageCount > 0 && <Dot size={8} color={appColors.main} />}
          <UserAvatar src={job.consumerLogoUrl} size={24} />
          <Text numberOfLines={1} style={styles.name}>
            {job.consumerName}
          </Text>
          <ProjectTimeLabel createdTime={job.lastModified} locale={locale} textStyles={styles.time} />
        </View>
        <Text style={typography.BodyBold}>{job.displayLabel}</Text>
        <ProjectCardDetails
          locale={locale}
          preferDate={job.preferDate}
          travelTypes={job.travelTypes}
          districtNo={job.districtNames ?? job.districts}
        />
        {!!job.quoteTags?.length && (
          <View style={styles.tags}>
            {job.quoteTags.map((tag, index) => (
              <Tag key={index} size="tiny" label={tag} />
            ))}
          </View>
        )}
      </Touchable>
      <View style={cardStyles.strip}>
        <View style={styles.status}>
          {!!job.lastMessage && (
            <>
              {statusIcon}
              <Text
                numberOfLines={3}
                style={styles.statusText}
              >{`${formatMessage(texts.status)}: ${job.lastMessage}`}</Text>
            </>
          )}
        </View>
        {!hideChatBtn && <CardContactButton label={formatMessage(texts.contact)} onPress={contact} />}
      </View>
    </View>
  )
})

const statusIcon = <OrderSVGIcon width={16} height={16} color={appColors.main} />
const texts = defineMessages({
  status: {id: 'jobListViewScreen.quotedPanel.status', defaultMessage: '狀態'},
  contact: {id: 'jobListViewScreen.contactCustomer', defaultMessage: '聯絡客戶'},
})

const styles = StyleSheet.create({
  body: {padding: 16, rowGap: 6},
  customer: {flexDirection: 'row', alignItems: 'center', columnGap: 8},
  name: {...typography.BodyRegular, flex: 1},
  time: {...typography.SmallLight, color: colorTokens.grey},
  tags: {flexDirection: 'row', flexWrap: 'wrap', gap: 6, marginTop: 2},
  status: {flex: 1, flexDirection: 'row', alignItems: 'center', columnGap: 6},
  statusText: {...typography.SmallLight, color: colorTokens.grey50, flex: 1},
})
