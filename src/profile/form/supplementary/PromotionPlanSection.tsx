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
import {useOpenText} from '../../components/openTexts'
import type {ProfileFormValues} from '../../formValues'
import type {PromotionPlanEntry} from '../../requests'
import {MOST_PLANS, PromotionPlanForm} from './PromotionPlanForm'
import {RenderSection} from './RenderSection'

interface PromotionPlanSectionProps {
  /** The host saves every change at once: it is handed the changed plan on submit, and the shortened list here. */
  edit?: boolean
  onDelete?: (plans: PromotionPlanEntry[]) => void
}

const nothing = {subscription: {}}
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

  // For a host whose form keeps what was typed while something else is saved.
  useField('promotionPlanForm.form', nothing)
  const typedPlan = () => (form.getState().values as ProfileFormValues).promotionPlanForm?.form
  const planAt = (index?: number): Partial<PromotionPlanEntry> => (index !== undefined && plans[index]) || {}
  /** What could not be saved waits for the next opening of its plan, wherever that stands by then; what was closed does not. */
  const waitingFor = useRef<string>(undefined)

  const open = (index?: number) => {
    keyboard.dismiss()
    const known = planAt(index)
    const plan = (waitingFor.current === JSON.stringify(known) && typedPlan()) || known
    form.change(
      'promotionPlanForm.form',
      edit ? {...plan, type: index === undefined ? 'create' : 'edit', editIndex: index} : plan,
    )
    setEditIndex(index)
    setIsOpen(true)
  }
  const close = (hasSaved: boolean) => {
    waitingFor.current = edit && hasSaved ? JSON.stringify(planAt(editIndex)) : undefined
    setIsOpen(false)
  }
  const giveUp = () => close(false)
  useOpenText(() => {
    const typed = typedPlan()
    const known = planAt(editIndex)
    return (
      (isOpen || waitingFor.current !== undefined) &&
      !!typed &&
      PLAN_FIELDS.some(name => String(typed[name] ?? '') !== String(known[name] ?? ''))
    )
  })
  const ask = (index: number) => {
    setDeleteIndex(index)
    setIsAsking(true)
  }
  const remove = () => {
    const left = plans.filter((_, index) => index !== deleteIndex)
    setIsAsking(false)
    if (edit) onDelete?.(left)
    else input.onChange(left)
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
          <ItemCard key={index} name={name} detail={detail} onEdit={() => open(index)} onDelete={() => ask(index)}>
            <Text style={typography.BodyRegular}>${price}</Text>
          </ItemCard>
        ))}
        {plans.length < MOST_PLANS && (
          <AddButton
            onPress={() => open()}
            label={
              <FormattedMessage id="profile.supplementaryInfo.promotionPlanSection.add" defaultMessage="新增方案" />
            }
          />
        )}
      </View>
      <SheetBottom visible={isOpen} hasTextInput label={header} onClosedPress={giveUp} onBackdropPress={giveUp}>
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
