import {useState} from 'react'
import {ScrollView, StyleSheet, Text, View} from 'react-native'
import {useForm} from 'react-final-form'
import {FormattedMessage, useIntl} from 'react-intl'
import {FileUploader} from '@/core/uploads'
import type {SelectedFile} from '@/core/uploads'
import {PlusSVGIcon} from '@/Component/icons'
import {appColors, colorTokens, inputStyles, typographyV1} from '@/Component/tokens'
import {useFormValue} from '@/Component/fields/formFields'
import {showAlert} from '@/platform/alert'
import {Thumbnail, TILE_SIDE} from './Thumbnail'

const MAX_FILES = 5
/** Percentage shown until the upload reports its progress. */
const FIRST_PROGRESS = 25

const listOf = (urls: unknown): string[] => (Array.isArray(urls) ? urls : [])

/** Up to five pictures that go with a quote, the newest first. */
export function AttachmentSection() {
  const form = useForm()
  const {formatMessage} = useIntl()
  const urls = listOf(useFormValue<string[]>('attachmentUrls'))
  const [upload, setUpload] = useState<SelectedFile>()

  const change = (next: (current: string[]) => string[]) =>
    form.change('attachmentUrls', next(listOf(form.getState().values.attachmentUrls)))
  const fail = () => {
    setUpload(undefined)
    showAlert('', formatMessage({id: 'quoteForm.error.uploadFail', defaultMessage: '上傳失敗'}))
  }
  const finish = (url: string) => {
    if (!url) return fail()
    setUpload(undefined)
    change(current => [url, ...current])
  }

  return (
    <View>
      <Text style={inputStyles.label}>
        <FormattedMessage id="quoteForm.uploadAttachment" defaultMessage="上傳圖片" />
      </Text>
      <Text style={styles.tip}>
        <FormattedMessage id="quoteForm.maxAttachment" defaultMessage="最多上傳5張圖片" />
      </Text>
      <ScrollView
        horizontal
        showsHorizontalScrollIndicator={false}
        style={styles.scroll}
        contentContainerStyle={styles.strip}
      >
        {urls.length < MAX_FILES && (
          <View style={styles.addRoom}>
            <FileUploader
              mediaCategory="QUOTE"
              aria-label={formatMessage({id: 'quoteForm.uploadAttachment', defaultMessage: '上傳圖片'})}
              onFileSelected={setUpload}
              uploadingProgress={progress => setUpload(file => file && {...file, progress})}
              onUploadCompleted={finish}
              onError={fail}
            >
              <View style={styles.add}>
                <PlusSVGIcon color={appColors.main} />
              </View>
            </FileUploader>
          </View>
        )}
        {upload && (
          <Thumbnail
            type={upload.type === 'PDF' ? 'pdf' : 'image'}
            uri={upload.path}
            progress={upload.progress || FIRST_PROGRESS}
          />
        )}
        {urls.map((url, index) => (
          <Thumbnail
            key={`${index}-${url}`}
            type={url.includes('.pdf') ? 'pdf' : 'image'}
            uri={url}
            onDelete={() => change(current => current.filter((_, other) => other !== index))}
          />
        ))}
      </ScrollView>
    </View>
  )
}

const styles = StyleSheet.create({
  tip: {...typographyV1.Caption, color: colorTokens.grey50},
  // As wide as the screen, or the first tile's delete button would be cut off.
  scroll: {marginHorizontal: -16},
  strip: {columnGap: 16, paddingHorizontal: 16},
  addRoom: {paddingTop: 10},
  add: {
    width: TILE_SIDE,
    height: TILE_SIDE,
    borderRadius: 8,
    borderWidth: 1,
    borderStyle: 'dashed',
    borderColor: appColors.main,
    alignItems: 'center',
    justifyContent: 'center',
  },
})
