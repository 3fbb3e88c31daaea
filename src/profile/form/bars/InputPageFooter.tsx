import {FormattedMessage} from 'react-intl'
import {Button} from '@/Component/buttons/Button'
import {typography, WIDTH} from '@/Component/tokens'
import {AnimatedKeyboardCollapseWrapper} from './AnimatedKeyboardCollapseWrapper'
import {Footer} from './Footer'

interface InputPageFooterProps {
  submitDisabled: boolean
  onSaveDraft: () => void
  onSave: () => void
}

/** The English labels stay on one line, also on a small phone. */
const fitted = {customButtonContainerStyle: {paddingHorizontal: 8}, customFontStyle: WIDTH < 360 && typography.BodyBold}

/** Below a page of the wizard: keep it for later, or go on. */
export function InputPageFooter({submitDisabled, onSaveDraft, onSave}: InputPageFooterProps) {
  return (
    <AnimatedKeyboardCollapseWrapper>
      <Footer isByLabel
        leftButton={(
          <Button variant="outlined" color="grey" onPress={onSaveDraft} {...fitted}
            label={<FormattedMessage id="createProfile.inputPageFooter.saveDraft" defaultMessage="儲存草稿" />} />
        )}
        rightButton={(
          <Button color="appColor" disabled={submitDisabled} onPress={onSave} {...fitted}
            label={<FormattedMessage id="createProfile.inputPageFooter.saveAndContinue" defaultMessage="儲存並繼續" />} />
        )}
      />
    </AnimatedKeyboardCollapseWrapper>
  )
}
