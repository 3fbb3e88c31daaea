import {ScrollView, StyleSheet, Text, View} from 'react-native'
import {FormattedMessage, defineMessages} from 'react-intl'
import {Button} from '@/Component/buttons/Button'
import {CheckCircleSVGIcon, ClearSVGIcon} from '@/Component/icons'
import {SheetBottom} from '@/Component/layers/SheetBottom'
import {appColors, colorTokens, dimensions, typography} from '@/Component/tokens'
import {MIN_MEDIA, optionalInformation, requiredInformation, TOTAL_KEYS} from './completeness'
import type {ProfileKey} from './completeness'

const messages = defineMessages({
  requiredInformation: {id: 'profileList.progressModal.requiredInformation', defaultMessage: '必填資料'},
  optionalInformation: {id: 'profileList.progressModal.optionalInformation', defaultMessage: '選填資料'},
  avatar: {id: 'profileList.progressModal.avatar', defaultMessage: '頭像'},
  proName: {id: 'profileList.progressModal.proName', defaultMessage: '專家名稱'},
  introduction: {id: 'profileList.progressModal.introduction', defaultMessage: '自我介紹'},
  serviceDetail: {id: 'profileList.progressModal.serviceDetail', defaultMessage: '服務明細'},
  experience: {id: 'profileList.progressModal.experience', defaultMessage: '經驗'},
  address: {id: 'profileList.progressModal.address', defaultMessage: '門市地址'},
  media: {id: 'profileList.progressModal.media', defaultMessage: '媒體檔案'},
  promotionPlan: {id: 'profileList.progressModal.promotionPlan', defaultMessage: '優惠方案'},
  serviceDistrict: {id: 'profileList.progressModal.serviceDistrict', defaultMessage: '服務地區'},
  license: {id: 'profileList.progressModal.license', defaultMessage: '專業認證'},
  socialMedia: {id: 'profileList.progressModal.socialMedia', defaultMessage: '社交媒體'},
  englishVersion: {id: 'profileList.progressModal.englishVersion', defaultMessage: '英文版本'},
})

interface ProgressModalProps {
  visible: boolean
  validFields?: readonly ProfileKey[]
  totalMediaUploaded?: number
  onToEditPress: () => void
  onClose: () => void
  onCloseAnimationEnd: () => void
}

/** Shows what information a profile has, and what it still lacks. */
export function ProgressModal(props: ProgressModalProps) {
  const {visible, validFields = [], totalMediaUploaded = 0, onToEditPress, onClose, onCloseAnimationEnd} = props
  const column = (title: 'requiredInformation' | 'optionalInformation', keys: readonly ProfileKey[]) => (
    <View style={styles.column}>
      <View style={styles.chip}>
        <Text role="heading" style={styles.chipText}>
          <FormattedMessage {...messages[title]} />
        </Text>
      </View>
      {keys.map(key => {
        const isDone = validFields.includes(key)
        return (
          <View key={key} style={styles.row}>
            {isDone ? (
              <CheckCircleSVGIcon width={14} height={14} color={appColors.main} style={styles.icon} />
            ) : (
              <ClearSVGIcon width={14} height={14} color={colorTokens.grey20} style={styles.icon} />
            )}
            <Text style={styles.label}>
              <FormattedMessage {...messages[key]} />
              {key === 'media' && !isDone && ` (${totalMediaUploaded}/${MIN_MEDIA})`}
            </Text>
          </View>
        )
      })}
    </View>
  )
  return (
    <SheetBottom
      visible={visible}
      onClosedPress={onClose}
      onBackdropPress={onClose}
      onCloseAnimationEnd={onCloseAnimationEnd}
      label={<FormattedMessage id="profileList.progressModal.header" defaultMessage="檔案貼士" />}
    >
      <ScrollView style={styles.scroll} contentContainerStyle={styles.body}>
        <View style={styles.completed}>
          <Text style={typography.BodyRegular}>
            <FormattedMessage id="profileList.progressModal.completed" defaultMessage="已完成：" />
          </Text>
          <Text style={typography.Title2}>
            {validFields.length}/{TOTAL_KEYS}
          </Text>
        </View>
        <Text style={styles.tip}>
          <FormattedMessage id="profileList.progressModal.tip" defaultMessage="*只需完成必填資料即可上架" />
        </Text>
        <View style={styles.columns}>
          {column('requiredInformation', requiredInformation)}
          {column('optionalInformation', optionalInformation)}
        </View>
        <Button
          color="appColor"
          onPress={onToEditPress}
          containerStyle={styles.button}
          label={<FormattedMessage id="profileList.progressModal.toEdit" defaultMessage="前往編輯" />}
        />
      </ScrollView>
    </SheetBottom>
  )
}

const styles = StyleSheet.create({
  scroll: {flexShrink: 1},
  body: {paddingTop: 16, paddingHorizontal: 16, paddingBottom: dimensions.safeAreaBottom || 16},
  completed: {flexDirection: 'row', alignItems: 'center', columnGap: 4},
  tip: {...typography.SmallLight, color: colorTokens.grey, marginTop: 4},
  columns: {flexDirection: 'row', columnGap: 8, marginTop: 16},
  column: {flex: 1, rowGap: 8},
  chip: {paddingVertical: 6, paddingHorizontal: 8, borderRadius: 16, backgroundColor: colorTokens.grey5},
  chipText: {...typography.Small, textAlign: 'center'},
  row: {flexDirection: 'row', columnGap: 8, paddingHorizontal: 8},
  icon: {marginTop: 2},
  label: {...typography.SmallLight, flex: 1},
  button: {marginTop: 16},
})
