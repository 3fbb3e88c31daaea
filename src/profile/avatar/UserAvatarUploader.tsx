import {StyleSheet, View} from 'react-native'
import {useIntl} from 'react-intl'
import {CameraSVGIcon} from '@/Component/icons'
import {UserAvatar} from '@/Component/pictures/UserAvatar'
import {colorTokens} from '@/Component/tokens'
import {navigationService, triggerError, useAppDispatch} from '@/core'
import {FileUploader} from '@/core/uploads'
import type {UserAvatarCropperParams} from './UserAvatarCropperScreen'

interface UserAvatarUploaderProps {
  /** The diameter. */
  size?: number
  logoUrl?: string | null
  /** "LOGO" is the pro's own picture, "LOGOV2" a profile's. */
  mediaCategory?: string
  /** Called with the URL of the new picture. If saving it fails, `backToPhoto` reopens the cropper. */
  onUploaded: (url: string, backToPhoto: () => void) => void
}

/** A round avatar with a camera badge. Pressing it uploads a photo and then opens the cropper. */
export function UserAvatarUploader({size = 64, logoUrl, mediaCategory = 'LOGO', onUploaded}: UserAvatarUploaderProps) {
  const dispatch = useAppDispatch()
  const {formatMessage} = useIntl()
  const openCropper = (url: string) => {
    const params: UserAvatarCropperParams = {
      logoUrl: url,
      mediaCategory,
      onSave: picture => onUploaded(picture, () => openCropper(url)),
    }
    navigationService.navigate({routeName: 'UserAvatarCropper', params})
  }
  return (
    <FileUploader
      mediaCategory={mediaCategory}
      onUploadCompleted={openCropper}
      onError={errorMessage => dispatch(triggerError({errorMessage}))}
      aria-label={formatMessage({id: 'common.message.input.uploadPhoto', defaultMessage: '上傳照片'})}
    >
      <View style={{width: size, height: size}}>
        <UserAvatar src={logoUrl} size={size} />
        <View style={styles.badge}>
          <CameraSVGIcon width={14} height={14} />
        </View>
      </View>
    </FileUploader>
  )
}

const styles = StyleSheet.create({
  badge: {
    position: 'absolute',
    right: -8,
    bottom: 0,
    width: 26,
    height: 26,
    borderRadius: 13,
    borderWidth: 1,
    borderColor: colorTokens.white,
    backgroundColor: colorTokens.grey10,
    alignItems: 'center',
    justifyContent: 'center',
  },
})
