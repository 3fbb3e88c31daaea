import {useEffect, useState} from 'react'
import {StyleSheet, Text, View} from 'react-native'
import {FormattedMessage, useIntl} from 'react-intl'
import {CrossSVGIcon} from '@/Component/icons'
import {LegacyTouchable} from '@/Component/buttons/LegacyTouchable'
import {colorTokens, typography} from '@/Component/tokens'
import {
  BugReporter,
  fetchPaymentSettings,
  getIsAuthenticated,
  navigationService,
  useAppDispatch,
  useAppSelector,
} from '@/core'
import {clock} from '@/platform/clock'
import {storage} from '@/platform/storage'
import {selectBuyCreditBefore} from '../selectors'

const DISMISSED_KEY = 'firstPurchaseBannerDismissed'

/** Offers a bonus to pros who have not bought credits yet, until they follow or dismiss it. */
export function FirstPurchasePromoBanner({linkToCreditPurchase}: {linkToCreditPurchase: boolean}) {
  const {formatMessage} = useIntl()
  const buyCreditBefore = useAppSelector(selectBuyCreditBefore)
  const {dismissed, dismiss, remember} = useDismissal()
  useFetchPaymentSettings()

  // Until the payment settings arrive, it is unknown whether the pro has bought before.
  if (dismissed || buyCreditBefore === undefined || buyCreditBefore) return null

  const openPurchase = () => {
    remember()
    navigationService.navigate({routeName: 'BuyCredit'})
  }
  const message = (
    <Text style={styles.message}>
      <FormattedMessage
        id="common.firstPurchasePromoBanner.bannerMessage"
        defaultMessage="優惠期內，凡首次購買Vako金幣（最少100個起）均可免費獲贈一次性額外100個Vako金幣！"
      />
    </Text>
  )
  return (
    <View style={styles.band}>
      {linkToCreditPurchase ? (
        <LegacyTouchable onPress={openPurchase} style={styles.link}>
          {message}
        </LegacyTouchable>
      ) : (
        <View style={styles.link}>{message}</View>
      )}
      <LegacyTouchable
        onPress={dismiss}
        style={styles.close}
        aria-label={formatMessage({id: 'common.error.closeButton', defaultMessage: '關閉'})}
      >
        <CrossSVGIcon width={30} height={30} color={colorTokens.white} />
      </LegacyTouchable>
    </View>
  )
}

/** Fetches the payment settings. Only signed-in pros have them, and the session may end while the list renders. */
function useFetchPaymentSettings() {
  const dispatch = useAppDispatch()
  const isSignedIn = useAppSelector(getIsAuthenticated)
  useEffect(
    () => (isSignedIn ? clock.afterInteractions(() => dispatch(fetchPaymentSettings())) : undefined),
    [dispatch, isSignedIn],
  )
}

function useDismissal() {
  // Hidden until storage has been read, so that a dismissed banner doesn't flash up.
  const [dismissed, setDismissed] = useState(true)

  useEffect(
    () =>
      clock.afterInteractions(() => {
        storage.get(DISMISSED_KEY).then(
          stored => setDismissed(stored !== null),
          error => {
            BugReporter.logError(error)
            setDismissed(false)
          },
        )
      }),
    [],
  )

  const remember = () => {
    storage.set(DISMISSED_KEY, 'true').catch(error => BugReporter.logError(error))
  }
  const dismiss = () => {
    remember()
    setDismissed(true)
  }
  return {dismissed, dismiss, remember}
}

const styles = StyleSheet.create({
  band: {flexDirection: 'row', backgroundColor: colorTokens.black},
  link: {flex: 1, paddingLeft: 16, paddingVertical: 12},
  message: {...typography.SmallLight, color: colorTokens.white},
  close: {padding: 8},
})
