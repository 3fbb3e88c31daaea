import {StyleSheet, Text, View} from 'react-native'
import {FormattedMessage} from 'react-intl'
import {CheckCircleSVGIcon, ClockSVGIcon, PinSVGIcon} from '@/Component/icons'
import {appColors, colorTokens, typography} from '@/Component/tokens'
import {Block, TagRow, Tags, ValueRow} from '@/pro-page/sections'
import {RenderSection} from '../form/supplementary/RenderSection'
import {EditButton} from '../components/EditButton'
import {openSection} from './sections'
import {useOpenProfile} from './useOpenProfile'

const header = <FormattedMessage id="editProfile.serviceMethod.header" defaultMessage="服務方式" />

/** How and where customers are served: at the pro's premises, at their own place, or online. */
export function ServiceMethod() {
  const {id, travelTypes, districtNames, address, openTime, serviceDistrictNames} = useOpenProfile(
    'id',
    'travelTypes',
    'districtNames',
    'address',
    'openTime',
    'serviceDistrictNames',
  )
  const offers = travelTypes ?? []
  return (
    <RenderSection header={header} action={<EditButton name={header} onPress={() => openSection(id, 'travel-type')} />}>
      <View style={styles.blocks}>
        {offers.includes('TOPROVIDER') && (
          <Block title={<FormattedMessage id="editProfile.serviceMethod.toProvider" defaultMessage="門市服務" />}>
            {!!districtNames?.length && <Tags labels={districtNames} />}
            <ValueRow
              icon={<PinSVGIcon width={16} height={16} color={colorTokens.grey} />}
              text={address?.replace(/[\r\n]/g, '')}
            />
            <ValueRow icon={<ClockSVGIcon width={16} height={16} color={colorTokens.grey} />} text={openTime} />
          </Block>
        )}
        {offers.includes('TOCUSTOMER') && !!serviceDistrictNames?.length && (
          <Block title={<FormattedMessage id="editProfile.serviceMethod.toCustomer" defaultMessage="上門服務" />}>
            <TagRow
              serviceDistrictNames={serviceDistrictNames}
              moreText={
                <FormattedMessage
                  id="editProfile.serviceMethod.showAllDistricts"
                  defaultMessage="顯示全部{total}個地區"
                  values={{total: serviceDistrictNames.length}}
                />
              }
            />
          </Block>
        )}
        {offers.includes('REMOTE') && (
          <View style={styles.remote}>
            <Text style={typography.BodyRegular}>
              <FormattedMessage id="editProfile.serviceMethod.provideRemote" defaultMessage="遙距服務" />
            </Text>
            <CheckCircleSVGIcon width={16} height={16} color={appColors.main} />
          </View>
        )}
      </View>
    </RenderSection>
  )
}

const styles = StyleSheet.create({
  blocks: {rowGap: 16, marginTop: 4},
  remote: {flexDirection: 'row', alignItems: 'center', columnGap: 8},
})
