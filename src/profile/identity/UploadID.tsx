import type {ReactElement} from 'react'
import {StyleSheet, Text, View} from 'react-native'
import {FormattedMessage} from 'react-intl'
import {Button} from '@/Component/buttons/Button'
import {useTextOf} from '@/Component/displayable'
import {Dot} from '@/Component/texts/Dot'
import {colorTokens, typography} from '@/Component/tokens'
import {FilePreview} from './FilePreview'
import type {LocalFile, LocalFileUrls, Role, Slot} from './localFiles'
import {usePickFile} from './usePickFile'

interface UploadIDProps {
  selectedRole: Role
  localFileUrls: LocalFileUrls
  onFileSelected: (slot: Slot, file: LocalFile) => void
}

/** Explains which files a role has to provide, with a button to pick each of them. */
export function UploadID({selectedRole, localFileUrls, onFileSelected}: UploadIDProps) {
  const {pickPhoto, pickDocument, layers} = usePickFile(onFileSelected)
  const files = localFileUrls[selectedRole]
  return (
    <View style={styles.sections}>
      {selectedRole === 'business' ? (
        <FileSection file={files?.document} name={documentName} onPress={pickDocument}>
          <CompanyInstructions />
        </FileSection>
      ) : (
        <>
          <FileSection file={files?.front} name={frontName} onPress={() => pickPhoto('front')}>
            <Brief
              what={<FormattedMessage id="profile.idVerification.identityBrief1" defaultMessage="身份證正面：" />}
              how={
                <FormattedMessage
                  id="profile.idVerification.identityBrief2"
                  defaultMessage="請上傳清晰的身份證正面照片。"
                />
              }
            />
          </FileSection>
          <FileSection file={files?.handHold} name={selfieName} onPress={() => pickPhoto('handHold')}>
            <Brief
              what={
                <FormattedMessage
                  id="profile.idVerification.handHoldIdentityBrief1"
                  defaultMessage="手持身份證自拍照："
                />
              }
              how={
                <FormattedMessage
                  id="profile.idVerification.handHoldIdentityBrief2"
                  defaultMessage="請確保樣貌清晰，並與身份證相符。"
                />
              }
            />
          </FileSection>
        </>
      )}
      {layers}
    </View>
  )
}

const frontName = <FormattedMessage id="profile.idVerification.uploadIdentity" defaultMessage="上傳身份證" />
const selfieName = (
  <FormattedMessage id="profile.idVerification.uploadHandHoldIdentity" defaultMessage="上傳手持身份證自拍照" />
)
const documentName = <FormattedMessage id="profile.idVerification.uploadDocument" defaultMessage="上傳文件" />

interface FileSectionProps {
  /** The instructions. */
  children: ReactElement
  file?: LocalFile
  /** Name of the file, and label of the button until one is picked. */
  name: ReactElement
  onPress: () => void
}

function FileSection({children, file, name, onPress}: FileSectionProps) {
  const textOf = useTextOf()
  return (
    <View style={styles.section}>
      {children}
      {file && <FilePreview file={file} label={textOf(name)} />}
      <Button
        color="appColor"
        variant="outlined"
        onPress={onPress}
        label={file ? <FormattedMessage id="profile.idVerification.reupload" defaultMessage="重新上傳" /> : name}
      />
    </View>
  )
}

const Brief = ({what, how}: {what: ReactElement; how: ReactElement}) => (
  <Text style={typography.BodyRegular}>
    {what} <Text style={styles.grey}>{how}</Text>
  </Text>
)

const CompanyInstructions = () => (
  <View style={styles.instructions}>
    <Text style={typography.BodyRegular}>
      <FormattedMessage
        id="profile.idVerification.instructionTitleExclusive"
        defaultMessage="請確保照片/文件清晰顯示以下資料，包括但不限於："
      />
    </Text>
    {instructions.map(instruction => (
      <View key={instruction.props.id} style={styles.instruction}>
        <Dot size={4} />
        <Text style={styles.grey}>{instruction}</Text>
      </View>
    ))}
    <Text style={styles.formats}>
      <FormattedMessage id="profile.idVerification.acceptFormat" defaultMessage="*支援 jpg、png、pdf 格式" />
    </Text>
  </View>
)

const instructions = [
  <FormattedMessage id="profile.idVerification.instructionBusinessName" defaultMessage="公司名稱" />,
  <FormattedMessage id="profile.idVerification.instructionAddress" defaultMessage="地址" />,
  <FormattedMessage id="profile.idVerification.instructionPermitNo" defaultMessage="登記證號碼" />,
  <FormattedMessage id="profile.idVerification.instructionEffectiveDate" defaultMessage="生效日期" />,
  <FormattedMessage id="profile.idVerification.instructionExpiryDate" defaultMessage="屆滿日期" />,
]

const styles = StyleSheet.create({
  sections: {rowGap: 32},
  section: {rowGap: 16},
  grey: {...typography.BodyLight, color: colorTokens.grey50},
  instructions: {rowGap: 4},
  instruction: {flexDirection: 'row', alignItems: 'center', columnGap: 8},
  formats: {...typography.SmallLight, color: colorTokens.grey50, marginTop: 8},
})
