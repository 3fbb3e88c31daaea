import {StyleSheet, View} from 'react-native'
import {FormattedMessage} from 'react-intl'
import {useFormField} from '@/Component/fields/formFields'
import {shownError} from '@/Component/fields/binding'
import {FieldNotes} from '@/Component/fields/Textarea'
import {TextInputControl} from '@/Component/fields/TextInputControl'
import {DistrictSelect} from '../districts/DistrictSelect'
import {districtRequired} from './validators'

const addressProps = {
  placeholder: <FormattedMessage id="profile.basicInfo.storeAddressPlaceholder" defaultMessage="請填寫詳細地址" />,
}

/** The pro's premises: one district, and the address as free text. */
export function ToStoreSection() {
  const district = useFormField('districts', {validate: districtRequired})
  const {input, meta} = useFormField('address')
  return (
    <View style={styles.column}>
      <DistrictSelect
        fieldName="districts"
        selectMethod="single"
        label={<FormattedMessage id="profile.basicInfo.storeAddress" defaultMessage="門市地址" />}
      />
      <FieldNotes error={shownError(district.meta)} />
      <TextInputControl input={input} meta={meta} inputProps={addressProps} />
    </View>
  )
}

const styles = StyleSheet.create({column: {rowGap: 4}})
