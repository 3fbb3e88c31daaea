import {memo, useState} from 'react'
import {StyleSheet, Text, View} from 'react-native'
import {FormattedMessage, useIntl} from 'react-intl'
import {RippleButton} from '@/Component/buttons/RippleButton'
import {colorTokens, typography} from '@/Component/tokens'
import type {ProjectDetail, Quote} from '@/leads'
import {QuoteTags} from './QuoteTags'
import {QuoteUpdatePriceModal} from './QuoteUpdatePriceModal'
import {priceText} from './priceText'

export interface QuoteActionProps {
  project: ProjectDetail
  quote: Quote
  /** Called with the changes that the back end has accepted. */
  onChange: (changes: Partial<Quote>) => void
  /** Set if the first contact costs credits: asks the pro for confirmation, then runs `send`. */
  confirmBidAction?: (send: () => void) => void
}

/** The customer has not decided yet, so the price can still be changed. */
const OPEN_STATUSES = ['READY_VIEW', 'VIEWED', 'QUOTED', 'WAIT_FOR_PRO']

/** The quote's price, with a button to change it, and its tags. */
export const QuoteAction = memo(
  function QuoteAction(props: QuoteActionProps) {
    const {quote, onChange} = props
    const {formatMessage} = useIntl()
    const [isUpdating, setIsUpdating] = useState(false)
    return (
      <View style={styles.block}>
        <View style={styles.row}>
          <Text style={styles.price}>{priceText(quote, formatMessage)}</Text>
          {OPEN_STATUSES.includes(quote.status ?? '') && (
            <RippleButton
              label={<FormattedMessage id="quote.quoteView.quoteAction.updatePrice" defaultMessage="更新價錢" />}
              onPress={() => setIsUpdating(true)}
            />
          )}
        </View>
        <QuoteTags quote={quote} onChange={onChange} />
        <QuoteUpdatePriceModal {...props} visible={isUpdating} onClose={() => setIsUpdating(false)} />
      </View>
    )
  },
  (before, now) =>
    // The functions are new at each render of the screen, but always do the same.
    before.quote === now.quote && before.project === now.project && !before.confirmBidAction === !now.confirmBidAction,
)

const styles = StyleSheet.create({
  block: {paddingVertical: 16, rowGap: 12},
  row: {flexDirection: 'row', alignItems: 'center', columnGap: 16, paddingHorizontal: 16},
  price: {...typography.BodyRegular, color: colorTokens.grey50, flex: 1},
})
