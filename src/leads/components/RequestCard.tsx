import {memo, useState} from 'react'
import {StyleSheet, Text, View} from 'react-native'
import {FormattedMessage} from 'react-intl'
import {Button} from '@/Component/buttons/Button'
import {useSteady} from '@/Component/hooks'
import {ClockSVGIcon, PinSVGIcon} from '@/Component/icons'
import {ProjectTimeLabel} from '@/Component/texts/ProjectTimeLabel'
import {Tag} from '@/Component/texts/Tag'
import {colorTokens, dimensions, shadow, typography} from '@/Component/tokens'
import {Touchable} from '@/Component/buttons/Touchable'
import {navigationService, UniversalTracker} from '@/core'
import {DistrictName} from '@/intl'
import {checkFreeQuoteTriggered, saveFreeQuoteTriggered} from '../freeQuoteTip'
import {checkIsFreeQuote, getRequestIntentionType} from '../leadRules'
import type {QuoteInvitation} from '../requests'
import {FreeQuoteTip} from './FreeQuoteTip'
import {CoinPicture} from './pictures'
import {ProjectExpiryLabel} from './ProjectExpiryLabel'

interface RequestCardProps {
  quote: QuoteInvitation
  locale: string
  showSkipRequestModal: (quote: QuoteInvitation) => void
}

/** One lead of the list: what a customer wants, where, until when, and what a quote costs. */
export const RequestCard = memo(function RequestCard({quote, locale, showSkipRequestModal}: RequestCardProps) {
  const [tip, setTip] = useState<'open' | 'closed'>()
  const skip = useSteady(() => showSkipRequestModal(quote))

  const handleCardPress = async () => {
    if (await needsFreeQuoteTip(quote)) {
      saveFreeQuoteTriggered()
      setTip('open')
    } else {
      openLead(quote)
    }
  }
  const confirmTip = () => {
    setTip('closed')
    openLead(quote)
  }

  return (
    <View style={styles.card}>
      <Touchable onPress={handleCardPress} isWithoutFeedback={false} style={styles.content}>
        <View style={styles.titleRow}>
          <Text style={styles.title}>{quote.categoryLabel || quote.displayLabel}</Text>
          <ProjectTimeLabel createdTime={quote.lastModified} locale={locale} textStyles={styles.published} />
        </View>
        <Text style={styles.customer}>{quote.consumerName}</Text>
        <View style={styles.factRow}>
          {pin}
          <DistrictName districtValue={quote.districtNames} textStyles={styles.fact} />
        </View>
        <View style={styles.factRow}>
          {clock}
          <ProjectExpiryLabel expiryTime={quote.finishTime} locale={locale} textStyle={styles.fact} />
        </View>
        {Array.isArray(quote.tags) && quote.tags.length > 0 && (
          <View style={styles.tags}>
            {quote.tags.map(({tip: label}, at) => (
              <Tag key={at} label={label} size="tiny" />
            ))}
          </View>
        )}
      </Touchable>
      <View style={styles.footer}>
        {coin}
        <Text style={styles.price}>
          {checkIsFreeQuote(quote) ? free : <>{quote.requireCredit}{locale.includes('zh') ? null : ' '}{credits}</>}
        </Text>
        <SkipButton onPress={skip} />
      </View>
      {tip && <FreeQuoteTip visible={tip === 'open'} onConfirm={confirmTip} />}
    </View>
  )
})

// A card is used again for other leads as the list scrolls. What does not change with the lead is not drawn again.
const pin = <PinSVGIcon width={16} height={16} color={colorTokens.grey} />
const clock = <ClockSVGIcon width={16} height={16} color={colorTokens.grey} />
const coin = <CoinPicture />
const free = <FormattedMessage id="supplier.requestList.requestCard.free" defaultMessage="免費" />
const credits = <FormattedMessage id="supplier.requestList.requestCard.credit" defaultMessage="金幣" />
const skipLabel = <FormattedMessage id="supplier.requestList.requestCard.skip" defaultMessage="略過" />

const SkipButton = memo(function SkipButton({onPress}: {onPress: () => void}) {
  return <Button variant="outlined" size="tiny" customLabelColor={colorTokens.grey} label={skipLabel} onPress={onPress} />
})

async function needsFreeQuoteTip(quote: QuoteInvitation): Promise<boolean> {
  if (quote.chargeVersion !== 2 || !checkIsFreeQuote(quote)) return false
  // A device whose store cannot be read must not keep the pro from the lead.
  return !(await checkFreeQuoteTriggered().catch(() => true))
}

function openLead(quote: QuoteInvitation) {
  UniversalTracker.mpEventTrack('Request Selected', {
    project_name: quote.categoryLabel,
    business_model: 'Lead',
    category_id: quote.categoryId,
    category_name: quote.categoryLabel,
    request_intention_type: getRequestIntentionType(quote),
  })
  navigationService.navigate({routeName: 'SupplierRequestView', params: {reqId: quote.reqId}})
}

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
    paddingVertical: 10,
    borderTopWidth: 1,
    borderTopColor: colorTokens.grey10,
  },
  price: {...typography.BodyBold, flex: 1},
})
