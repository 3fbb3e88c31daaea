import {Children, memo} from 'react'
import type {ReactNode} from 'react'
import {StyleSheet, Text, View} from 'react-native'
import {FormattedMessage} from 'react-intl'
import {BadgeSVGIcon, GavelSVGIcon, TimerSVGIcon} from '@/Component/icons'
import type {Icon} from '@/Component/icons'
import {UserAvatar} from '@/Component/pictures/UserAvatar'
import {formatNumber} from '@/Component/texts/format'
import {colorTokens, typography} from '@/Component/tokens'
import type {SupplierProfile} from '@/profile'
import {Rating} from '../reviews/Rating'
import {LicenseButton} from './LicenseButton'
import {replyHours} from './replyHours'

interface InfoSectionProps {
  data: SupplierProfile
  isHomeCare: boolean
}

/** The pro's logo and name, with experience, reply time, rating and licences. */
export const InfoSection = memo(function InfoSection({data, isHomeCare}: InfoSectionProps) {
  const {businessYears = 0, profileLicenses, rate = 0} = data
  const hireTimes = data.totalHiredTimes || data.hiredTimes || 0
  const hours = replyHours(data.averageReplyHours)
  return (
    <View style={styles.header}>
      <UserAvatar src={data.logoUrl} size={72} />
      <View style={styles.texts}>
        <Text role="heading" style={typography.BodyTitle}>
          {data.profileName || data.name}
        </Text>
        <DottedRow>
          {!isHomeCare && businessYears > 0 && (
            <Fact icon={BadgeSVGIcon}>
              <FormattedMessage
                id="dedivevEvuDetail.infoSection.proExperience"
                defaultMessage="{year}年經驗"
                values={{year: businessYears}}
              />
            </Fact>
          )}
          {hireTimes > 0 && <HireTimeLabel hireTimes={hireTimes} isHomeCare={isHomeCare} />}
          {hours > 0 && (
            <Fact icon={TimerSVGIcon}>
              {hours < 24 ? (
                <FormattedMessage
                  id="dedivevEvuDetail.infoSection.replyHour"
                  defaultMessage="{replyHour}小時內回覆"
                  values={{replyHour: hours}}
                />
              ) : (
                <FormattedMessage id="dedivevEvuDetail.infoSection.over24ReplyHour" defaultMessage="超過24小時回覆" />
              )}
            </Fact>
          )}
        </DottedRow>
        <View style={styles.row}>
          {rate > 0 && (
            <View style={styles.rating}>
              <Rating
                rating={rate}
                reviewTimes={data.totalReviews || data.reviewTimes}
                starIconSize={12}
                iconColor={colorTokens.white}
                iconStyle={styles.star}
                ratingTextStyle={styles.ratingText}
                textStyle={styles.ratingText}
              />
            </View>
          )}
          {!!profileLicenses?.length && <LicenseButton profileLicenses={profileLicenses} />}
        </View>
      </View>
    </View>
  )
})

/** Separates its children with dots. Each line begins with a dot as well, which is clipped at the edge. */
const DottedRow = ({children}: {children: ReactNode}) => (
  <View style={styles.edge}>
    <View style={[styles.row, styles.dotted]}>
      {Children.toArray(children).map((child, index) => (
        <View key={index} style={styles.fact}>
          <View style={styles.dot} />
          {child}
        </View>
      ))}
    </View>
  </View>
)

const Fact = ({icon: FactIcon, children}: {icon?: Icon; children: ReactNode}) => (
  <View style={styles.fact}>
    {FactIcon && <FactIcon width={16} height={16} color={colorTokens.vakoRed30} />}
    <Text style={typography.SmallLight}>{children}</Text>
  </View>
)

function HireTimeLabel({hireTimes, isHomeCare}: {hireTimes: number; isHomeCare: boolean}) {
  const count = hireTimes > 999 ? '999+' : formatNumber(hireTimes)
  return isHomeCare ? (
    <Fact>
      <FormattedMessage
        id="dedivevEvuDetail.infoSection.numbeOfCareExperience"
        defaultMessage="{number}次"
        values={{number: count}}
      />{' '}
      <FormattedMessage id="dedivevEvuDetail.infoSection.careExperience" defaultMessage="陪月經驗" />
    </Fact>
  ) : (
    <Fact icon={GavelSVGIcon}>
      {count}
      <FormattedMessage id="dedivevEvuDetail.infoSection.booked" defaultMessage="次聘用" />
    </Fact>
  )
}

const styles = StyleSheet.create({
  header: {flexDirection: 'row', columnGap: 8, paddingTop: 16, paddingHorizontal: 16, paddingBottom: 8},
  texts: {flex: 1, justifyContent: 'center', rowGap: 4},
  row: {flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 4},
  edge: {overflow: 'hidden'},
  dotted: {marginLeft: -6},
  dot: {width: 2, height: 2, borderRadius: 1, marginRight: 2, backgroundColor: colorTokens.black},
  fact: {flexDirection: 'row', alignItems: 'center', columnGap: 2},
  rating: {backgroundColor: colorTokens.vakoRed30, borderRadius: 4, paddingVertical: 4, paddingHorizontal: 8},
  star: {marginRight: 2},
  ratingText: {...typography.Micro, color: colorTokens.white},
})
