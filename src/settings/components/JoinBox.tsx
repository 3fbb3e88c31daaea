import {FormattedMessage} from 'react-intl'
import {StyleSheet, Text, View} from 'react-native'
import {Button} from '@/Component/buttons/Button'
import {typography} from '@/Component/tokens'
import {navigationService} from '@/core'

const openLogin = (params?: object) =>
  navigationService.navigate({rootRouteName: 'LoginRoute', routeName: 'Login', params})

/** Offers to sign up or sign in, in place of the account header. */
export function JoinBox() {
  return (
    <View style={styles.box}>
      <Text role="heading" style={styles.title}>
        <FormattedMessage id="common.settings.joinVakoTitle" defaultMessage="立即加入 Vako" />
      </Text>
      <View style={styles.buttons}>
        <Button
          color="appColor"
          containerStyle={styles.button}
          label={<FormattedMessage id="setting.joinVako.signUp" defaultMessage="註冊" />}
          onPress={() => openLogin({register: true})}
        />
        <Button
          color="appColor"
          variant="outlined"
          containerStyle={styles.button}
          label={<FormattedMessage id="setting.joinVako.login" defaultMessage="登入" />}
          onPress={() => openLogin()}
        />
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  box: {paddingHorizontal: 16, paddingVertical: 24},
  title: {...typography.Title2},
  buttons: {flexDirection: 'row', columnGap: 16, marginTop: 16},
  button: {flex: 1},
})
