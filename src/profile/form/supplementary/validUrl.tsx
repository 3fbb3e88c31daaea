import {FormattedMessage} from 'react-intl'
import type {Displayable} from '@/Component/displayable'
import type {Validator} from '@/Component/fields/validators'

const invalidUrl = (
  <FormattedMessage
    id="profile.supplementaryInfo.socialMediaSection.invalidUrl"
    defaultMessage="請輸入正確網址 i.e. https://"
  />
)

/** The host needs a dot: a single word is a valid host as well, but customers could not reach it. */
const httpsUrl = /^https:\/\/[^\s/?#:@.]+(\.[^\s/?#:@.]+)+(:\d+)?([/?#]\S*)?$/

/** Accepts an https URL, or no value at all. */
export const urlValidator =
  (error: Displayable): Validator =>
  value =>
    !value || (typeof value === 'string' && httpsUrl.test(value.trim())) ? undefined : error

export const validUrl = urlValidator(invalidUrl)
