import {useState} from 'react'
import {ScrollView, StyleSheet, View} from 'react-native'
import {Form, useForm, useFormState} from 'react-final-form'
import {FormattedMessage, useIntl} from 'react-intl'
import {FooterButtonWrapper} from '@/Component/bars/FooterButtonWrapper'
import {RippleButton} from '@/Component/buttons/RippleButton'
import {noSubscription, useFormField} from '@/Component/fields/formFields'
import {TextInput} from '@/Component/fields/legacy/TextInput'
import {requiredText} from '@/Component/fields/validators'
import {DeleteSVGIcon} from '@/Component/icons'
import {ConfirmBoxModal} from '@/Component/layers/ConfirmBoxModal'
import {LegacySheetBottom} from '@/Component/layers/LegacySheetBottom'
import {deletePriceItem, useAppDispatch} from '@/core'
import {PricePickerSection} from '@/leads'
import {PriceDraft} from '../../components/ProfileDraft'
import type {ProfileId, SupplierItem} from '../../requests'
import {valuesOfItem} from '../price-list/priceItem'
import type {PriceItemValues} from '../price-list/priceItem'
import {useSavePriceItem} from '../price-list/useSavePriceItem'

interface PriceItemSheetProps {
  visible: boolean
  profileId?: ProfileId
  /** Undefined for a new one. */
  item?: SupplierItem
  onClose: () => void
}

/** Edits a price item, in the style of the older screens. */
export function PriceItemSheet(props: PriceItemSheetProps) {
  const {visible, profileId, item} = props
  const {save, close, errorBox} = useSavePriceItem(props)
  return (
    <LegacySheetBottom
      visible={visible}
      hasTextInput
      showDivider
      onClosedPress={close}
      onBackdropPress={close}
      errorBox={errorBox}
      label={
        item ? (
          <FormattedMessage
            id="editProfile.profileEditPriceListScreen.editPriceItemHeader"
            defaultMessage="編輯收費項目"
          />
        ) : (
          <FormattedMessage
            id="editProfile.profileEditPriceListScreen.createPriceItemHeader"
            defaultMessage="新增收費項目"
          />
        )
      }
    >
      <ItemForm isOpen={visible} profileId={profileId} item={item} onSubmit={save} />
    </LegacySheetBottom>
  )
}

interface ItemFormProps {
  profileId?: ProfileId
  item?: SupplierItem
  onSubmit: (values: PriceItemValues) => void
  isOpen: boolean
}

/** Mounted from the opening of the sheet until it has closed, so each opening starts with the item's saved values. */
function ItemForm({profileId, item, onSubmit, isOpen}: ItemFormProps) {
  const {formatMessage} = useIntl()
  const [initialValues] = useState(() => valuesOfItem(item))
  return (
    <Form<PriceItemValues> initialValues={initialValues} onSubmit={onSubmit} subscription={noSubscription}>
      {() => (
        <>
          <ScrollView style={styles.scroll} contentContainerStyle={styles.fields} keyboardShouldPersistTaps="handled">
            <SubjectField />
            <PricePickerSection
              allowOptions={offered}
              label={formatMessage({id: 'editProfile.profileEditPriceListScreen.price', defaultMessage: '價格'})}
              optionLabel={{
                FIXED: formatMessage({id: 'editProfile.profileEditPriceListScreen.fixedPrice', defaultMessage: '價格'}),
              }}
            />
            <DescriptionField />
            {item && <DeleteButton id={item.id} />}
          </ScrollView>
          <FooterButtonWrapper>
            <SaveButton />
          </FooterButtonWrapper>
          {profileId !== undefined && <PriceDraft id={profileId} item={item} isOpen={isOpen} />}
        </>
      )}
    </Form>
  )
}

const offered = ['FIXED', 'NMI'] as const

const SubjectField = () => (
  <TextInput
    {...useFormField('subject', {validate: requiredText})}
    lengthLimit={35}
    label={<FormattedMessage id="editProfile.profileEditPriceListScreen.priceItemTitle" defaultMessage="項目名稱" />}
  />
)

const descriptionProps = {multiline: true}
const DescriptionField = () => (
  <TextInput
    {...useFormField('description', {validate: requiredText})}
    lengthLimit={1000}
    textInputProps={descriptionProps}
    customTextareaHeight={150}
    label={
      <FormattedMessage id="editProfile.profileEditPriceListScreen.priceItemDescription" defaultMessage="項目描述" />
    }
    assistiveText={
      <FormattedMessage
        id="editProfile.profileEditPriceListScreen.supportEmoji"
        defaultMessage="*必須填寫，支援表情符號"
      />
    }
  />
)

function DeleteButton({id}: {id: ProfileId}) {
  const dispatch = useAppDispatch()
  const [isAsking, setIsAsking] = useState(false)
  const remove = () => {
    setIsAsking(false)
    dispatch(deletePriceItem(id))
  }
  return (
    <View style={styles.delete}>
      <RippleButton
        outline
        iconSource={<DeleteSVGIcon />}
        onPress={() => setIsAsking(true)}
        label={
          <FormattedMessage id="editProfile.profileEditPriceListScreen.deleteItemBtn" defaultMessage="刪除此收費項目" />
        }
      />
      <ConfirmBoxModal
        isVisible={isAsking}
        showCancelButton
        onCancelPress={() => setIsAsking(false)}
        onConfirmPress={remove}
        confirmText={<FormattedMessage id="editProfile.profileEditPriceListScreen.confirm" defaultMessage="確定" />}
        message={
          <FormattedMessage
            id="editProfile.profileEditPriceListScreen.deleteConfirmMsg"
            defaultMessage="是否確定刪除此收費項目？"
          />
        }
      />
    </View>
  )
}

function SaveButton() {
  const form = useForm()
  const {hasValidationErrors = false} = useFormState({subscription: {hasValidationErrors: true}})
  return (
    <RippleButton
      disabled={hasValidationErrors}
      onPress={() => void form.submit()}
      label={<FormattedMessage id="editProfile.profileEditPriceListScreen.save" defaultMessage="儲存" />}
    />
  )
}

const styles = StyleSheet.create({
  scroll: {flexShrink: 1},
  fields: {padding: 16, rowGap: 8},
  delete: {marginTop: 16},
})
