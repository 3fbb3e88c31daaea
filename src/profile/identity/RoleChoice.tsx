import type {ReactNode} from 'react'
import {StyleSheet, Text, View} from 'react-native'
import {FormattedMessage} from 'react-intl'
import {colorTokens, typography} from '@/Component/tokens'
import type {Role} from './localFiles'
import {RadioCheck} from './RadioCheck'

interface RoleChoiceProps {
  selectedRole?: Role
  onSelect: (role: Role) => void
}

export function RoleChoice({selectedRole, onSelect}: RoleChoiceProps) {
  const choice = (role: Role, label: ReactNode) => (
    <RadioCheck label={<>{label}</>} value={role} checked={role === selectedRole} onPress={onSelect} />
  )
  return (
    <View role="radiogroup" style={styles.groups}>
      <Text style={styles.description}>
        <FormattedMessage
          id="profile.idVerification.idVerifyDescription"
          defaultMessage="請上傳有效的身份證明文件作開戶驗證。"
        />
      </Text>
      <View>
        <Text role="heading" style={styles.header}>
          <FormattedMessage id="profile.idVerification.freelancer" defaultMessage="自由工作者" />
        </Text>
        {choice(
          'permResident',
          <FormattedMessage id="profile.idVerification.permResident" defaultMessage="香港永久性居民" />,
        )}
        {choice('other', <FormattedMessage id="profile.idVerification.other" defaultMessage="其他" />)}
      </View>
      <View>
        <Text role="heading" style={styles.header}>
          <FormattedMessage id="profile.idVerification.organization" defaultMessage="公司/機構" />
        </Text>
        {choice('business', <FormattedMessage id="profile.idVerification.business" defaultMessage="註冊公司" />)}
        <Text style={styles.note}>
          <FormattedMessage
            id="profile.idVerification.businessDescription"
            defaultMessage="通過註冊公司驗證，可獲得「公司認證標誌」。"
          />
        </Text>
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  groups: {rowGap: 24},
  description: {...typography.BodyLight, color: colorTokens.grey50},
  header: {
    ...typography.BodyBold,
    paddingBottom: 8,
    marginBottom: 4,
    borderBottomWidth: 1,
    borderBottomColor: colorTokens.grey10,
  },
  note: {...typography.SmallLight, color: colorTokens.grey50},
})
