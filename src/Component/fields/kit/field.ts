import type {Displayable} from '../../displayable'

/** What the form library hands a control for one field. */
export interface FieldInput<Value, Change = Value> {
  value?: Value | null
  onChange?: (value: Change) => void
  onFocus?: () => void
  onBlur?: () => void
}
export interface FieldMeta {
  touched?: boolean
  error?: Displayable
  submitError?: Displayable
}

/** A field keeps quiet until the person has been in it. */
export const shownError = (meta?: FieldMeta): Displayable | undefined =>
  meta?.touched ? meta.error || meta.submitError || undefined : undefined
