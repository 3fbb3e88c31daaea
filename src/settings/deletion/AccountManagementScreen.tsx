import {FormattedMessage} from 'react-intl'
import {StyleSheet, Text, View} from 'react-native'
import {StaticNavbar} from '@/Component/bars/StaticNavbar'
import {Touchable} from '@/Component/buttons/Touchable'
import {RightSVGIcon} from '@/Component/icons'
import {colorTokens, typography} from '@/Component/tokens'
import {usePageView} from '@/core'
import type {ScreenProps} from '@/core'
import type {DeletionParams} from './reasons'

/** Explains what deleting the account means, and opens the next step. Nothing in the app opens this screen yet. */
export function AccountManagementScreen({navigation, route}: ScreenProps<DeletionParams>) {
  usePageView('Account Management', 'Generic')
  return (
    <View style={styles.screen}>
      <StaticNavbar leftAction={navigation.goBack} position="relative" showLeft />
      <Touchable onPress={() => navigation.navigate('DeleteAccountSelection')} style={styles.card}>
        <View style={styles.texts}>
          <Text style={typography.BodyBold}>
            <FormattedMessage id="accountManagementScreen.deleteTitle" defaultMessage="移除帳戶" />
          </Text>
          <Text style={styles.description}>
            {route.params.userType === 'S' ? (
              <FormattedMessage
                id="accountManagementScreen.proDeleteDescription"
                defaultMessage="你的個人信息，包括任何剩餘的 Vako 硬幣、與客戶的活躍對話將從記錄中刪除。"
              />
            ) : (
              <FormattedMessage
                id="accountManagementScreen.deleteDescription"
                defaultMessage="所有服務記錄將被清除乾淨。當需要尋找新服務時，需要再次註冊。"
              />
            )}
          </Text>
        </View>
        <RightSVGIcon height={14} width={14} />
      </Touchable>
    </View>
  )
}

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: colorTokens.white},
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    columnGap: 16,
    margin: 16,
    padding: 16,
    borderWidth: 1,
    borderRadius: 16,
    borderColor: colorTokens.grey10,
  },
  texts: {flex: 1},
  description: {...typography.SmallLight, color: colorTokens.grey50, marginTop: 4},
})
