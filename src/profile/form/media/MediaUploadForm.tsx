import {useState} from 'react'
import {StyleSheet, Text, View} from 'react-native'
import {FormattedMessage} from 'react-intl'
import {Button} from '@/Component/buttons/Button'
import type {Displayable} from '@/Component/displayable'
import {ErrorDialog} from '@/Component/layers/ErrorDialog'
import {colorTokens, typography} from '@/Component/tokens'
import {keyboard} from '@/platform/keyboard'
import {useUnsavedText} from '../../components/unsavedText'
import type {ProMedia} from '../../requests'
import {Footer} from '../bars/Footer'
import {AboveKeyboard} from './AboveKeyboard'
import {CaptionField} from './CaptionField'
import type {MediaKind} from './CaptionField'
import {MediaPreview} from './MediaPreview'
import {MultiLineHeader} from './MultiLineHeader'
import {PreviewItemList} from './PreviewItemList'
import type {PickedItem} from './uploadMedia'
import {useUploadMedia} from './useUploadMedia'

interface MediaUploadFormProps {
  title: Displayable
  /** The picked files. */
  localUrls: readonly PickedItem[]
  type: MediaKind
  onSave: (medias: ProMedia[]) => void
  onClose: () => void
}

/** Lets the pro reorder and caption the picked files, and uploads them. */
export function MediaUploadForm({title, localUrls, type, onSave, onClose}: MediaUploadFormProps) {
  const [items, setItems] = useState(localUrls)
  const [selectedIndex, setSelectedIndex] = useState(0)
  const {isUploading, failure, closeFailure, upload} = useUploadMedia(onSave)
  useUnsavedText(() => true)
  const selected = items[selectedIndex]
  const isLicense = type === 'license'
  const lacksNames = isLicense && items.some(({content}) => !content?.trim())

  const setCaption = (content: string) =>
    setItems(items.map((item, index) => (index === selectedIndex ? {...item, content} : item)))
  const sort = (sorted: PickedItem[]) => {
    setItems(sorted)
    setSelectedIndex(sorted.findIndex(({uri}) => uri === selected?.uri))
  }
  const save = () => {
    keyboard.dismiss()
    void upload(items)
  }
  return (
    <View style={styles.screen}>
      <MultiLineHeader
        title={title}
        containerStyle={styles.header}
        leftIconButtonType={{
          type: 'close',
          onPress: () => {
            if (!isUploading) onClose()
          },
        }}
      />
      <AboveKeyboard share={2 / 3}>
        {!isLicense && (
          <Text style={styles.tip}>
            <FormattedMessage
              id="profile.mediaForms.mediaMaximumUploadTip"
              defaultMessage="最少上傳5張照片/影片，最多30。"
            />
          </Text>
        )}
        {selected && (
          <MediaPreview
            imageUrl={selected.thumbnail ?? selected.uri}
            isCover={!isLicense && selectedIndex === 0}
            isVideo={!!selected.thumbnail}
          />
        )}
        <PreviewItemList
          localUrls={items}
          selectedIndex={selectedIndex}
          onItemPress={setSelectedIndex}
          onOrderChange={sort}
        />
        <CaptionField type={type} disabled={isUploading} value={selected?.content ?? ''} onChange={setCaption} />
      </AboveKeyboard>
      <Footer
        rightButton={
          <Button
            color="appColor"
            loading={isUploading}
            disabled={isUploading || lacksNames}
            onPress={save}
            label={<FormattedMessage id="viewComponent.profile.save" defaultMessage="儲存" />}
          />
        }
      />
      <ErrorDialog visible={!!failure} errors={{errorMessage: failure}} onClose={closeFailure} />
    </View>
  )
}

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: colorTokens.white},
  header: {zIndex: 1},
  tip: {...typography.Small, padding: 8},
})
