import {FormattedMessage} from 'react-intl'
import {StyleSheet, Text, View} from 'react-native'
import {Button} from '@/Component/Button'
import {colorTokens, dimensions, typography} from '@/Component/tokens'
import {logout, useAppDispatch, useAppSelector} from '@/core'

/** The account tab, for now with the account's name and the way out of it. */
export function Settings() {
  const dispatch = useAppDispatch()
  const userType = useAppSelector(state => state.app.userType)
  const name = useAppSelector(state => state.auth.user.fullname || state.auth.user.email)
  return (
    <View style={styles.screen}>
      <Text accessibilityRole="header" style={styles.name}>{name}</Text>
      <Button
        color="appColor"
        label={<FormattedMessage defaultMessage="登出" id="common.settings.logout" />}
        onPress={() => dispatch(logout(userType))}
        variant="outlined"
      />
    </View>
  )
}

const styles = StyleSheet.create({
  screen: {
    flex: 1,
    backgroundColor: colorTokens.white,
    justifyContent: 'space-between',
    paddingHorizontal: 16,
    paddingTop: dimensions.statusBarHeight + 24,
    paddingBottom: 24,
  },
  name: {...typography.Title2},
})
