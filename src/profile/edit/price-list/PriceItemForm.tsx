import {useEffect, useState} from 'react'
import {ScrollView, StyleSheet, View} from 'react-native'
import {Form} from 'react-final-form'
import {FormattedMessage} from 'react-intl'
import {noSubscription, useFormField} from '@/Component/fields/formFields'
import {TextareaControl} from '@/Component/fields/TextareaControl'
import {TextInputControl} from '@/Component/fields/TextInputControl'
import {requiredText} from '@/Component/fields/validators'
import {SheetBottom} from '@/Component/layers/SheetBottom'
import {dimensions} from '@/Component/tokens'
import {PriceSection} from '@/leads'
import {PriceDraft} from '../../components/ProfileDraft'
import {SubmitButton} from '../../components/SubmitButton'
import {AnimatedKeyboardCollapseWrapper} from '../../form'
import type {ProfileId, SupplierItem} from '../../requests'
import {hasWholeCents, valuesOfItem} from './priceItem'
import type {PriceItemValues} from './priceItem'
import {useSavePriceItem} from './useSavePriceItem'

interface PriceItemFormProps {
  visible: boolean
  profileId?: ProfileId
  /** Undefined for a new one. */
  item?: SupplierItem
  onClose: () => void
}

const invalidPrice = <FormattedMessage id="quoteForm.validPriceError" defaultMessage="請輸入正確金額" />
const checkCents = ({price}: PriceItemValues) => (hasWholeCents(price) ? {} : {price: invalidPrice})

/** Edits a price item. The sheet stays open until the item has been saved. */
export function PriceItemForm(props: PriceItemFormProps) {
  const {visible, profileId, item} = props
  const {save, close, isSaving, errorBox} = useSavePriceItem(props)
  useEffect(() => PriceSection.preload(), [])
  return (
    <SheetBottom
      visible={visible}
      hasTextInput
      showLoading={isSaving}
      onClosedPress={close}
      onBackdropPress={close}
      errorBox={errorBox}
      label={<FormattedMessage id="editProfile.priceList.header" defaultMessage="服務收費" />}
    >
      <ItemFields isOpen={visible} profileId={profileId} item={item} onSubmit={save} />
    </SheetBottom>
  )
}

interface ItemFieldsProps {
  profileId?: ProfileId
  item?: SupplierItem
  onSubmit: (values: PriceItemValues) => void
  isOpen: boolean
}

/** Mounted from the opening of the sheet until it has closed, so each opening starts with the item's saved values. */
function ItemFields({profileId, item, onSubmit, isOpen}: ItemFieldsProps) {
  const [initialValues] = useState(() => valuesOfItem(item))
  return (
    <Form<PriceItemValues>
      initialValues={initialValues}
      validate={checkCents}
      onSubmit={onSubmit}
      subscription={noSubscription}
    >
      {() => (
        <>
          <ScrollView style={styles.scroll} contentContainerStyle={styles.fields} keyboardShouldPersistTaps="handled">
            <SubjectField />
            <PriceSection
              label={<FormattedMessage id="editProfile.priceList.price" defaultMessage="價格" />}
              allowOptions={offered}
              optionLabel={optionLabel}
            />
            <DescriptionField />
          </ScrollView>
          <AnimatedKeyboardCollapseWrapper>
            <View style={styles.footer}>
              <SubmitButton label={<FormattedMessage id="editProfile.priceList.save" defaultMessage="儲存" />} />
            </View>
          </AnimatedKeyboardCollapseWrapper>
          {profileId !== undefined && <PriceDraft id={profileId} item={item} isOpen={isOpen} />}
        </>
      )}
    </Form>
  )
}

const offered = ['FIXED', 'NMI'] as const
const optionLabel = {FIXED: <FormattedMessage id="editProfile.priceList.fixedPrice" defaultMessage="固定價格" />}

const subjectProps = {maxLength: 35}
function SubjectField() {
  return (
    <TextInputControl
      {...useFormField('subject', {validate: requiredText})}
      inputProps={subjectProps}
      showTextLength
      label={<FormattedMessage id="editProfile.priceList.priceItemTitle" defaultMessage="項目名稱" />}
    />
  )
}

const descriptionProps = {maxLength: 1000}
function DescriptionField() {
  return (
    <TextareaControl
      {...useFormField('description', {validate: requiredText})}
      inputProps={descriptionProps}
      label={<FormattedMessage id="editProfile.priceList.priceItemDescription" defaultMessage="描述" />}
      assistiveText={
        <FormattedMessage id="editProfile.priceList.supportEmoji" defaultMessage="*必須填寫，支援表情符號" />
      }
    />
  )
}

const styles = StyleSheet.create({
  scroll: {flexShrink: 1},
  fields: {padding: 16, rowGap: 16},
  footer: {paddingHorizontal: 16, paddingBottom: dimensions.safeAreaBottom || 16},
})
