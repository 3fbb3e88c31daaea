import {useContext} from 'react'
import {useForm, useFormState} from 'react-final-form'
import {FormattedMessage} from 'react-intl'
import {Button} from '@/Component/buttons/Button'
import {ProfileContext} from '../ProfileContext'
import {AnimatedKeyboardCollapseWrapper} from './AnimatedKeyboardCollapseWrapper'
import {Footer, oneLine} from './Footer'

/** The footer of a wizard page: save the draft, or continue once the page is valid. */
export function InputPageFooter() {
  const form = useForm()
  const {saveDraft} = useContext(ProfileContext)
  const {hasValidationErrors = false} = useFormState({subscription: {hasValidationErrors: true}})
  return (
    <AnimatedKeyboardCollapseWrapper>
      <Footer
        isByLabel
        leftButton={
          <Button
            variant="outlined"
            color="grey"
            onPress={saveDraft}
            {...oneLine}
            label={<FormattedMessage id="createProfile.inputPageFooter.saveDraft" defaultMessage="儲存草稿" />}
          />
        }
        rightButton={
          <Button
            color="appColor"
            disabled={hasValidationErrors}
            onPress={() => void form.submit()}
            {...oneLine}
            label={<FormattedMessage id="createProfile.inputPageFooter.saveAndContinue" defaultMessage="儲存並繼續" />}
          />
        }
      />
    </AnimatedKeyboardCollapseWrapper>
  )
}
