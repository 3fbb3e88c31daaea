import {StyleSheet, View} from 'react-native'
import {FormattedMessage} from 'react-intl'
import {Button} from '@/Component/buttons/Button'
import {InfoSVGIcon} from '@/Component/icons'
import {DialogWrapper} from '@/Component/layers/DialogWrapper'
import {colorTokens, dimensions, shadow} from '@/Component/tokens'
import {useAppSelector} from '@/core'
import type {DealTransaction} from '../orders/requests'
import {selectIsLookingUp, selectIsRedeeming} from '../orders/selectors'
import {MethodSheet} from './MethodSheet'
import {SuccessModal} from './SuccessModal'
import {useRedeeming} from './useRedeeming'

interface FooterSectionProps {
  /** Empty until the order has loaded. */
  content: Partial<DealTransaction>
  /** The code by which the order was found; the first press redeems it at once. */
  lookedUpCode?: string
  onSuccess: () => void
}

/** The redeem button below an order with service times left, and the dialogs that it opens. */
export function FooterSection({content, lookedUpCode, onSuccess}: FooterSectionProps) {
  // Also during a lookup, since the sheet may be closed before its code has been found.
  const isRedeeming = useAppSelector(state => selectIsLookingUp(state) || selectIsRedeeming(state))
  const redeeming = useRedeeming(content, lookedUpCode, onSuccess)
  const hasTimesLeft = (content.remainServiceTimes ?? 0) > 0
  return (
    <>
      {hasTimesLeft && (
        <View style={styles.bar}>
          <Button
            color="appColor"
            disabled={isRedeeming}
            loading={isRedeeming}
            label={
              redeeming.hasEverRedeemed ? (
                <FormattedMessage id="transactionDetailScreen.continueRedeem" defaultMessage="繼續兌換" />
              ) : (
                <FormattedMessage id="transactionDetailScreen.redeem" defaultMessage="兌換" />
              )
            }
            onPress={redeeming.begin}
            testID="dealTrans_footer_navToRedeemBtn"
          />
        </View>
      )}
      <DialogWrapper
        visible={redeeming.step === 'warning'}
        middleIcon={infoIcon}
        header={<FormattedMessage id="transactionDetailScreen.warningTitle" defaultMessage="注意" />}
        message={
          <FormattedMessage
            id="transactionDetailScreen.warning"
            defaultMessage="輸入/掃兌換碼後將會即時兌換，如需查詢兌換紀錄，請使用搜索功能"
          />
        }
        actions={[
          {label: 'cancel', color: 'secondary', onPress: redeeming.close},
          {
            label: <FormattedMessage id="transactionDetailScreen.continue" defaultMessage="繼續" />,
            onPress: redeeming.acceptWarning,
          },
        ]}
      />
      <MethodSheet
        step={redeeming.step}
        onScan={redeeming.scanCode}
        onType={redeeming.typeCode}
        onSubmit={redeeming.submit}
        onClose={redeeming.close}
        onDismiss={redeeming.onSheetGone}
      />
      <SuccessModal
        visible={redeeming.isSuccessShown}
        hasTimesLeft={hasTimesLeft}
        onClose={redeeming.dismissSuccess}
        onNext={redeeming.redeemNext}
      />
    </>
  )
}

const infoIcon = <InfoSVGIcon color={colorTokens.vakoGreen10} />

const styles = StyleSheet.create({
  bar: {
    ...shadow.overlayShadow,
    backgroundColor: colorTokens.white,
    paddingHorizontal: 16,
    paddingTop: 16,
    paddingBottom: dimensions.screenSafeAreaBottom,
  },
})
