import {StyleSheet, View} from 'react-native'
import {FormattedMessage} from 'react-intl'
import {Button} from '@/Component/buttons/Button'
import {colorTokens} from '@/Component/tokens'
import {navigationService, navReset} from '@/core'
import {Footer} from '../form'
import type {ProfileId} from '../requests'
import {SuccessPage} from './SuccessPage'

interface StatusPageProps {
  type: 'verifying' | 'verified'
  profileId?: ProfileId
}

/** Shown when there is nothing left to upload. Its button opens the profile or goes back. */
export function StatusPage({type, profileId}: StatusPageProps) {
  const openProfile = () =>
    navReset({
      index: 2,
      routes: [
        {name: 'Supplier', state: {routes: [{name: 'SupplierSettings'}]}},
        {name: 'ProfileList'},
        {name: 'ProfileEdit', params: {profileId}},
      ],
    })
  return (
    <View style={styles.screen}>
      <SuccessPage type={type} />
      <Footer
        rightButton={
          profileId === undefined ? (
            <Button
              color="appColor"
              onPress={navigationService.goBack}
              label={<FormattedMessage id="profile.idVerification.back" defaultMessage="返回" />}
            />
          ) : (
            <Button
              color="appColor"
              onPress={openProfile}
              label={<FormattedMessage id="profile.idVerification.toProfile" defaultMessage="前往檔案" />}
            />
          )
        }
      />
    </View>
  )
}

const styles = StyleSheet.create({screen: {flex: 1, backgroundColor: colorTokens.white}})
