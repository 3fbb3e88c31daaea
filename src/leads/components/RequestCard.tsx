import {memo} from 'react'
import {StyleSheet, Text, View} from 'react-native'
import {defineMessages, useIntl} from 'react-intl'
import {Touchable} from '@/Component/buttons/Touchable'
import {ClockSVGIcon, PinSVGIcon} from '@/Component/icons'
import {ProjectTimeLabel} from '@/Component/texts/ProjectTimeLabel'
import {Tag} from '@/Component/texts/Tag'
import {colorTokens, dimensions, shadow, typography} from '@/Component/tokens'
import {checkIsFreeQuote} from '../leadRules'
import type {QuoteInvitation} from '../requests'
import {CoinPicture} from './pictures'
import {ProjectExpiryLabel} from './ProjectExpiryLabel'

interface RequestCardProps {
  /** The lead, which the back end calls a quote invitation. */
  quote: QuoteInvitation
  locale: string
  open: (lead: QuoteInvitation) => void
  showSkipRequestModal: (lead: QuoteInvitation) => void
}

/**
 * One lead in the list. Pros scroll through hundreds of them, so the card renders few elements: texts are plain
 * strings, and the two pressable parts contain them directly.
 */
export const RequestCard = memo(function RequestCard(props: RequestCardProps) {
  const {quote: lead, locale, open, showSkipRequestModal} = props
  const {formatMessage} = useIntl()
  const price = checkIsFreeQuote(lead)
    ? formatMessage(texts.free)
    : `${lead.requireCredit ?? ''}${locale.includes('zh') ? '' : ' '}${formatMessage(texts.credits)}`
  return (
    <View style={styles.card}>
      <Touchable onPress={() => open(lead)} isWithoutFeedback={false} style={styles.content}>
        <View style={styles.titleRow}>
          <Text style={styles.title}>{lead.categoryLabel || lead.displayLabel}</Text>
          <ProjectTimeLabel createdTime={lead.lastModified} locale={locale} textStyles={styles.published} />
        </View>
        <Text numberOfLines={1} style={styles.customer}>
          {lead.consumerName}
        </Text>
        {lead.districtNames && lead.districtNames.length > 0 && (
          <View style={styles.factRow}>
            {pin}
            <Text style={styles.fact}>{lead.districtNames.join(' / ')}</Text>
          </View>
        )}
        <View style={styles.factRow}>
          {clock}
          <ProjectExpiryLabel expiryTime={lead.finishTime} locale={locale} textStyle={styles.fact} />
        </View>
        {lead.tags && lead.tags.length > 0 && (
          <View style={styles.tags}>
            {lead.tags.map(({tip}, index) => (
              <Tag key={index} label={tip} size="tiny" />
            ))}
          </View>
        )}
      </Touchable>
      <View style={styles.footer}>
        {coin}
        <Text style={styles.price}>{price}</Text>
        <Touchable onPress={() => showSkipRequestModal(lead)} style={styles.skip}>
          <Text style={styles.skipLabel}>{formatMessage(texts.skip)}</Text>
        </Touchable>
      </View>
    </View>
  )
})

const texts = defineMessages({
  free: {id: 'supplier.requestList.requestCard.free', defaultMessage: '免費'},
  credits: {id: 'supplier.requestList.requestCard.credit', defaultMessage: '金幣'},
  skip: {id: 'supplier.requestList.requestCard.skip', defaultMessage: '略過'},
})

// Constant elements: the list recycles its cards for other leads as it scrolls, and these are not rendered again.
const pin = <PinSVGIcon width={16} height={16} color={colorTokens.grey} />
const clock = <ClockSVGIcon width={16} height={16} color={colorTokens.grey} />
const coin = <CoinPicture />

const styles = StyleSheet.create({
  card: {
    marginHorizontal: dimensions.listItemHorizontalPadding,
    marginBottom: 16,
    borderRadius: 12,
    backgroundColor: colorTokens.white,
    ...shadow.cardShadow,
  },
  content: {padding: 16, paddingBottom: 12, rowGap: 6},
  titleRow: {flexDirection: 'row', alignItems: 'baseline', columnGap: 12},
  title: {...typography.Large, flex: 1},
  published: {...typography.SmallLight, color: colorTokens.grey},
  customer: {...typography.BodyRegular},
  factRow: {flexDirection: 'row', alignItems: 'center', columnGap: 6},
  fact: {...typography.SmallLight, color: colorTokens.grey50, flex: 1},
  tags: {flexDirection: 'row', flexWrap: 'wrap', gap: 6, marginTop: 4},
  footer: {
    flexDirection: 'row',
    alignItems: 'center',
    columnGap: 6,
    marginHorizontal: 16,
    paddingVertical: 3,
    borderTopWidth: 1,
    borderTopColor: colorTokens.grey10,
  },
  price: {...typography.BodyBold, flex: 1},
  // The touch target is larger than the label's visible frame.
  skip: {paddingVertical: 7, paddingLeft: 8},
  skipLabel: {
    ...typography.Small,
    color: colorTokens.grey,
    textAlign: 'center',
    paddingHorizontal: 12,
    paddingVertical: 6,
    borderWidth: 1,
    borderColor: colorTokens.grey10,
    borderRadius: 15,
  },
})
