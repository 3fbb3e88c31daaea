import {useIsFocused} from '@react-navigation/native'
import {useRef, useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {FormattedMessage, useIntl} from 'react-intl'
import {StaticNavbar} from '@/Component/bars/StaticNavbar'
import {IconButton} from '@/Component/buttons/IconButton'
import {KeyboardSVGIcon} from '@/Component/icons'
import {useOnTurnTrue} from '@/Component/hooks'
import {colorTokens, isAndroid} from '@/Component/tokens'
import {hasContent, navigationService, useAppDispatch, useAppSelector} from '@/core'
import type {RootState, ScreenProps} from '@/core'
import {RedeemView} from '../components/RedeemView'
import {clearRedeemCodeDetail, getRedeemCodeDetail, redeemCodeWithCheck} from '../orders/actions'
import type {DealTransaction} from '../orders/requests'
import {
  selectIsLookingUp,
  selectIsRedeeming,
  selectRedeemSuccess,
  selectUsage,
  selectUsageError,
} from '../orders/selectors'
import {HelpButton} from './HelpButton'
import {QRCodeScanner} from './QRCodeScanner'
import {checkRedeemCode} from './redeemLink'

type RedemptionScreenProps = ScreenProps<{
  /** With both ids, the code must belong to this order and is redeemed at once. */
  dealTransId?: DealTransaction['id']
  profileId?: DealTransaction['storeId']
  /** Opens the caller's own form for typed codes, in place of the one on this screen. */
  onInputClick?: () => void
  onSuccess?: () => void
  onBack?: () => void
}>

/** Scans a customer's code, or lets the pro type it. Without an order in the route, opens the one it belongs to. */
export function RedemptionScreen({route}: RedemptionScreenProps) {
  const {dealTransId, profileId, onInputClick, onSuccess, onBack} = route.params ?? {}
  /** The order that the code must belong to. */
  const order = dealTransId && profileId ? {dealTransId, profileId} : undefined
  const dispatch = useAppDispatch()
  const {formatMessage} = useIntl()
  const isFocused = useIsFocused()
  const [isTyping, setIsTyping] = useState(false)
  const [isHelpOpen, setIsHelpOpen] = useState(false)
  const code = useRef('')

  const isLookingUp = useAppSelector(selectIsLookingUp)
  const isBusy = useAppSelector(selectIsRedeeming) || isLookingUp
  const hasRedeemed = useAppSelector(selectRedeemSuccess)
  const usage = useAppSelector(selectUsage)
  const isRefused = hasContent(useAppSelector(selectUsageError))
  const isDialogOpen = useAppSelector(selectIsDialogOpen)

  const submitTextCode = (text: string) => {
    code.current = text
    dispatch(order ? redeemCodeWithCheck({code: text, ...order}) : getRedeemCodeDetail(text))
  }
  const submitLink = (link: string) => {
    const found = checkRedeemCode(link)
    if (found) submitTextCode(found)
    return found !== undefined
  }

  const openOrder = () => {
    if (!code.current || order || !hasContent(usage)) return
    const params = {useUsage: true, redeemCode: code.current}
    navigationService.navReset({index: 1, withState: true, routes: [{name: 'DealTransDetail', params}]})
  }
  // A pro who has followed a notification meanwhile stays there; the order opens once they are back here.
  useOnTurnTrue(!isLookingUp && isFocused, openOrder)

  useOnTurnTrue(hasRedeemed && isFocused, () => {
    if (!code.current || !order) return
    onSuccess?.()
    navigationService.goBack()
  })

  const goBack = () => {
    // Cancels a lookup in flight.
    if (isLookingUp && !dealTransId) dispatch(clearRedeemCodeDetail())
    onBack?.()
    navigationService.goBack()
  }
  const showTextInput = () => {
    if (!onInputClick) return setIsTyping(true)
    onInputClick()
    navigationService.goBack()
  }
  const backToScanner = () => setIsTyping(false)

  return (
    <View style={styles.screen}>
      <StaticNavbar
        showLeft
        leftAction={goBack}
        position="relative"
        barStyles={styles.bar}
        navTitle={<FormattedMessage id="redemptionScreen.header" defaultMessage="兌換服務" />}
        showRight
        rightComponent={
          <IconButton
            icon={keyboardIcon}
            color={isAndroid ? null : 'white'}
            iconColor="black"
            size={36}
            customContainerStyle={styles.keyboard}
            aria-label={formatMessage({id: 'redeemView.enterRedemptionCode', defaultMessage: '輸入兌換碼'})}
            onPress={showTextInput}
          />
        }
      />
      <View style={styles.scanner}>
        <QRCodeScanner
          onCodeRead={submitLink}
          continueScan={isFocused && !isTyping && !isHelpOpen && !isRefused && !isDialogOpen}
          isBusy={isBusy}
          onTypeInstead={showTextInput}
        />
        <HelpButton isOpen={isHelpOpen} onToggle={setIsHelpOpen} />
      </View>
      <RedeemView
        visible={isTyping}
        toggleVisible={backToScanner}
        onQRClicked={backToScanner}
        onSubmit={submitTextCode}
        onErrorClose={noop}
      />
    </View>
  )
}

/** Passed only so that closing the error dialog clears the error; scanning then resumes by itself. */
const noop = () => {}

const selectIsDialogOpen = (state: RootState) => state.error.showError
const keyboardIcon = <KeyboardSVGIcon />

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: colorTokens.white},
  bar: {backgroundColor: 'transparent', borderBottomWidth: 0},
  keyboard: {alignSelf: 'center'},
  scanner: {flex: 1},
})
