import {StyleSheet, Text, View} from 'react-native'
import {FormattedMessage} from 'react-intl'
import {Touchable} from '@/Component/buttons/Touchable'
import {useCommonLabel} from '@/Component/displayable'
import {CheckCircleSVGIcon, CrossSVGIcon} from '@/Component/icons'
import {appColors, colorTokens, dimensions, shadow, typography} from '@/Component/tokens'

/** Confirms that the promo code was accepted, until the pro closes it. */
export function PromoCodeToast({onClose}: {onClose: () => void}) {
  const commonLabel = useCommonLabel()
  return (
    <View role="status" style={styles.bar}>
      <CheckCircleSVGIcon color={appColors.main} />
      <Text style={styles.text}>
        <FormattedMessage id="supplier.buyCredit.promoCode.added" defaultMessage="優惠代碼輸入成功！" />
      </Text>
      <Touchable aria-label={commonLabel('close')} hitSlop={10} onPress={onClose}>
        <CrossSVGIcon color={colorTokens.grey} />
      </Touchable>
    </View>
  )
}

const styles = StyleSheet.create({
  bar: {
    position: 'absolute',
    left: 16,
    right: 16,
    bottom: dimensions.screenSafeAreaBottom,
    flexDirection: 'row',
    alignItems: 'center',
    columnGap: 12,
    padding: 16,
    borderRadius: 16,
    backgroundColor: colorTokens.white,
    ...shadow.cardShadow,
  },
  text: {...typography.BodyRegular, flex: 1},
})
