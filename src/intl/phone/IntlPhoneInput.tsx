import {getIn} from 'final-form'
import {useRef, useState} from 'react'
import {Field, useForm} from 'react-final-form'
import {FormattedMessage} from 'react-intl'
import {StyleSheet, Text, useWindowDimensions, View} from 'react-native'
import {SUPPORT_EMAIL} from '@/buildSettings'
import {postApi, useAppSelector} from '@/core'
import {memoizeRequest} from '@/Component/fields/memoizeRequest'
import {CountryCodePicker} from './CountryCodePicker'
import {type Displayable, useTextOf} from '@/Component/displayable'
import {OwnText} from '@/Component/texts/OwnText'
import {SuccessSVGIcon} from '@/Component/icons'
import {checkPhoneType, nationalNumber, type PhoneNumber} from './phoneNumbers'
import {TextInputControl} from '@/Component/fields/TextInputControl'
import {inputStyles} from '@/Component/tokens'

interface PhoneRules {
  /** An empty number is an error. */
  isRequired?: boolean
  /** A number that already has an account is an error. */
  checkPhoneRegistered?: boolean
  /** A number without an account is an error; an accepted one gets a tick. */
  checkPhoneExist?: boolean
  /** A number whose account has no verified merchant contract is an error. */
  checkMerchantProfileExist?: boolean
  customErrorMessages?: {phoneRegistered?: Displayable; phoneNotExist?: Displayable; merchantProfileExist?: Displayable}
}

export interface IntlPhoneInputProps extends PhoneRules {
  /** Parent of the two form fields: with "contact" they are `contact.countryCode` and `contact.phone`. */
  fieldname?: string
  label?: Displayable
  placeholder?: Displayable
  disabled?: boolean
  /** Region codes; only their prefixes are offered. */
  countryRestriction?: readonly string[]
  defaultCountryCode?: string
  defaultPhone?: string
  /** An error set by the screen. The number's own error takes precedence. */
  customError?: Displayable
  showErrorStyle?: boolean
  showSuffixIcon?: boolean
  arrowIconColor?: string
  /** Called once, when the number field is first used. */
  logEvent?: () => void
}

const defaultLabel = <FormattedMessage defaultMessage="電話號碼" id="common.intlPhoneInput.phone.label" />

// Constant elements, so that the form does not re-render when validation finds the same error again.
const errors = {
  required: <FormattedMessage defaultMessage="必須填寫" id="common.intlPhoneInput.error.fieldIsRequired" />,
  invalid: <FormattedMessage defaultMessage="請輸入有效的電話號碼" id="common.intlPhoneInput.error.invalidPhone" />,
  registered: <FormattedMessage defaultMessage="電話號碼已被註冊" id="common.intlPhoneInput.error.phoneRegistered" />,
  notFound: <FormattedMessage defaultMessage="電話號碼不存在" id="common.intlPhoneInput.error.phoneNotExist" />,
  notMerchant: (
    <OwnText
      defaultMessage={'此帳號沒有註冊商戶檔案，如需要可聯絡\n{email}'}
      english={'This account has no business profile. For help, contact\n{email}'}
      id="common.intlPhoneInput.error.merchantProfileNotExist"
      values={{email: SUPPORT_EMAIL}}
    />
  ),
}

interface Account {
  exists?: boolean
  contractVerified?: boolean
}

const findAccount = (number: PhoneNumber): Promise<Account> =>
  postApi<Account>('/api/user/checkphone', {data: number}).then(({data}) => data ?? {})

function errorFor(account: Account, rules: PhoneRules): Displayable | undefined {
  const texts = rules.customErrorMessages
  if (!account.exists) return rules.checkPhoneExist ? (texts?.phoneNotExist ?? errors.notFound) : undefined
  if (rules.checkPhoneRegistered) return texts?.phoneRegistered ?? errors.registered
  const lacksContract = rules.checkMerchantProfileExist && !account.contractVerified
  return lacksContract ? (texts?.merchantProfileExist ?? errors.notMerchant) : undefined
}

