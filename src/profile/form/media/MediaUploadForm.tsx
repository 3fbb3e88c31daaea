import {useEffect, useState} from 'react'
import type {ReactNode} from 'react'
import {Animated, StyleSheet, Text, View} from 'react-native'
import {FormattedMessage} from 'react-intl'
import {Button} from '@/Component/buttons/Button'
import type {Displayable} from '@/Component/displayable'
import {Textarea} from '@/Component/fields/Textarea'
import {getKeyboardHeight as useKeyboardHeight} from '@/Component/hooks'
import {ErrorDialog} from '@/Component/layers/ErrorDialog'
import {colorTokens, nativeDriver, typography} from '@/Component/tokens'
import {keyboard} from '@/platform/keyboard'
import type {ProMedia} from '../../requests'
import {Footer} from '../bars/Footer'
import {MediaPreview} from './MediaPreview'
import {MultiLineHeader} from './MultiLineHeader'
import {PreviewItemList} from './PreviewItemList'
import type {PickedItem} from './uploadMedia'
import {useUploadMedia} from './useUploadMedia'

export type MediaKind = 'media' | 'license'

interface MediaUploadFormProps {
  title: Displayable
  /** The picked files. */
  localUrls: readonly PickedItem[]
  type: MediaKind
  onSave: (medias: ProMedia[]) => void
  onClose: () => void
}

const LONGEST_CAPTION = 50
/** Leaves a small phone room for the pictures. */
const CAPTION_HEIGHT = 92

/** Sorts and names picked files, and uploads them. */
export function MediaUploadForm({title, localUrls, type, onSave, onClose}: MediaUploadFormProps) {
  const [items, setItems] = useState(localUrls)
  const [selectedIndex, setSelectedIndex] = useState(0)
  const {isUploading, failure, closeFailure, upload} = useUploadMedia(onSave)
  const selected = items[selectedIndex]
  const isLicense = type === 'license'
  const lacksNames = isLicense && items.some(({content}) => !content?.trim())

  const setCaption = (content: string) =>
    setItems(items.map((item, index) => index === selectedIndex ? {...item, content} : item))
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
      <MultiLineHeader title={title} containerStyle={styles.header}
        leftIconButtonType={{type: 'close', onPress: () => { if (!isUploading) onClose() }}} />
      <AboveKeyboard>
        {!isLicense && (
          <Text style={styles.tip}>
            <FormattedMessage id="profile.mediaForms.mediaMaximumUploadTip" defaultMessage="最少上傳5張照片/影片，最多30。" />
          </Text>
        )}
        {selected && (
          <MediaPreview imageUrl={selected.thumbnail ?? selected.uri} isCover={!isLicense && selectedIndex === 0} isVideo={!!selected.thumbnail} />
        )}
        <PreviewItemList localUrls={items} selectedIndex={selectedIndex} onItemPress={setSelectedIndex} onOrderChange={sort} />
        <View style={styles.caption}>
          <Textarea label={isLicense ? licenseLabel : mediaLabel} disabled={isUploading} onChange={setCaption} customTextareaHeight={CAPTION_HEIGHT}
            inputProps={{value: selected?.content ?? '', maxLength: LONGEST_CAPTION}} />
        </View>
      </AboveKeyboard>
      <Footer rightButton={(
        <Button color="appColor" loading={isUploading} disabled={isUploading || lacksNames} onPress={save}
          label={<FormattedMessage id="viewComponent.profile.save" defaultMessage="儲存" />} />
      )} />
      <ErrorDialog visible={!!failure} errors={{errorMessage: failure}} onClose={closeFailure} />
    </View>
  )
}

const licenseLabel = <FormattedMessage id="profile.mediaForms.license" defaultMessage="證書" />
const mediaLabel = (
  <>
    <FormattedMessage id="profile.mediaForms.description" defaultMessage="描述" />{' '}
    <Text style={typography.SmallLight}><FormattedMessage id="profile.mediaForms.optional" defaultMessage="(選填）" /></Text>
  </>
)

/** Lifts the caption into sight while it is typed. */
function AboveKeyboard({children}: {children: ReactNode}) {
  const [height] = useKeyboardHeight()
  const [lift] = useState(() => new Animated.Value(0))
  useEffect(() => {
    Animated.timing(lift, {toValue: height * -2 / 3, duration: 250, useNativeDriver: nativeDriver}).start()
  }, [height, lift])
  return <Animated.View style={[styles.content, {transform: [{translateY: lift}]}]}>{children}</Animated.View>
}

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: colorTokens.white},
  header: {zIndex: 1},
  content: {flex: 1},
  tip: {...typography.Small, padding: 8},
  caption: {paddingTop: 18, paddingHorizontal: 16, paddingBottom: 16},
})
