import {StyleSheet, Text, View} from 'react-native'
import {FormattedMessage} from 'react-intl'
import {Touchable} from '@/Component/buttons/Touchable'
import {QrCodeSVGIcon} from '@/Component/icons'
import {appColors, colorTokens, typography} from '@/Component/tokens'
import {navigationService} from '@/core'
import {FloatingButton} from '../components/FloatingButton'

const openScanner = () => navigationService.navigate({routeName: 'RedeemDeal'})

/** Floats over the orders and opens the scanner for a customer's code. */
export const RedeemButton = () => (
  <FloatingButton position="right" hasBottomNav>
    <Touchable isWithoutFeedback={false} onPress={openScanner}>
      <View style={styles.disc}>
        <QrCodeSVGIcon width={35} height={35} color={appColors[10]} />
        <Text style={styles.label}>
          <FormattedMessage id="orderList.redeemButtonLabel" defaultMessage="兌換" />
        </Text>
      </View>
    </Touchable>
  </FloatingButton>
)

const styles = StyleSheet.create({
  disc: {
    width: 80,
    height: 80,
    borderRadius: 40,
    borderWidth: 1,
    borderColor: colorTokens.white,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: appColors[5],
  },
  label: {...typography.Tiny, color: appColors[10]},
})
