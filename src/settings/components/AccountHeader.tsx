import {FormattedMessage} from 'react-intl'
import {StyleSheet, Text, View} from 'react-native'
import {Touchable} from '@/Component/buttons/Touchable'
import {colorTokens, typography, WIDTH} from '@/Component/tokens'
import {UserAvatar} from '@/Component/pictures/UserAvatar'
import {navigationService, useAppSelector} from '@/core'

/** The signed-in pro. A press opens the account menu. */
export function AccountHeader() {
  const name = useAppSelector(({auth}) => auth.user.name || auth.user.fullname)
  const logoUrl = useAppSelector(({auth}) => auth.user.logoUrl)
  return (
    <Touchable onPress={() => navigationService.navigate({routeName: 'UserSetting'})} style={styles.band}>
      <View style={styles.texts}>
        <Text numberOfLines={1} style={styles.name}>
          {name}
        </Text>
        <Text style={styles.hint}>
          <FormattedMessage id="common.settings.accountSettings" defaultMessage="賬號設定" />
        </Text>
      </View>
      <UserAvatar src={logoUrl} size={48} />
    </Touchable>
  )
}

const styles = StyleSheet.create({
  band: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: 16,
    paddingVertical: 24,
  },
  texts: {maxWidth: WIDTH / 1.7},
  name: {...typography.Title2},
  hint: {...typography.BodyLight, color: colorTokens.grey50, marginTop: 4},
})
