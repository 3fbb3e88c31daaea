import {StyleSheet, Text} from 'react-native'
import {FormattedMessage} from 'react-intl'
import {ConfirmBoxModal} from '@/Component/layers/ConfirmBoxModal'
import {appColors, typography} from '@/Component/tokens'
import {TryAgain} from '@/Component/waiting/TryAgain'
import {PriceItem} from './components/PriceItem'
import {PurchasePage} from './components/PurchasePage'
import {useLastReceipt} from './useLastReceipt'
import {storeIsOff, useStoreProducts} from './useStoreProducts'
import {useStorePurchase} from './useStorePurchase'

/** Credits from the phone's own store. */
export function StorePurchase() {
  const checkLastReceipt = useLastReceipt()
  const {products, isLoading, mayPay, refresh} = useStoreProducts(checkLastReceipt)
  const {selectedCredit, openBuyWarning, inAppPurchaseCredit} = useStorePurchase(checkLastReceipt)
  return (
    <PurchasePage
      isLoading={isLoading}
      onRefresh={refresh}
      above={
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
      }
    >
      {!mayPay ? (
        <Text style={styles.notice}><FormattedMessage {...storeIsOff} /></Text>
      ) : products.length > 0 ? (
        products.map(product => (
          <PriceItem key={product.identifier} inAppPurchase priceItem={product} buyCredit={openBuyWarning} />
        ))
      ) : (
        !isLoading && <TryAgain onPress={refresh} />
      )}
    </PurchasePage>
  )
}

const styles = StyleSheet.create({
  notice: {...typography.BodyLight, padding: 16, borderRadius: 16, backgroundColor: appColors[5], overflow: 'hidden'},
})
