import {useRef} from 'react'
import {Form} from 'react-final-form'
import type {FormApi} from 'final-form'
import {noSubscription} from '@/Component/fields/formFields'
import {updateProfile, useAppDispatch, useAppSelector} from '@/core'
import {keyboard} from '@/platform/keyboard'
import {PromotionPlanSection} from '../form'
import type {ProfileFormValues} from '../formValues'
import type {PlanChange} from '../listChange'
import type {PromotionPlanEntry} from '../requests'
import {selectFormStart, selectInitialValues, selectProfileId} from '../selectors'

/** The profile's special offers. Each change is saved at once. */
export function PromotionPlan() {
  const dispatch = useAppDispatch()
  const id = useAppSelector(selectProfileId)
  const formStart = useAppSelector(selectFormStart)
  const saved = useAppSelector(selectInitialValues).promotionPlanForm?.values
  const tried = useRef<PromotionPlanEntry[]>([])
  const save = (promotionPlan: PromotionPlanEntry[], onSaved?: () => void) => {
    keyboard.dismiss()
    const planChange: PlanChange = {former: saved ?? [], next: promotionPlan, tried: tried.current}
    tried.current = [...tried.current, ...promotionPlan]
    dispatch(
      updateProfile(
        {id, fields: ['promotionPlan'], promotionPlan},
        {
          planChange,
          onSuccessCallback() {
            tried.current = []
            onSaved?.()
          },
        },
      ),
    )
  }

  const saveOne = ({promotionPlanForm}: ProfileFormValues, form: FormApi<ProfileFormValues>) => {
    const {type, editIndex, name = '', detail = '', price = ''} = promotionPlanForm?.form ?? {}
    const plans = [...(saved ?? [])]
    const isExisting = type === 'edit' && editIndex !== undefined && plans[editIndex] !== undefined
    const index = isExisting ? editIndex : plans.length
    plans[index] = {...plans[index], name, detail, price}
    save(plans, () => form.change('promotionPlanForm', form.getState().initialValues?.promotionPlanForm))
  }
  // `keepDirtyOnReinitialize`: a plan that failed to save stays in the form when something else is saved.
  return (
    <Form<ProfileFormValues>
      initialValues={formStart}
      keepDirtyOnReinitialize
      onSubmit={saveOne}
      subscription={noSubscription}
    >
      {() => <PromotionPlanSection edit onDelete={save} />}
    </Form>
  )
}
