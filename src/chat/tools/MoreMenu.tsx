import {FormattedMessage, useIntl} from 'react-intl'
import {delayAction} from '@/Component/hooks'
import {MoreSVGIcon} from '@/Component/icons'
import {RadioSheetBottom} from '@/Component/layers/RadioSheetBottom'
import {Touchable} from '@/Component/buttons/Touchable'
import {StyleSheet} from 'react-native'
import {useChatScreen} from '../conversation/ChatScreenContext'
import {chatScreenMessages} from '../conversation/texts'
import type {Quote} from '../requests'

/** Gives the menu time to close before a sheet or another screen opens. */
const MENU_CLOSE_MS = 800

interface MoreMenuProps {
  quoteDetail: Quote
  onServicesPress: () => void
}

/** The quote's actions, also available while the panel under the header is collapsed. */
export function MoreMenu({quoteDetail, onServicesPress}: MoreMenuProps) {
  const {formatMessage} = useIntl()
  const {requestId, updateQuotePriceFormVisible, updateTagFormVisible, navigateToQuoteRequest} = useChatScreen()
  const hasQuote = Boolean(quoteDetail.id)

  const option = (value: string, label: keyof typeof chatScreenMessages, isPossible: boolean, action: () => void) => ({
    value,
    label: <FormattedMessage {...chatScreenMessages[label]} />,
    disabled: !isPossible,
    disabledStyleVer: '2',
    onPress: () => delayAction(action, MENU_CLOSE_MS),
  })
  const options = [
    hasQuote
      ? option('updateQuotePrice', 'updateQuotePrice', Boolean(requestId), () => updateQuotePriceFormVisible(true))
      : option('updateQuotePrice', 'writeQuote', Boolean(requestId), navigateToQuoteRequest),
    option('updateQuoteTag', 'updateQuoteTag', hasQuote, () => updateTagFormVisible(true)),
    option('viewServiceRequirement', 'viewServiceRequirement', true, onServicesPress),
  ]
  return (
    <RadioSheetBottom header={<FormattedMessage {...chatScreenMessages.more} />} options={options}>
      <Touchable aria-label={formatMessage(chatScreenMessages.more)} style={styles.button}>
        <MoreSVGIcon width={24} height={24} />
      </Touchable>
    </RadioSheetBottom>
  )
}

const styles = StyleSheet.create({
  button: {minWidth: 40, height: 44, alignItems: 'center', justifyContent: 'center'},
})
