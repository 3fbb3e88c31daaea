import type {ReactElement} from 'react'
import type {Displayable} from '../displayable'
import {type OwnMessage, OwnText} from '../texts/OwnText'

/** Checks a field's value. Returns the error to show, or nothing if the value is valid. */
export type Validator = (value?: unknown, allValues?: object) => Displayable | undefined

const messages = {
  required: {id: 'fieldValidator.required', defaultMessage: '必須填寫'},
  uploadImgRequired: {
    id: 'fieldValidator.uploadImgRequired',
    defaultMessage: '請上傳圖片',
    english: 'Please upload a picture',
  },
  invalidEmail: {id: 'fieldValidator.invalidEmail', defaultMessage: '請填寫正確電郵地址'},
  minLength: {id: 'fieldValidator.minLength', defaultMessage: '長度最少{num}個字'},
  invalidConfirmPassword: {id: 'fieldValidator.invalidConfirmPassword', defaultMessage: '新密碼前後不一致'},
  invalidPrice: {
    id: 'fieldValidator.invalidPrice',
    defaultMessage: '請輸入正確金額',
    english: 'Please enter correct price',
  },
  chineseOnly: {id: 'fieldValidator.chineseOnly', defaultMessage: '只可輸入中文字', english: 'Chinese characters only'},
  englishOnly: {id: 'fieldValidator.englishOnly', defaultMessage: '只可輸入英文字', english: 'English letters only'},
  numberOnly: {id: 'fieldValidator.numberOnly', defaultMessage: '只可輸入數字', english: 'Numbers only'},
  invalidHKID: {
    id: 'fieldValidator.invalidHKID',
    defaultMessage: '請輸入正確身份證號碼',
    english: 'Please enter a valid HKID number',
  },
  minUploadImg: {
    id: 'fieldValidator.minUploadImg',
    defaultMessage: '上傳最少{num}張圖片',
    english: 'Please upload at least {num} pictures',
  },
} satisfies Record<string, OwnMessage>

type ErrorKey = keyof typeof messages

// Each error is created only once, so that a form which checks the same wrong value again does not re-render.
const errors = new Map<string, ReactElement>()
function errorOf(key: ErrorKey, num?: number): ReactElement {
  const name = `${key}:${num ?? ''}`
  let error = errors.get(name)
  if (!error) {
    error = <OwnText {...messages[key]} values={{num}} />
    errors.set(name, error)
  }
  return error
}

const textOf = (value: unknown): string =>
  typeof value === 'string' ? value : typeof value === 'number' ? String(value) : ''

const matches =
  (pattern: RegExp, key: ErrorKey): Validator =>
  value =>
    pattern.test(textOf(value)) ? undefined : errorOf(key)

export const required: Validator = value => (value ? undefined : errorOf('required'))
/** For text that people read: spaces alone do not count. */
export const requiredText: Validator = value =>
  typeof value === 'string' && value.trim() ? undefined : errorOf('required')
export const uploadImgRequired: Validator = value => (value ? undefined : errorOf('uploadImgRequired'))
export const simpleArrayRequired: Validator = value =>
  Array.isArray(value) && value.length > 0 ? undefined : errorOf('required')
export const minUploadImg =
  (num: number): Validator =>
  value =>
    Array.isArray(value) && value.length >= num ? undefined : errorOf('minUploadImg', num)
export const minLength =
  (num: number, message?: Displayable): Validator =>
  value =>
    typeof value === 'string' && value.length >= num ? undefined : message || errorOf('minLength', num)
/** Compares with the form's value under `fieldName`; passes while that one is still empty. */
export const checkConfirmPassword =
  (fieldName: string, message?: Displayable): Validator =>
  (value, allValues) => {
    const other = (allValues as Record<string, unknown> | undefined)?.[fieldName]
    return !other || other === value ? undefined : message || errorOf('invalidConfirmPassword')
  }

/** The characters of an e-mail address before the @. */
const mailboxCharacters = "a-z\\d!#$%&'*+/=?^_`{|}~\\u0080-\\uffff-"
/** One of the names between the dots of a domain. */
const domainLabel = '[a-z\\d\\u00a1-\\uffff](?:[a-z\\d\\u00a1-\\uffff-]{0,61}[a-z\\d\\u00a1-\\uffff])?'
const emailPattern = new RegExp(
  `^(?=.{1,64}@)[${mailboxCharacters}]+(?:\\.[${mailboxCharacters}]+)*` +
    `@(?=.{1,254}$)(?:${domainLabel}\\.)+(?!\\d+$)${domainLabel}$`,
  'i',
)
/** A top-level domain has at least two characters, and no digits unless it is an encoded name in another script. */
const emailEnding = /\.[^.\d]{2,}$|\.xn--[a-z\d-]+$/i

/** Keyboards add a space after an address that they suggest. */
export const parseEmail = (typed: string) => typed.trim()
export const validEmail: Validator = value =>
  typeof value === 'string' && emailPattern.test(value) && emailEnding.test(value) ? undefined : errorOf('invalidEmail')

export const validHKID = matches(/^(?:[A-Z]\d{7})?$/, 'invalidHKID')
// Common blocks of Chinese characters. Those beyond U+FFFF are written as surrogate pairs.
export const chineseCharacterOnly = matches(
  /^(?:[\u3400-\u4db5\u4e00-\u9fcc\ufa0e\ufa0f\ufa11\ufa13\ufa14\ufa1f\ufa21\ufa23\ufa24\ufa27-\ufa29]|[\ud840-\ud868][\udc00-\udfff]|\ud869[\udc00-\uded6\udf00-\udfff]|[\ud86a-\ud86c][\udc00-\udfff]|\ud86d[\udc00-\udf34\udf40-\udfff]|\ud86e[\udc00-\udc1d])*$/,
  'chineseOnly',
)
export const englishCharacterOnly = matches(/^[A-Za-z ]*$/, 'englishOnly')
export const onlyNumber = matches(/^\d+(?:,\d+)*$/, 'numberOnly')
export const checkPrice: Validator = value => {
  const text = textOf(value)
  return /^[+-]?(?:\d*\.)?\d+$/.test(text) && parseFloat(text) > 0 ? undefined : errorOf('invalidPrice')
}

/** Runs the validators in order, and returns the first error. */
export const composeValidators =
  (...validators: Validator[]): Validator =>
  (value, allValues) => {
    for (const validate of validators) {
      const error = validate(value, allValues)
      if (error) return error
    }
    return undefined
  }
