import {memo} from 'react'
import {StyleSheet} from 'react-native'
import {FormattedMessage} from 'react-intl'
import {MAKER_WEB_HOST} from '@/buildSettings'
import {colorsV1, colorTokens, isAndroid} from '@/Component/tokens'
import {useAppSelector} from '@/core'
import type {RootState} from '@/core'
import {selectLeadNotices, selectLeadsLoading} from '../selectors'
import {AddCategoryBanner} from './AddCategoryBanner'
import {FirstPurchasePromoBanner} from './FirstPurchasePromoBanner'
import {NewFeatureBanner} from './NewFeatureBanner'

const features = {
  enterprise: {
    contentText: (
      <FormattedMessage
        id="supplier.requestList.notification.enterprise.content"
        defaultMessage="仲一單一單報價扣金幣？全月通行證俾你無限接單！"
      />
    ),
    buttonText: <FormattedMessage id="supplier.requestList.notification.enterprise.button" defaultMessage="立即了解" />,
  },
  autobid: {
    contentText: (
      <FormattedMessage
        id="supplier.requestList.notification.autobid.content"
        defaultMessage="全新自動報價助您秒速搶單!"
      />
    ),
    buttonText: <FormattedMessage id="supplier.requestList.notification.autobid.button" defaultMessage="了解更多" />,
  },
}

/** The banners above the leads. They don't scroll with the list. */
export const LeadListBanners = memo(function LeadListBanners({featureBanner}: {featureBanner: keyof typeof features}) {
  return (
    <>
      <FirstPurchasePromoBanner linkToCreditPurchase />
      <NoticeBanners />
      {isAndroid && <NewFeatureBanner {...features[featureBanner]} link={`${MAKER_WEB_HOST}/zh-hk/enterprise`} />}
      <AddCategoryBanner />
    </>
  )
})

/**
 * Each load of the list clears the notices in the store. The banners keep showing them until the reply arrives, so that
 * the leads below don't jump.
 */
function NoticeBanners() {
  const notices = useAppSelector(selectArrivedNotices, isUnchanged)
  return notices?.map(({id, subject, buttonLabel, targetUrl}, index) => (
    <NewFeatureBanner
      key={`notice-${index}`}
      isNotice
      id={id}
      contentText={subject}
      buttonText={buttonLabel}
      link={targetUrl}
      containerStyle={styles.notice}
      contentTextStyle={styles.noticeText}
      buttonStyle={styles.noticeButton}
      buttonTextStyle={styles.noticeText}
    />
  ))
}

const selectArrivedNotices = (state: RootState) => (selectLeadsLoading(state) ? undefined : selectLeadNotices(state))
const isUnchanged = (shown: unknown, next: unknown) =>
  next === undefined || JSON.stringify(shown) === JSON.stringify(next)

const styles = StyleSheet.create({
  notice: {backgroundColor: colorsV1.summerSky},
  noticeText: {color: colorTokens.white},
  noticeButton: {backgroundColor: colorsV1.summerSky, borderWidth: 1, borderColor: colorTokens.grey10},
})
