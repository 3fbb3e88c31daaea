import {memo} from 'react'
import type {ReactElement, ReactNode} from 'react'
import {StyleSheet, Text, View} from 'react-native'
import {defineMessages, useIntl} from 'react-intl'
import type {MessageDescriptor} from 'react-intl'
import {Touchable} from '@/Component/buttons/Touchable'
import {useStableCallback} from '@/Component/hooks'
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
  /** The order with this id is highlighted. */
  defaultSelectedOrderId?: DealTransaction['id']
  /** If the customer's phone number contains it, the card shows the number instead of the name. */
  searchValue?: string
}

/** One order. Plain strings instead of message components keep long lists fast to scroll. */
export const OrderCard = memo(function OrderCard(props: OrderCardProps) {
  const {order, hideChatBtn = false, defaultSelectedOrderId, searchValue} = props
  const {formatMessage} = useIntl()
  // Other languages have no room for the labels and show only the icons.
  const hasLabels = useAppSelector(selectLocale) === 'zh-hk'
  const labelOf = (label: MessageDescriptor) => (hasLabels ? `${formatMessage(label)} : ` : '')
  const isSelected = defaultSelectedOrderId !== undefined && defaultSelectedOrderId === order.id
  const isFoundByPhone = !!searchValue && !!order.consumerPhone?.includes(searchValue)

  const openDetail = () => navigationService.openAbove({routeName: 'DealTransDetail', params: {id: order.id}})
  const openConversation = useStableCallback(() =>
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
          <Text numberOfLines={2} style={typography.BodyBold}>
            {order.dealTitle}
          </Text>
          <Text numberOfLines={1} style={styles.store}>
            {order.storeName}
          </Text>
        </View>
        {order.dealPrice != null && (
          <Text style={styles.price}>
            ${formatPrice(order.dealPrice)}
            {/* On a small phone the unit goes on its own line, to leave room for the title. */}
            {!!order.unit?.label && (
              <Text style={typography.Tiny}>
                {WIDTH < 360 && '\n'}/{order.unit.label}
              </Text>
            )}
          </Text>
        )}
      </Touchable>
      <View style={cardStyles.strip}>
        <View style={styles.facts}>
          <Fact icon={status}>{labelOf(texts.status) + (order.statusLabel ?? '')}</Fact>
          {isFoundByPhone ? (
            <Fact icon={phone}>
              {labelOf(texts.phone)}
              <Text style={styles.found}>{order.consumerPhone}</Text>
            </Fact>
          ) : (
            <Fact icon={customer}>{labelOf(texts.customer) + (order.consumerName ?? '')}</Fact>
          )}
        </View>
        {!hideChatBtn && <CardContactButton label={formatMessage(texts.contact)} onPress={openConversation} />}
      </View>
    </View>
  )
})

const Fact = ({icon, children}: {icon: ReactElement; children: ReactNode}) => (
  <View style={styles.fact}>
    {icon}
    <Text numberOfLines={1} style={styles.value}>
      {children}
    </Text>
  </View>
)

const status = <OrderSVGIcon width={16} height={16} color={appColors.main} />
const phone = <TelephoneSVGIcon width={16} height={16} color={colorTokens.grey} />
const customer = <ProfileSVGIcon width={16} height={16} color={colorTokens.grey} />
const texts = defineMessages({
  status: {id: 'jobListViewScreen.orderStatus', defaultMessage: '訂單狀態'},
  phone: {id: 'jobListViewScreen.phone', defaultMessage: '電話'},
  customer: {id: 'jobListViewScreen.customer', defaultMessage: '客戶'},
  contact: {id: 'jobListViewScreen.contactCustomer', defaultMessage: '聯絡客戶'},
})

const styles = StyleSheet.create({
  deal: {flexDirection: 'row', alignItems: 'flex-start', columnGap: 12, padding: 16},
  logo: {width: 60, aspectRatio: 16 / 9, borderRadius: 4, backgroundColor: colorTokens.grey5},
  texts: {flex: 1, rowGap: 2},
  // Makes a long unit wrap instead of taking the title's room.
  price: {...typography.BodyBold, textAlign: 'right', maxWidth: '32%'},
  store: {...typography.SmallLight, color: colorTokens.grey50},
  facts: {flex: 1, rowGap: 4},
  fact: {flexDirection: 'row', alignItems: 'center', columnGap: 6},
  value: {...typography.SmallLight, color: colorTokens.grey50, flex: 1},
  found: {color: colorTokens.vakoGreen10},
})
