import {StyleSheet, View} from 'react-native'
import {FormattedMessage} from 'react-intl'
import {FooterButtonWrapper} from '@/Component/bars/FooterButtonWrapper'
import {RippleButton} from '@/Component/buttons/RippleButton'
import {ProfilePicture} from '@/Component/pictures/pictures'
import {colorTokens} from '@/Component/tokens'
import {IntroductionPage} from '@/core'
import type {ScreenProps} from '@/core'
import type {CreateSupplierProfileParams} from './params'

/** The welcome after a first sign-in. A pro who comes back here from the wizard continues the same draft. */
export function CreateProfileInstructionScreen({navigation, route}: ScreenProps<CreateSupplierProfileParams>) {
  return (
    <View style={styles.screen}>
      <View style={styles.page}>
        <IntroductionPage
          iconSource={<ProfilePicture />}
          title={
            <FormattedMessage
              id="createProfileInstruction.header"
              defaultMessage={'歡迎建立你的專家檔案，\n準備接工作！'}
            />
          }
          content={
            <FormattedMessage
              id="createProfileInstruction.description"
              defaultMessage="歡迎加入最大型的網上服務平台！你的個人檔案做得愈好，被客戶聘用的機會就愈高。"
            />
          }
        />
      </View>
      <FooterButtonWrapper>
        <RippleButton
          label={<FormattedMessage id="createProfileInstruction.start" defaultMessage="開始" />}
          onPress={() => navigation.navigate('CreateSupplierProfile', {...route.params, pageFrom: 'onboarding'})}
        />
      </FooterButtonWrapper>
    </View>
  )
}

const styles = StyleSheet.create({screen: {flex: 1, backgroundColor: colorTokens.white}, page: {flex: 1}})
