import {useState} from 'react'
import {StyleSheet, Text, View} from 'react-native'
import {useForm} from 'react-final-form'
import {FormattedMessage} from 'react-intl'
import {Touchable} from '@/Component/buttons/Touchable'
import {useFormField} from '@/Component/fields/formFields'
import {InfoSVGIcon} from '@/Component/icons'
import {DialogWrapper} from '@/Component/layers/DialogWrapper'
import {SheetBottom} from '@/Component/layers/SheetBottom'
import {colorTokens, typography} from '@/Component/tokens'
import {keyboard} from '@/platform/keyboard'
import type {PromotionPlanEntry} from '../../requests'
import {PlanItem} from './PlanItem'
import {MOST_PLANS, PromotionPlanForm} from './PromotionPlanForm'
import {RenderSection} from './RenderSection'

interface PromotionPlanSectionProps {
  /** The host saves every change at once: it is handed the changed plan on submit, and the shortened list here. */
  edit?: boolean
  onDelete?: (plans: PromotionPlanEntry[]) => void
}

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

  const open = (index?: number) => {
    keyboard.dismiss()
    const plan = index === undefined ? {} : plans[index]
    form.change('promotionPlanForm.form', edit ? {...plan, type: index === undefined ? 'create' : 'edit', editIndex: index} : plan)
    setEditIndex(index)
    setIsOpen(true)
  }
  const close = () => setIsOpen(false)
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
    <RenderSection header={header}
      description={(
        <FormattedMessage id="profile.supplementaryInfo.promotionPlanSection.description"
          defaultMessage="優惠方案是您向客戶提供的特別折扣或優惠條件，能夠更好地凸顯您所提供的服務價值" />
      )}>
      <View style={styles.plans}>
        {plans.map((plan, index) => <PlanItem key={index} index={index} {...plan} onEditPress={open} onDeletePress={ask} />)}
        {plans.length < MOST_PLANS && (
          <Touchable onPress={() => open()} style={styles.add}>
            <Text style={typography.BodyRegular}>
              <FormattedMessage id="profile.supplementaryInfo.promotionPlanSection.add" defaultMessage="新增方案" />
            </Text>
          </Touchable>
        )}
      </View>
      <SheetBottom visible={isOpen} hasTextInput label={header} onClosedPress={close} onBackdropPress={close}>
        <PromotionPlanForm input={input} editIndex={editIndex} edit={edit} onSave={close} />
      </SheetBottom>
      <DialogWrapper visible={isAsking} middleIcon={<InfoSVGIcon />} alignCenter onRequestClose={() => setIsAsking(false)}
        message={(
          <FormattedMessage id="profile.supplementaryInfo.promotionPlanSection.deleteConfrimMessage" defaultMessage="是否確定刪除" />
        )}
        actions={[
          {label: 'cancel', color: 'grey', onPress: () => setIsAsking(false)},
          {label: <FormattedMessage id="viewComponent.profile.confirm" defaultMessage="確定" />, onPress: remove},
        ]} />
    </RenderSection>
  )
}

const styles = StyleSheet.create({
  plans: {marginTop: 8, rowGap: 8},
  add: {
    height: 46, paddingHorizontal: 16, alignItems: 'center', justifyContent: 'center',
    borderWidth: 1, borderStyle: 'dashed', borderColor: colorTokens.black, borderRadius: 25,
  },
})
