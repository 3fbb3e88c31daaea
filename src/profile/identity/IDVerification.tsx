import {useState} from 'react'
import {ScrollView, StyleSheet, View} from 'react-native'
import {FormattedMessage} from 'react-intl'
import {Header} from '@/Component/bars/Header'
import {Button} from '@/Component/buttons/Button'
import {colorTokens} from '@/Component/tokens'
import {getUser, IN_REVIEW, navigationService, useAppSelector} from '@/core'
import {Footer, MultiLineHeader} from '../form'
import type {ProfileId} from '../requests'
import {partsOf} from './localFiles'
import type {LocalFile, LocalFileUrls, Role, Slot} from './localFiles'
import {RoleChoice} from './RoleChoice'
import {StatusPage} from './StatusPage'
import {UploadID} from './UploadID'
import {useSendFiles} from './useSendFiles'

/** The route's parameters. Nothing in the app passes them today. */
export interface IDVerificationProps {
  /** The profile that the pro came from. */
  profileId?: ProfileId
  /** "profile" opens the screen from the bottom; "direct" gives it a back arrow instead of a cross. */
  pageFrom?: 'direct' | 'profile'
}

type Status = 'unverified' | 'verifying' | 'verified'

function nextStatus(status: Status, verifyStatus: string | undefined): Status {
  if (verifyStatus === IN_REVIEW) return 'verifying'
  if (verifyStatus === 'APPROVED') return 'verified'
  // Keep the status while the account is unknown, and while it does not show yet that the files have arrived.
  return verifyStatus && !(status === 'verifying' && verifyStatus === 'NEED_UPLOAD') ? 'unverified' : status
}

export function IDVerification({profileId, pageFrom}: IDVerificationProps) {
  const verifyStatus = useAppSelector(state => getUser(state).realNameVerifyStatus)
  const [status, setStatus] = useState<Status>('unverified')
  const current = nextStatus(status, verifyStatus)
  if (current !== status) setStatus(current)
  return current === 'unverified' ? (
    <VerificationForm isDirect={pageFrom === 'direct'} />
  ) : (
    <StatusPage type={current} profileId={profileId} />
  )
}

function VerificationForm({isDirect}: {isDirect: boolean}) {
  const [selectedRole, setSelectedRole] = useState<Role>()
  const [isUploadStep, setIsUploadStep] = useState(false)
  const [localFileUrls, setLocalFileUrls] = useState<LocalFileUrls>({})
  const send = useSendFiles()

  const onFileSelected = (slot: Slot, file: LocalFile) => {
    if (selectedRole) setLocalFileUrls(files => ({...files, [selectedRole]: {...files[selectedRole], [slot]: file}}))
  }
  const goBack = () => (isUploadStep ? setIsUploadStep(false) : navigationService.goBack())
  const goForward = () => {
    if (!isUploadStep) setIsUploadStep(true)
    else if (selectedRole) void send(localFileUrls, selectedRole)
  }
  const isReady = selectedRole && (!isUploadStep || partsOf(localFileUrls, selectedRole))
  return (
    <View style={styles.screen}>
      {isUploadStep && selectedRole !== 'business' ? (
        <MultiLineHeader
          leftIconButtonType={{onPress: goBack}}
          title={
            <FormattedMessage
              id="profile.idVerification.freeLancerSectionHeader"
              defaultMessage="上傳身份證及手持身份證自拍照"
            />
          }
        />
      ) : (
        <Header
          leftIconButtonType={{type: isDirect || isUploadStep ? 'back' : 'close', onPress: goBack}}
          title={<FormattedMessage id="profile.idVerification.idVerify" defaultMessage="身份驗證" />}
        />
      )}
      <ScrollView style={styles.body} contentContainerStyle={styles.content}>
        {isUploadStep && selectedRole ? (
          <UploadID selectedRole={selectedRole} localFileUrls={localFileUrls} onFileSelected={onFileSelected} />
        ) : (
          <RoleChoice selectedRole={selectedRole} onSelect={setSelectedRole} />
        )}
      </ScrollView>
      <Footer
        rightButton={
          <Button
            color="appColor"
            disabled={!isReady}
            onPress={goForward}
            label={<FormattedMessage id="profile.idVerification.nextButton" defaultMessage="儲存並繼續" />}
          />
        }
      />
    </View>
  )
}

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: colorTokens.white},
  body: {flex: 1},
  content: {padding: 16},
})
