import {StyleSheet, View} from 'react-native'
import {FormattedMessage} from 'react-intl'
import {useFormField} from '@/Component/fields/formFields'
import {SwitchControl} from '@/Component/fields/SwitchControl'
import {DistrictSelect} from '../districts/DistrictSelect'
import {RenderSection} from './RenderSection'

const header = (
  <FormattedMessage id="profile.supplementaryInfo.toConsumerSection.header" defaultMessage="上門服務地區" />
)

/** The districts where the pro visits customers, and whether the service is also offered online. */
export function ToConsumerSection({edit = false}: {edit?: boolean}) {
  const {input, meta} = useFormField<boolean>('remote')
  return (
    <RenderSection edit={edit} header={header}>
      <View style={styles.content}>
        <DistrictSelect fieldName="serviceDistricts" selectMethod="multiple" label={header} />
        <SwitchControl
          input={input}
          meta={meta}
          label={
            <FormattedMessage id="profile.supplementaryInfo.toConsumerSection.remoteSevice" defaultMessage="遙距服務" />
          }
        />
      </View>
    </RenderSection>
  )
}

const styles = StyleSheet.create({content: {marginTop: 4, rowGap: 8}})
