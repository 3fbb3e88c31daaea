import {ScrollView, StyleSheet, Text, View} from 'react-native'
import {FormattedMessage} from 'react-intl'
import {Button} from '@/Component/buttons/Button'
import {SheetBottom} from '@/Component/layers/SheetBottom'
import {Dot} from '@/Component/texts/Dot'
import {colorTokens, dimensions, typography} from '@/Component/tokens'
import {navigationService} from '@/core'
import {useNextStep} from '../components/useNextStep'
import type {SupplierProfile} from '../requests'

/** The day on which profiles of the old model expire. */
const EXPIRY_DATE = {month: '05', day: '15'}

interface MigrationNoticeProps {
  visible: boolean
  profile?: SupplierProfile
  onClose: () => void
}

/** Explains why an old profile expires, and leads to the screen that replaces it with new ones. */
export function MigrationNotice({visible, profile, onClose}: MigrationNoticeProps) {
  const nextStep = useNextStep()
  const migrate = () => {
    nextStep.runAfterClose(() =>
      navigationService.navigate({
        routeName: 'MigrateProfile',
        params: {profileId: profile?.id, categories: profile?.categories},
      }),
    )
    onClose()
  }
  return (
    <SheetBottom
      visible={visible}
      onClosedPress={onClose}
      onBackdropPress={onClose}
      onCloseAnimationEnd={nextStep.onClosed}
      label={<FormattedMessage id="profileList.migrateProfileConfirm.header" defaultMessage="注意事項" />}
    >
      <ScrollView style={styles.scroll} contentContainerStyle={styles.body}>
        <View>
          <Text style={typography.BodyLight}>
            <FormattedMessage
              id="profileList.migrateProfileConfirm.content1"
              values={EXPIRY_DATE}
              defaultMessage="請留意：您目前的舊檔案將於 {month} 月 {day} 日 到期，現有涵蓋的服務類別包括："
            />
          </Text>
          {profile?.cateogryLabels?.map((label, index) => (
            <View key={index} style={styles.category}>
              <Dot size={4} color={colorTokens.black} />
              <Text style={[typography.BodyLight, styles.label]}>{label}</Text>
            </View>
          ))}
          <Text style={typography.BodyLight}>
            <FormattedMessage
              id="profileList.migrateProfileConfirm.content2"
              defaultMessage="你需要按以上次序，為每個服務建立新的檔案。"
            />
          </Text>
        </View>
        <Text style={typography.BodyLight}>
          <FormattedMessage
            id="profileList.migrateProfileConfirm.content3"
            defaultMessage="是次更新讓客戶更了解你在每個服務的專長，提升配對及報價的成功率。請盡量填寫詳細資料，突顯你的價值。"
          />
        </Text>
        <Text style={typography.BodyBold}>
          <FormattedMessage
            id="profileList.migrateProfileConfirm.content4"
            defaultMessage="*完成後，評價及聘用記錄將會一併轉移。"
          />
        </Text>
      </ScrollView>
      <View style={styles.footer}>
        <Button
          color="appColor"
          onPress={migrate}
          label={<FormattedMessage id="profileList.migrateProfileConfirm.buttonLabel" defaultMessage="更新服務" />}
        />
      </View>
    </SheetBottom>
  )
}

const styles = StyleSheet.create({
  scroll: {flexShrink: 1},
  body: {paddingTop: 24, paddingHorizontal: 16, rowGap: 24},
  category: {flexDirection: 'row', alignItems: 'center', columnGap: 4},
  label: {flex: 1},
  footer: {paddingTop: 16, paddingHorizontal: 16, paddingBottom: dimensions.safeAreaBottom || 16},
})
