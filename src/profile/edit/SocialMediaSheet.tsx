import {useRef} from 'react'
import {ScrollView, StyleSheet, View} from 'react-native'
import {Form, useForm} from 'react-final-form'
import type {FormApi} from 'final-form'
import {FormattedMessage} from 'react-intl'
import {delayAction, useOnTurnTrue} from '@/Component/hooks'
import {noSubscription} from '@/Component/fields/formFields'
import {SheetBottom} from '@/Component/layers/SheetBottom'
import {dimensions} from '@/Component/tokens'
import {updateProfile, useAppDispatch} from '@/core'
import {hasChanges, useChanges} from '../changes'
import {SubmitButton} from '../components/SubmitButton'
import {useUnsavedText} from '../components/unsavedText'
import {UrlFields} from '../form/supplementary/SocialMediaSection'
import {urlValidator} from '../form/supplementary/validUrl'
import type {ProfileId, SupplierProfile} from '../requests'
import {trackSectionEdited} from './sections'

type Links = Partial<Pick<SupplierProfile, 'website' | 'fbUrl' | 'instagramUrl' | 'linkedinUrl'>>

interface SocialMediaSheetProps {
  visible: boolean
  profileId?: ProfileId
  links: Links
  onClose: () => void
}

const fields = ['website', 'fbUrl', 'instagramUrl', 'linkedinUrl'] as const
const validUrl = urlValidator(
  <FormattedMessage id="editProfile.socialMedia.invalidUrl" defaultMessage="請輸入正確網址 i.e. https://" />,
)

/** Lets the sheet close before the loading overlay covers the screen. */
const SAVE_DELAY = 300

/** The form stays mounted when the sheet closes, so that text which failed to save is there again. */
export function SocialMediaSheet({visible, profileId, links, onClose}: SocialMediaSheetProps) {
  const dispatch = useAppDispatch()
  const changesOf = useChanges(fields)
  const save = (typed: Links, form: FormApi<Links>) => {
    onClose()
    const changes = changesOf(typed, form.getState().initialValues ?? links)
    if (!changes.fields.length) return
    trackSectionEdited(profileId, 'social')
    delayAction(() => dispatch(updateProfile({id: profileId, ...changes})), SAVE_DELAY)
  }
  return (
    <Form<Links> initialValues={links} onSubmit={save} subscription={noSubscription}>
      {() => <LinksForm visible={visible} onClose={onClose} />}
    </Form>
  )
}

function LinksForm({visible, onClose}: Pick<SocialMediaSheetProps, 'visible' | 'onClose'>) {
  const form = useForm<Links>()
  /** Set when the sheet is dismissed. The form is reset at the next opening, not while the sheet is still closing. */
  const isDismissed = useRef(false)
  useOnTurnTrue(visible, () => {
    if (isDismissed.current) form.reset()
    isDismissed.current = false
  })
  useUnsavedText(() => !isDismissed.current && hasChanges(form))
  const close = () => {
    isDismissed.current = true
    onClose()
  }
  return (
    <SheetBottom
      visible={visible}
      hasTextInput
      onClosedPress={close}
      onBackdropPress={close}
      label={<FormattedMessage id="editProfile.socialMedia.editBoxHeader" defaultMessage="社交媒體" />}
    >
      <ScrollView style={styles.scroll} contentContainerStyle={styles.fields} keyboardShouldPersistTaps="handled">
        <UrlFields validate={validUrl} />
      </ScrollView>
      <View style={styles.footer}>
        <SubmitButton label={<FormattedMessage id="editProfile.socialMedia.saveBtn" defaultMessage="儲存" />} />
      </View>
    </SheetBottom>
  )
}

const styles = StyleSheet.create({
  scroll: {flexShrink: 1},
  fields: {padding: 16},
  footer: {paddingHorizontal: 16, paddingBottom: dimensions.safeAreaBottom || 16},
})