/** Dialling prefix and number side by side, with one line for errors. Has to be inside a form. */
export function IntlPhoneInput(props: IntlPhoneInputProps) {
  const {
    fieldname,
    disabled = false,
    isRequired = true,
    countryRestriction,
    customError,
    showErrorStyle = false,
    logEvent,
  } = props
  const regionCountryCode = useAppSelector(({intl}) => {
    const isOffered = !countryRestriction || countryRestriction.includes(intl.country)
    return isOffered ? intl.countryList.find(({country}) => country === intl.country)?.countryCode : undefined
  })
  const [findAccountOnce] = useState(() => memoizeRequest(findAccount))
  const textOf = useTextOf()
  const {fontScale} = useWindowDimensions()
  const isLogged = useRef(false)
  const nameOf = (field: keyof PhoneNumber) => (fieldname ? `${fieldname}.${field}` : field)
  const form = useForm()
  // An emptied field is undefined, like one that was never filled in.
  const parse = (typed: string) =>
    nationalNumber(typed, form.getFieldState(nameOf('countryCode'))?.value as string | undefined) || undefined

  const validate = (phone: string | undefined, allValues: object) => {
    if (!phone) return isRequired ? errors.required : undefined
    const countryCode = getIn(allValues, nameOf('countryCode')) as string
    if (!checkPhoneType({countryCode, phone})) return errors.invalid
    if (!props.checkPhoneRegistered && !props.checkPhoneExist && !props.checkMerchantProfileExist) return undefined
    const account = findAccountOnce({countryCode, phone})
    if (!(account instanceof Promise)) return errorFor(account, props)
    // After a failed request the number is accepted, so that the pro can continue.
    return account.then(
      found => errorFor(found, props),
      () => undefined,
    )
  }

  return (
    <Field<string> initialValue={props.defaultPhone} name={nameOf('phone')} parse={parse} validate={validate}>
      {({input, meta}) => {
        const error = meta.touched ? ((meta.error as Displayable | undefined) ?? customError) : undefined
        const isAccepted = props.checkPhoneExist && !!input.value && !meta.error && !meta.validating
        return (
          <View>
            {!!props.label && <Text style={inputStyles.label}>{props.label}</Text>}
            <View style={styles.row}>
              <View style={{width: PREFIX_WIDTH + PREFIX_TEXT_WIDTH * Math.min(fontScale - 1, 0.5)}}>
                <Field<string>
                  initialValue={props.defaultCountryCode ?? regionCountryCode}
                  name={nameOf('countryCode')}
                >
                  {countryCode => (
                    <CountryCodePicker
                      arrowIconColor={props.arrowIconColor}
                      countryRestriction={countryRestriction}
                      disabled={disabled}
                      input={{
                        ...countryCode.input,
                        onChange: (chosen: string) => {
                          countryCode.input.onChange(chosen)
                          // Parses the number again, since it may contain the prefix that is only selected now.
                          input.onChange(input.value)
                        },
                      }}
                      showErrorStyle={showErrorStyle || !!error}
                    />
                  )}
                </Field>
              </View>
              <View style={styles.number}>
                <TextInputControl
                  disabled={disabled}
                  input={input}
                  inputProps={{
                    'aria-label': textOf(props.label ?? defaultLabel),
                    autoComplete: 'tel-national',
                    keyboardType: 'phone-pad',
                    maxLength: 100,
                    placeholder: props.placeholder,
                  }}
                  logEvent={() => {
                    if (!isLogged.current) logEvent?.()
                    isLogged.current = true
                  }}
                  meta={{}}
                  showErrorMessage={false}
                  showErrorStyle={showErrorStyle || !!error}
                  suffixComponent={
                    isAccepted && props.showSuffixIcon !== false ? <SuccessSVGIcon height={20} width={20} /> : undefined
                  }
                  testID="phone"
                />
              </View>
            </View>
            {!!error && (
              <Text role="alert" style={inputStyles.errorText}>
                {error}
              </Text>
            )}
          </View>
        )
      }}
    </Field>
  )
}

const PREFIX_WIDTH = 108
/** The part of `PREFIX_WIDTH` that grows with the phone's text size. */
const PREFIX_TEXT_WIDTH = 48

const styles = StyleSheet.create({
  row: {flexDirection: 'row'},
  number: {flex: 1, marginLeft: 4},
})
