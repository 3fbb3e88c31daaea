import {useRef, useState} from 'react'
import {StyleSheet, Text, View} from 'react-native'
import {useField, useForm} from 'react-final-form'
import {FormattedMessage} from 'react-intl'
import {useFormField} from '@/Component/fields/formFields'
import {InfoSVGIcon} from '@/Component/icons'
import {DialogWrapper} from '@/Component/layers/DialogWrapper'
import {SheetBottom} from '@/Component/layers/SheetBottom'
import {typography} from '@/Component/tokens'
import {keyboard} from '@/platform/keyboard'
import {AddButton} from '../../components/AddButton'
import {ItemCard} from '../../components/ItemCard'
import {useUnsavedText} from '../../components/unsavedText'
import type {ProfileFormValues} from '../../formValues'
import type {PromotionPlanEntry} from '../../requests'
import {MAX_PLANS, PromotionPlanForm} from './PromotionPlanForm'
import {RenderSection} from './RenderSection'

interface PromotionPlanSectionProps {
  /** For a screen that saves every change at once. It gets edits by the form's submit, and deletions by `onDelete`. */
  edit?: boolean
  onDelete?: (plans: PromotionPlanEntry[]) => void
}

const noSubscription = {subscription: {}}
const PLAN_FIELDS = ['name', 'detail', 'price'] as const
const header = <FormattedMessage id="profile.supplementaryInfo.promotionPlanSection.header" defaultMessage="優惠方案" />

/** The profile's special offers. */
export function PromotionPlanSection({edit = false, onDelete}: PromotionPlanSectionProps) {
  const form = useForm()
  const {input} = useFormField<PromotionPlanEntry[]>('promotionPlanForm.values')
  const plans = input.value || []
  const [isOpen, setIsOpen] = useState(false)
  const [editIndex, setEditIndex] = useState<number>()
  const [isAsking, setIsAsking] = useState(false)
  const [deleteIndex, setDeleteIndex] = useState<number>()

  // Registers the field: with `keepDirtyOnReinitialize`, a form keeps the typed values of registered fields only.
  useField('promotionPlanForm.form', noSubscription)
  const typedPlan = () => (form.getState().values as ProfileFormValues).promotionPlanForm?.form
  /** An empty plan if there is none at this index. */
  const planAt = (index?: number): Partial<PromotionPlanEntry> => (index !== undefined && plans[index]) || {}
  /**
   * The plan whose edit was submitted last, as it was before. If saving the edit failed, opening the same plan again
   * restores what was typed, even if the plan has moved in the list.
   */
  const submittedPlan = useRef<string>(undefined)

  const open = (index?: number) => {
    keyboard.dismiss()
    const existing = planAt(index)
    const plan = (submittedPlan.current === JSON.stringify(existing) && typedPlan()) || existing
    form.change(
      'promotionPlanForm.form',
      edit ? {...plan, type: index === undefined ? 'create' : 'edit', editIndex: index} : plan,
    )
    setEditIndex(index)
    setIsOpen(true)
  }
  const close = (isSubmitted: boolean) => {
    submittedPlan.current = edit && isSubmitted ? JSON.stringify(planAt(editIndex)) : undefined
    setIsOpen(false)
  }
  const cancel = () => close(false)
  useUnsavedText(() => {
    const typed = typedPlan()
    const existing = planAt(editIndex)
    return (
      (isOpen || submittedPlan.current !== undefined) &&
      !!typed &&
      PLAN_FIELDS.some(name => String(typed[name] ?? '') !== String(existing[name] ?? ''))
    )
  })
  const askToDelete = (index: number) => {
    setDeleteIndex(index)
    setIsAsking(true)
  }
  const remove = () => {
    const remaining = plans.filter((_, index) => index !== deleteIndex)
    setIsAsking(false)
    if (edit) onDelete?.(remaining)
    else input.onChange(remaining)
  }
  return (
    <RenderSection
      header={header}
      description={
        <FormattedMessage
          id="profile.supplementaryInfo.promotionPlanSection.description"
          defaultMessage="優惠方案是您向客戶提供的特別折扣或優惠條件，能夠更好地凸顯您所提供的服務價值"
        />
      }
    >
      <View style={styles.plans}>
        {plans.map(({name, detail, price}, index) => (
          <ItemCard
            key={index}
            name={name}
            detail={detail}
            onEdit={() => open(index)}
            onDelete={() => askToDelete(index)}
          >
            <Text style={typography.BodyRegular}>${price}</Text>
          </ItemCard>
        ))}
        {plans.length < MAX_PLANS && (
          <AddButton
            onPress={() => open()}
            label={
              <FormattedMessage id="profile.supplementaryInfo.promotionPlanSection.add" defaultMessage="新增方案" />
            }
          />
        )}
      </View>
      <SheetBottom visible={isOpen} hasTextInput label={header} onClosedPress={cancel} onBackdropPress={cancel}>
        <PromotionPlanForm input={input} editIndex={editIndex} edit={edit} onSave={() => close(true)} />
      </SheetBottom>
      <DialogWrapper
        visible={isAsking}
        middleIcon={<InfoSVGIcon />}
        alignCenter
        onRequestClose={() => setIsAsking(false)}
        message={
          <FormattedMessage
            id="profile.supplementaryInfo.promotionPlanSection.deleteConfrimMessage"
            defaultMessage="是否確定刪除"
          />
        }
        actions={[
          {label: 'cancel', color: 'grey', onPress: () => setIsAsking(false)},
          {label: <FormattedMessage id="viewComponent.profile.confirm" defaultMessage="確定" />, onPress: remove},
        ]}
      />
    </RenderSection>
  )
}

const styles = StyleSheet.create({plans: {marginTop: 8, rowGap: 8}})
