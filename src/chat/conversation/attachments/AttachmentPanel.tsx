import {FormattedMessage} from 'react-intl'
import {StyleSheet, Text, View} from 'react-native'
import {CameraSVGIcon, DocumentSVGIcon, PictureSVGIcon} from '@/Component/icons'
import {colorTokens, typography, WIDTH} from '@/Component/tokens'
import type {FilesToSend} from '../live/sending'
import {chatComponentMessages} from '../texts'
import {UploadButton} from './UploadButton'

/** Resolves with whether the files were sent. */
export type SendFiles = (files: FilesToSend) => Promise<boolean>

const kinds = [
  {type: 'document', label: chatComponentMessages.document, Icon: DocumentSVGIcon, color: colorTokens.vakoBlue10},
  {type: 'camera', label: chatComponentMessages.camera, Icon: CameraSVGIcon, color: colorTokens.vakoGreen10},
  {type: 'photo', label: chatComponentMessages.phoneVideo, Icon: PictureSVGIcon, color: colorTokens.vakoBlue25},
] as const

/** Under the composer: one button for each kind of file. */
export const AttachmentPanel = ({onSendFiles}: {onSendFiles: SendFiles}) => (
  <View style={styles.panel}>
    {kinds.map(({type, label, Icon, color}) => (
      <UploadButton key={type} type={type} onSendFiles={onSendFiles}>
        <View style={styles.circle}>
          <Icon width={24} height={24} color={color} />
        </View>
        <Text style={styles.label}>
          <FormattedMessage {...label} />
        </Text>
      </UploadButton>
    ))}
  </View>
)

const styles = StyleSheet.create({
  panel: {height: 114, flexDirection: 'row', justifyContent: 'center', alignItems: 'center', columnGap: WIDTH * 0.128},
  circle: {
    width: 44,
    height: 44,
    borderRadius: 22,
    alignItems: 'center',
    justifyContent: 'center',
    alignSelf: 'center',
    backgroundColor: colorTokens.white,
  },
  label: {...typography.SmallLight, marginTop: 12, textAlign: 'center'},
})
