import {FormattedMessage} from 'react-intl'
import type {Displayable} from '@/Component/displayable'
import type {Validator} from '@/Component/fields/validators'

const invalidUrl = (
  <FormattedMessage
    id="profile.supplementaryInfo.socialMediaSection.invalidUrl"
    defaultMessage="請輸入正確網址 i.e. https://"
  />
)

/** A host of one word is well formed too, but no customer can reach it. */
const safeAddress = /^https:\/\/[^\s/?#:@.]+(\.[^\s/?#:@.]+)+(:\d+)?([/?#]\S*)?$/

/** Nothing at all, or an address that customers open over a safe line. */
export const urlOr =
  (error: Displayable): Validator =>
  value =>
    !value || (typeof value === 'string' && safeAddress.test(value.trim())) ? undefined : error

export const validUrl = urlOr(invalidUrl)
