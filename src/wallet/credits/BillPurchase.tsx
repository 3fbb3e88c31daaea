import {useState} from 'react'
import {useIntl} from 'react-intl'
import {ASSET_URL, MAKER_WEB_HOST} from '@/buildSettings'
import {Boundary} from '@/Component/layout/Boundary'
import {TryAgain} from '@/Component/waiting/TryAgain'
import {BugReporter, openAddress, useAppSelector} from '@/core'
import {getLocale, localeHelper} from '@/intl'
import {PriceItem} from './components/PriceItem'
import {PromoCodeToast} from './components/PromoCodeToast'
import {PromoCodeWidget} from './components/PromoCodeWidget'
import {PurchasePage} from './components/PurchasePage'
import {useBill} from './useBill'
import {useCreditItems} from './useCreditItems'

/** Sells credits by a bill, which the pro pays in the checkout. */
export function BillPurchase() {
  const {items, coupon, priced, isPricing, refusal, ...sale} = useCreditItems()
  const buy = useBill()
  const [isToastOpen, setIsToastOpen] = useState(true)
  const applyCode = (code: string) => {
    setIsToastOpen(true)
    sale.applyCode(code)
  }
  return (
    <PurchasePage
      isLoading={sale.isLoading}
      onRefresh={sale.refresh}
      above={sale.isDiscounted && isToastOpen && <PromoCodeToast onClose={() => setIsToastOpen(false)} />}
    >
      {items.length > 0 ? (
        <>
          <PromoCodeWidget
            submitPromoCode={applyCode}
            isfetchingItems={isPricing}
            promoCodeShowFailure={refusal !== undefined}
            errorMessage={refusal}
          />
          {items.map(item => (
            <Boundary key={item.id}>
              <PriceItem priceItem={priced(item)} disabled={isPricing} buyCredit={() => buy(item, coupon)} />
            </Boundary>
          ))}
          <EnquiryCard />
        </>
      ) : (
        sale.hasFailed && <TryAgain onPress={sale.refresh} />
      )}
    </PurchasePage>
  )
}

/** Leads to a contact page, for pros who need more than the packages offer. */
function EnquiryCard() {
  const {formatMessage} = useIntl()
  const locale = useAppSelector(getLocale)
  const item = {
    itemName: formatMessage({id: 'supplier.buyCredit.enquiry.title', defaultMessage: '想吸引更多客戶？'}),
    comment: formatMessage({id: 'supplier.buyCredit.enquiry.tag', defaultMessage: '專人客服跟進'}),
    priceString: formatMessage({id: 'supplier.buyCredit.enquiry.contact', defaultMessage: '聯絡我們'}),
    iconUrl: `${ASSET_URL}/images/logo/Icon_credit_more.png`,
  }
  const open = async () => {
    const language = localeHelper.getLocaleData(locale)?.localeDisplay ?? 'zh-hk'
    const address = `${MAKER_WEB_HOST}/${language}/enterprise`
    if (!(await openAddress(address))) BugReporter.logMessage({errorMessage: `Nothing opens ${address}`})
  }
  return <PriceItem priceItem={item} buyCredit={() => void open()} />
}
