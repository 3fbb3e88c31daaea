import type {ReactElement, ReactNode} from 'react'
import {StyleSheet, Text, View} from 'react-native'
import {FormattedMessage} from 'react-intl'
import {ClockSVGIcon, PinSVGIcon} from '@/Component/icons'
import {TruncatedContent} from '@/Component/texts/TruncatedContent'
import {colorTokens, typography} from '@/Component/tokens'
import type {SupplierProfile} from '@/profile'
import {Section} from './Section'

type ServiceMethodSectionProps = Pick<
  SupplierProfile,
  'travelTypes' | 'districtNames' | 'serviceDistrictNames' | 'address' | 'openTime'
>

/** How and where customers are served: in the shop, at their place, online. */
export function ServiceMethodSection(props: ServiceMethodSectionProps) {
  const {travelTypes, districtNames, serviceDistrictNames, address, openTime} = props
  if (!travelTypes) return null
  return (
    <Section title="serviceType">
      <View style={styles.blocks}>
        {travelTypes.includes('TOPROVIDER') && (
          <Block
            title={<FormattedMessage id="dedivevEvuDetail.serviceMethodSection.toProvider" defaultMessage="門市服務" />}
          >
            {!!districtNames?.length && <Tags labels={districtNames} />}
            <ValueRow
              icon={<PinSVGIcon width={16} height={16} color={colorTokens.grey} />}
              text={address?.replace(/[\r\n]/g, '')}
            />
            <ValueRow icon={<ClockSVGIcon width={16} height={16} color={colorTokens.grey} />} text={openTime} />
          </Block>
        )}
        {travelTypes.includes('TOCUSTOMER') && (
          <Block
            title={<FormattedMessage id="dedivevEvuDetail.serviceMethodSection.toCustomer" defaultMessage="上門服務" />}
          >
            <TagRow serviceDistrictNames={serviceDistrictNames} />
          </Block>
        )}
        {travelTypes.includes('REMOTE') && (
          <Block
            title={
              <FormattedMessage
                id="dedivevEvuDetail.serviceMethodSection.provideRemote"
                defaultMessage="視像/遠程服務"
              />
            }
          >
            <Text style={styles.value}>
              <FormattedMessage id="dedivevEvuDetail.serviceMethodSection.provided" defaultMessage="有提供" />
            </Text>
          </Block>
        )}
      </View>
    </Section>
  )
}

export const Block = ({title, children}: {title: ReactNode; children: ReactNode}) => (
  <View style={styles.block}>
    <Text style={typography.BodyRegular}>{title}</Text>
    {children}
  </View>
)

export const Tags = ({labels}: {labels: string[]}) => (
  <View style={styles.tags}>
    {labels.map((label, index) => (
      <View key={index} style={styles.tag}>
        <Text style={typography.SmallLight}>{label}</Text>
      </View>
    ))}
  </View>
)

/** One line of districts, which expands to show them all. */
export function TagRow({
  serviceDistrictNames,
  moreText,
}: Pick<SupplierProfile, 'serviceDistrictNames'> & {moreText?: ReactElement}) {
  if (!serviceDistrictNames?.length) return null
  return (
    <TruncatedContent
      collapsedHeight={32}
      iconButton
      moreText={
        moreText ?? (
          <FormattedMessage
            id="dedivevEvuDetail.serviceMethodSection.showAllDistrict"
            defaultMessage="顯示全部{number}個地區"
            values={{number: serviceDistrictNames.length}}
          />
        )
      }
      truncatedButtonProps={{
        iconPosition: 'left',
        iconColor: colorTokens.black,
        containerStyle: styles.toggle,
        buttonLabelStyle: styles.toggleLabel,
      }}
    >
      <Tags labels={serviceDistrictNames} />
    </TruncatedContent>
  )
}

export const ValueRow = ({icon, text}: {icon: ReactNode; text?: string}) =>
  text ? (
    <View style={styles.row}>
      <View style={styles.icon}>{icon}</View>
      <Text style={styles.value}>{text}</Text>
    </View>
  ) : null

const styles = StyleSheet.create({
  blocks: {rowGap: 16},
  block: {rowGap: 8},
  tags: {flexDirection: 'row', flexWrap: 'wrap', gap: 8},
  tag: {backgroundColor: colorTokens.grey5, borderRadius: 4, paddingHorizontal: 8, paddingVertical: 6},
  toggle: {alignItems: 'flex-start'},
  toggleLabel: {color: colorTokens.black},
  row: {flexDirection: 'row', columnGap: 8},
  icon: {marginTop: 2},
  value: {...typography.SmallLight, flex: 1},
})
