import {useEffect} from 'react'
import {StyleSheet, Text, View} from 'react-native'
import {FormattedMessage} from 'react-intl'
import {Button} from '@/Component/buttons/Button'
import {useBackPress} from '@/Component/hooks'
import {SuccessSVGIcon} from '@/Component/icons'
import {colorTokens, dimensions, primaryColor, typography} from '@/Component/tokens'
import {getUser, navReset, useAppSelector} from '@/core'
import type {ScreenNavigation} from '@/core'
import {Footer, oneLine} from '../form'
import {selectProfileDetail} from '../selectors'

/** Shown after a profile has been submitted. The back button does nothing here: the wizard is over. */
export function CreateProfileSuccessPage({navigation}: {navigation: ScreenNavigation}) {
  const profileId = useAppSelector(state => selectProfileDetail(state).id)
  // Open the version that was just written: in another language the profile is still almost empty.
  const defaultLocaleId = useAppSelector(state => state.supplier.profile.profileLocaleId) || undefined
  const isVerified = useAppSelector(state => getUser(state).realNameVerifyStatus === 'APPROVED')
  useBackPress(() => {})
  // The wizard's route has the back swipe turned off. It is turned on again when this page closes.
  useEffect(() => () => navigation.setOptions({gestureEnabled: true}), [navigation])

  const open = (name: string, params?: object) => navReset({index: 1, routes: [{name: 'Supplier'}, {name, params}]})
  return (
    <View style={styles.screen}>
      <View style={styles.content}>
        <SuccessSVGIcon width={60} height={60} />
        <Text role="heading" style={styles.title}>
          <FormattedMessage id="createProfile.createProfileSuccessPage.successTitle" defaultMessage="成功建立檔案！" />
        </Text>
        {!isVerified && (
          <Text role="heading" style={styles.title}>
            <FormattedMessage
              id="createProfile.createProfileSuccessPage.verifyTitle"
              defaultMessage="只差一步，身份驗證"
            />
          </Text>
        )}
        {isVerified ? (
          <Text style={styles.text}>
            <FormattedMessage
              id="createProfile.createProfileSuccessPage.successContent1"
              defaultMessage="您已成功建立檔案！100%完成編輯檔案內容後，即可開始接單。"
            />
            <Text style={styles.reminder}>
              <FormattedMessage
                id="createProfile.createProfileSuccessPage.successContent2"
                defaultMessage="*如想接英文訂單，請使用翻譯功能建立英文版本檔案。"
              />
            </Text>
          </Text>
        ) : (
          <Text style={styles.text}>
            <FormattedMessage
              id="createProfile.createProfileSuccessPage.verifyContent"
              defaultMessage="您已成功建立檔案，請上載身份證明文件作開戶驗證，成功後即可接單！"
            />
          </Text>
        )}
      </View>
      {isVerified ? (
        <Footer
          rightButton={
            <Button
              color="appColor"
              onPress={() =>
                navReset({
                  index: 2,
                  routes: [
                    {name: 'Supplier'},
                    {name: 'ProfileList'},
                    {name: 'ProfileEdit', params: {profileId, defaultLocaleId}},
                  ],
                })
              }
              label={
                <FormattedMessage id="createProfile.createProfileSuccessPage.toProfile" defaultMessage="前往檔案" />
              }
            />
          }
        />
      ) : (
        <Footer
          isByLabel
          leftButton={
            <Button
              variant="outlined"
              color="grey"
              onPress={() => open('ProfileList')}
              {...oneLine}
              label={
                <FormattedMessage id="createProfile.createProfileSuccessPage.verifyLater" defaultMessage="稍後驗證" />
              }
            />
          }
          rightButton={
            <Button
              color="appColor"
              onPress={() => open('ProfileVerifyID')}
              {...oneLine}
              label={
                <FormattedMessage id="createProfile.createProfileSuccessPage.idVerify" defaultMessage="身份驗證" />
              }
            />
          }
        />
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: colorTokens.white},
  content: {
    flex: 1,
    alignItems: 'center',
    paddingTop: 96 + dimensions.statusBarHeight,
    paddingHorizontal: 32,
    rowGap: 8,
  },
  title: {...typography.Title2, textAlign: 'center', marginTop: 8},
  text: {...typography.SmallLight, color: colorTokens.grey, textAlign: 'center', marginTop: 8},
  reminder: {color: primaryColor},
})
