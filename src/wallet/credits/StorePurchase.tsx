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
import {giveUpRefusedSale} from './storeSaga'
import {buyAgain, checkNow, openSaleTexts, refusedSale} from './texts'
import {storeIsOff, useStoreProducts} from './useStoreProducts'
import {useStorePurchase} from './useStorePurchase'

/** Sells credits through the App Store. */
export function StorePurchase() {
  const {products, isLoading, mayPay, refresh} = useStoreProducts()
  const {selectedCredit, openBuyWarning, inAppPurchaseCredit} = useStorePurchase()
  const sale = useAppSelector(state => selectPayment(state).storeSale)
  const refusal = useAppSelector(state => selectPayment(state).storeSaleRefusal)
  const isChecking = useAppSelector(state => selectPayment(state).isSendingReceipt)
  const dispatch = useAppDispatch()
  const [isConfirmOpen, setIsConfirmOpen] = useState(false)
  const giveUpSale = () => {
    setIsConfirmOpen(false)
    dispatch(giveUpRefusedSale())
  }
  const Picture = sale === 'refused' ? InfoSVGIcon : CheckCircleSVGIcon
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
          <FormattedMessage {...storeIsOff} />
        </Text>
      ) : sale && sale !== 'none' ? (
        <Notice
          picture={<Picture width={48} height={48} color={appColors.main} />}
          action={
            sale !== 'others' && (
              <>
                <Button
                  color="appColor"
                  size="small"
                  loading={isLoading || isChecking}
                  label={checkNow}
                  onPress={refresh}
                />
                {sale === 'refused' && (
                  <Button
                    color="white"
                    size="small"
                    disabled={isLoading || isChecking}
                    label={buyAgain.button}
                    onPress={() => setIsConfirmOpen(true)}
                  />
                )}
              </>
            )
          }
        >
          {sale === 'refused' ? refusedSale(refusal) : openSaleTexts[sale]}
        </Notice>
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

const styles = StyleSheet.create({
  notice: {...typography.BodyLight, padding: 16, borderRadius: 16, backgroundColor: appColors[5], overflow: 'hidden'},
})
