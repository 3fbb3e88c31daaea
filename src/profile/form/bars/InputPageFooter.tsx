import {FormattedMessage} from 'react-intl'
import {Button} from '@/Component/buttons/Button'
import {AnimatedKeyboardCollapseWrapper} from './AnimatedKeyboardCollapseWrapper'
import {Footer, oneLine} from './Footer'

interface InputPageFooterProps {
  submitDisabled: boolean
  onSaveDraft: () => void
  onSave: () => void
}

/** Below a page of the wizard: keep it for later, or go on. */
export function InputPageFooter({submitDisabled, onSaveDraft, onSave}: InputPageFooterProps) {
  return (
    <AnimatedKeyboardCollapseWrapper>
      <Footer isByLabel
        leftButton={(
          <Button variant="outlined" color="grey" onPress={onSaveDraft} {...oneLine}
            label={<FormattedMessage id="createProfile.inputPageFooter.saveDraft" defaultMessage="儲存草稿" />} />
        )}
        rightButton={(
          <Button color="appColor" disabled={submitDisabled} onPress={onSave} {...oneLine}
            label={<FormattedMessage id="createProfile.inputPageFooter.saveAndContinue" defaultMessage="儲存並繼續" />} />
        )}
      />
    </AnimatedKeyboardCollapseWrapper>
  )
}
