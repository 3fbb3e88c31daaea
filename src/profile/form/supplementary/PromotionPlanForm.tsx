import {ScrollView, StyleSheet, Text, View} from 'react-native'
import {useField, useForm} from 'react-final-form'
import {FormattedMessage} from 'react-intl'
import {Button} from '@/Component/buttons/Button'
import {useFormField} from '@/Component/fields/formFields'
import type {FieldBinding} from '@/Component/fields/binding'
import {TextareaControl} from '@/Component/fields/TextareaControl'
import {TextInputControl} from '@/Component/fields/TextInputControl'
import {checkPrice, composeValidators, required, requiredText} from '@/Component/fields/validators'
import {colorTokens, dimensions, typography} from '@/Component/tokens'
import type {ProfileFormValues} from '../../formValues'
import type {PromotionPlanEntry} from '../../requests'
import {AnimatedKeyboardCollapseWrapper} from '../bars/AnimatedKeyboardCollapseWrapper'

export const MAX_PLANS = 3

interface PromotionPlanFormProps {
  /** The profile's plans. */
  input: FieldBinding<PromotionPlanEntry[]>['input']
  /** Index of the plan that is being edited; undefined for a new one. */
  editIndex?: number
  /** The surrounding form saves each plan at once. */
  edit?: boolean
  /** Closes the sheet. */
  onSave: () => void
}

/** Edits one plan, in the field `promotionPlanForm.form` of the surrounding form. */
export function PromotionPlanForm({input, editIndex, edit = false, onSave}: PromotionPlanFormProps) {
  const form = useForm<ProfileFormValues>()
  const save = () => {
    if (edit) {
      void form.submit()
      onSave()
      return
    }
    const plans = [...(input.value || [])]
    if (editIndex === undefined && plans.length >= MAX_PLANS) return
    plans[editIndex ?? plans.length] = form.getState().values.promotionPlanForm?.form as PromotionPlanEntry
    input.onChange?.(plans)
    onSave()
  }
  return (
    <>
      <ScrollView style={styles.scroll} contentContainerStyle={styles.fields} keyboardShouldPersistTaps="handled">
        <NameField />
        <DetailField />
        <PriceField />
      </ScrollView>
      <AnimatedKeyboardCollapseWrapper>
        <View style={styles.footer}>
          <SaveButton onPress={save} />
        </View>
      </AnimatedKeyboardCollapseWrapper>
    </>
  )
}

const names = {
  name: 'promotionPlanForm.form.name',
  detail: 'promotionPlanForm.form.detail',
  price: 'promotionPlanForm.form.price',
}
const validatePrice = composeValidators(required, checkPrice)

const nameProps = {maxLength: 15}
function NameField() {
  const {input, meta} = useFormField(names.name, {validate: requiredText})
  return (
    <TextInputControl
      input={input}
      meta={meta}
      inputProps={nameProps}
      showTextLength
      label={
        <FormattedMessage id="profile.supplementaryInfo.promotionPlanSection.planName" defaultMessage="方案名稱" />
      }
    />
  )
}

const detailProps = {maxLength: 40}
function DetailField() {
  const {input, meta} = useFormField(names.detail, {validate: requiredText})
  return (
    <TextareaControl
      input={input}
      meta={meta}
      inputProps={detailProps}
      label={
        <FormattedMessage id="profile.supplementaryInfo.promotionPlanSection.planContent" defaultMessage="方案詳情" />
      }
    />
  )
}

const priceProps = {keyboardType: 'number-pad'} as const
function PriceField() {
  const {input, meta} = useFormField(names.price, {validate: validatePrice})
  return (
    <TextInputControl
      input={input}
      meta={meta}
      inputProps={priceProps}
      prefixComponent={<Text style={styles.dollar}>$</Text>}
      label={<FormattedMessage id="profile.supplementaryInfo.promotionPlanSection.price" defaultMessage="金額" />}
    />
  )
}

const validity = {subscription: {valid: true}}

function SaveButton({onPress}: {onPress: () => void}) {
  const isNameValid = useField(names.name, validity).meta.valid
  const isDetailValid = useField(names.detail, validity).meta.valid
  const isPriceValid = useField(names.price, validity).meta.valid
  return (
    <Button
      color="appColor"
      disabled={!(isNameValid && isDetailValid && isPriceValid)}
      onPress={onPress}
      label={<FormattedMessage id="viewComponent.profile.save" defaultMessage="儲存" />}
    />
  )
}

const styles = StyleSheet.create({
  scroll: {flexShrink: 1},
  fields: {padding: 16, rowGap: 16},
  dollar: {...typography.BodyLight, color: colorTokens.grey},
  footer: {paddingHorizontal: 16, paddingBottom: dimensions.safeAreaBottom || 16},
})
