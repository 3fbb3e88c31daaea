import {useState} from 'react'
import {StyleSheet, Text} from 'react-native'
import {FormattedMessage} from 'react-intl'
import {Button} from '@/Component/buttons/Button'
import {CheckCircleSVGIcon, InfoSVGIcon} from '@/Component/icons'
import {ConfirmBoxModal} from '@/Component/layers/ConfirmBoxModal'
import {appColors, typography} from '@/Component/tokens'
import {Notice} from '@/Component/waiting/Notice'
import {TryAgain} from '@/Component/waiting/TryAgain'
import {useAppDispatch, useAppSelector} from '@/core'
import {PriceItem} from './components/PriceItem'
import {PurchasePage} from './components/PurchasePage'
import {selectPayment} from './slice'
import type {OpenSale} from './slice'
import {giveUpRefusedSale} from './iapSaga'
import {buyAgain, checkNow, openSaleTexts, refusedSale} from './texts'
import {iapIsOff, useIapProducts} from './useIapProducts'
import {useIapPurchase} from './useIapPurchase'

/** Sells credits through the App Store. */
export function InAppPurchase() {
  const {products, isLoading, mayPay, refresh} = useIapProducts()
  const {selectedCredit, openBuyWarning, inAppPurchaseCredit} = useIapPurchase()
  const sale = useAppSelector(state => selectPayment(state).iapSale)
  const dispatch = useAppDispatch()
  const [isConfirmOpen, setIsConfirmOpen] = useState(false)
  const giveUpSale = () => {
    setIsConfirmOpen(false)
    dispatch(giveUpRefusedSale())
  }
  return (
    <PurchasePage
      isLoading={isLoading}
      onRefresh={refresh}
      above={
        <>
          <ConfirmBoxModal
            isVisible={selectedCredit !== undefined}
            title={<FormattedMessage id="supplier.buyCredit.buyWarningHeader" defaultMessage="注意" />}
            message={
              <FormattedMessage
                id="supplier.buyCredit.buyWarning"
                defaultMessage="付款過程中請物關閉應用程式，並請確保網絡連接穩定。"
              />
            }
            confirmText={<FormattedMessage id="supplier.buyCredit.confirm" defaultMessage="確認" />}
            onConfirmPress={inAppPurchaseCredit}
          />
          <ConfirmBoxModal
            isVisible={isConfirmOpen}
            title={buyAgain.title}
            message={buyAgain.message}
            showCancelButton
            onCancelPress={() => setIsConfirmOpen(false)}
            onRequestClose={() => setIsConfirmOpen(false)}
            confirmText={buyAgain.confirm}
            onConfirmPress={giveUpSale}
          />
        </>
      }
    >
      {!mayPay ? (
        <Text style={styles.notice}>
          <FormattedMessage {...iapIsOff} />
        </Text>
      ) : sale && sale !== 'none' ? (
        <OpenSaleNotice sale={sale} isLoading={isLoading} onCheck={refresh} onBuyAgain={() => setIsConfirmOpen(true)} />
      ) : products.length > 0 && sale ? (
        products.map(product => (
          <PriceItem key={product.identifier} inAppPurchase priceItem={product} buyCredit={openBuyWarning} />
        ))
      ) : (
        !isLoading && sale && <TryAgain onPress={refresh} />
      )}
    </PurchasePage>
  )
}

interface OpenSaleNoticeProps {
  sale: Exclude<OpenSale, 'none'>
  isLoading: boolean
  onCheck: () => void
  onBuyAgain: () => void
}

/** Shown instead of the products while the last purchase has not ended. */
function OpenSaleNotice({sale, isLoading, onCheck, onBuyAgain}: OpenSaleNoticeProps) {
  const refusal = useAppSelector(state => selectPayment(state).iapSaleRefusal)
  const isSendingReceipt = useAppSelector(state => selectPayment(state).isSendingReceipt)
  const isChecking = isLoading || isSendingReceipt
  const Picture = sale === 'refused' ? InfoSVGIcon : CheckCircleSVGIcon
  return (
    <Notice
      picture={<Picture width={48} height={48} color={appColors.main} />}
      action={
        sale !== 'others' && (
          <>
            <Button color="appColor" size="small" loading={isChecking} label={checkNow} onPress={onCheck} />
            {sale === 'refused' && (
              <Button color="white" size="small" disabled={isChecking} label={buyAgain.button} onPress={onBuyAgain} />
            )}
          </>
        )
      }
    >
      {sale === 'refused' ? refusedSale(refusal) : openSaleTexts[sale]}
    </Notice>
  )
}

const styles = StyleSheet.create({
  notice: {...typography.BodyLight, padding: 16, borderRadius: 16, backgroundColor: appColors[5], overflow: 'hidden'},
})
