import {memo} from 'react'
import type {ReactElement} from 'react'
import {StyleSheet, Text, View} from 'react-native'
import {FormattedMessage} from 'react-intl'
import {Touchable} from '@/Component/buttons/Touchable'
import {useSteady} from '@/Component/hooks'
import {OrderSVGIcon, ProfileSVGIcon, TelephoneSVGIcon} from '@/Component/icons'
import {CachedImage} from '@/Component/pictures/CachedImage'
import {formatPrice} from '@/Component/texts/format'
import {appColors, colorTokens, typography, WIDTH} from '@/Component/tokens'
import {navigationService, useAppSelector} from '@/core'
import type {DealTransaction} from '../orders/requests'
import {selectLocale} from '../selectors'
import {CardContactButton} from './CardContactButton'
import {cardStyles} from './cardStyles'

interface OrderCardProps {
  order: DealTransaction
  hideChatBtn?: boolean
  /** The order with this id stands out. */
  defaultSelectedOrderId?: DealTransaction['id']
  /** A phone number that contains it shows in place of the customer's name. */
  searchValue?: string
}

/** One order: what was sold for how much, how it stands, and who bought it. */
export const OrderCard = memo(function OrderCard(props: OrderCardProps) {
  const {order, hideChatBtn = false, defaultSelectedOrderId, searchValue} = props
  const isSelected = defaultSelectedOrderId !== undefined && defaultSelectedOrderId === order.id
  const isFoundByPhone = !!searchValue && !!order.consumerPhone?.includes(searchValue)

  const openDetail = () => navigationService.navigate({routeName: 'DealTransDetail', params: {id: order.id}})
  const openConversation = useSteady(() =>
    navigationService.navigate({
      routeName: 'ChatScreen',
      params: {consumerId: order.consumerId, defaultSelectedOrderId: order.id},
    }),
  )

  return (
    <View style={[cardStyles.card, isSelected && cardStyles.selected]}>
      <Touchable isWithoutFeedback={false} onPress={openDetail} style={styles.deal}>
        <CachedImage source={{uri: order.dealLogoUrl}} resizeMode="cover" style={styles.logo} />
        <View style={styles.texts}>
          <Text numberOfLines={2} style={typography.BodyBold}>{order.dealTitle}</Text>
          <Text numberOfLines={1} style={styles.store}>{order.storeName}</Text>
        </View>
        {order.dealPrice != null && (
          <Text style={styles.price}>
            ${formatPrice(order.dealPrice)}
            {/* On a small phone the title needs the room beside the price. */}
            {!!order.unit?.label && <Text style={typography.Tiny}>{WIDTH < 360 && '\n'}/{order.unit.label}</Text>}
          </Text>
        )}
      </Touchable>
      <View style={cardStyles.strip}>
        <View style={styles.facts}>
          <Fact icon={status} label={labels.status} value={order.statusLabel} />
          {isFoundByPhone ? (
            <Fact icon={phone} label={labels.phone} value={order.consumerPhone} isFound />
          ) : (
            <Fact icon={customer} label={labels.customer} value={order.consumerName} />
          )}
        </View>
        {!hideChatBtn && <CardContactButton label={contact} onPress={openConversation} />}
      </View>
    </View>
  )
})

interface FactProps {
  icon: ReactElement
  label: ReactElement
  value?: string
  isFound?: boolean
}

function Fact({icon, label, value, isFound = false}: FactProps) {
  // English has no room for the labels; there the icons speak alone.
  const hasLabel = useAppSelector(selectLocale) === 'zh-hk'
  return (
    <View style={styles.fact}>
      {icon}
      <Text numberOfLines={1} style={styles.value}>
        {hasLabel && <>{label} : </>}
        <Text style={isFound && styles.found}>{value}</Text>
      </Text>
    </View>
  )
}

const status = <OrderSVGIcon width={16} height={16} color={appColors.main} />
const phone = <TelephoneSVGIcon width={16} height={16} color={colorTokens.grey} />
const customer = <ProfileSVGIcon width={16} height={16} color={colorTokens.grey} />
const labels = {
  status: <FormattedMessage id="jobListViewScreen.orderStatus" defaultMessage="訂單狀態" />,
  phone: <FormattedMessage id="jobListViewScreen.phone" defaultMessage="電話" />,
  customer: <FormattedMessage id="jobListViewScreen.customer" defaultMessage="客戶" />,
}
const contact = <FormattedMessage id="jobListViewScreen.contactCustomer" defaultMessage="聯絡客戶" />

const styles = StyleSheet.create({
  deal: {flexDirection: 'row', alignItems: 'flex-start', columnGap: 12, padding: 16},
  logo: {width: 60, aspectRatio: 16 / 9, borderRadius: 4, backgroundColor: colorTokens.grey5},
  texts: {flex: 1, rowGap: 2},
  price: {...typography.BodyBold, textAlign: 'right'},
  store: {...typography.SmallLight, color: colorTokens.grey50},
  facts: {flex: 1, rowGap: 4},
  fact: {flexDirection: 'row', alignItems: 'center', columnGap: 6},
  value: {...typography.SmallLight, color: colorTokens.grey50, flex: 1},
  found: {color: colorTokens.vakoGreen10},
})
