import {useIsFetching} from '@tanstack/react-query'
import {useEffect, useState} from 'react'
import {FormattedMessage} from 'react-intl'
import {StyleSheet, Text, View} from 'react-native'
import {useCommonLabel} from '@/Component/displayable'
import {UpSVGIcon} from '@/Component/icons'
import {Collapsible} from '@/Component/layout/Collapsible'
import {Touchable} from '@/Component/buttons/Touchable'
import {colorTokens, shadow, typography} from '@/Component/tokens'
import {useChatScreen} from '../conversation/ChatScreenContext'
import {chatScreenMessages} from '../conversation/texts'
import {CONVERSATION_QUOTE_KEY} from '../requests'
import type {Quote} from '../requests'
import {PriceUpdateFormModal} from './price/PriceUpdateFormModal'
import {QuotePriceSection} from './price/QuotePriceSection'
import {AddTagModal} from './tags/AddTagModal'
import {QuoteTagSection} from './tags/QuoteTagSection'

const SLIDE_MS = 300

/** The quote's price and tags under the header. It overlaps the first messages and can be collapsed. */
export function QuoteActionSection({quoteDetail}: {quoteDetail: Quote}) {
  const chat = useChatScreen()
  const commonLabel = useCommonLabel()
  const isFetching = useIsFetching({queryKey: [CONVERSATION_QUOTE_KEY]}) > 0
  const [isExpanded, setIsExpanded] = useState(false)
  // Slides open when the section mounts, which is as soon as the conversation's request has loaded.
  useEffect(() => setIsExpanded(true), [])
  // Collapses while the keyboard leaves little room, unless the pro opens it meanwhile.
  const [isOpenWhileCramped, setIsOpenWhileCramped] = useState(false)
  if (isOpenWhileCramped && !chat.isCramped) setIsOpenWhileCramped(false)
  const isOpen = chat.isCramped ? isOpenWhileCramped : isExpanded
  const toggle = () => {
    if (chat.isCramped) setIsOpenWhileCramped(!isOpen)
    else setIsExpanded(!isOpen)
  }

  return (
    <View style={styles.panel}>
      <Touchable
        onPress={toggle}
        style={styles.toggle}
        aria-expanded={isOpen}
        aria-label={isOpen ? commonLabel('hideQuotePrice') : undefined}
      >
        <UpSVGIcon width={20} height={20} color={colorTokens.grey} style={!isOpen && styles.down} />
        {!isOpen && (
          <Text style={styles.hint}>
            <FormattedMessage {...chatScreenMessages.showQuotePrice} />
          </Text>
        )}
      </Touchable>
      <Collapsible isOpen={isOpen} duration={SLIDE_MS}>
        <View style={styles.tools}>
          <QuotePriceSection
            quote={quoteDetail}
            isLoading={isFetching && !quoteDetail.id}
            onWrite={chat.navigateToQuoteRequest}
            onUpdate={() => chat.updateQuotePriceFormVisible(true)}
          />
          {!!quoteDetail.id && (
            <QuoteTagSection tags={quoteDetail.quoteTags} onAdd={() => chat.updateTagFormVisible(true)} />
          )}
        </View>
      </Collapsible>
      {!!quoteDetail.id && (
        <>
          <PriceUpdateFormModal
            key={quoteDetail.id}
            quote={quoteDetail}
            visible={chat.quotePriceFormVisible}
            onClose={() => chat.updateQuotePriceFormVisible(false)}
            onUpdated={chat.refreshQuoteDetail}
          />
          <AddTagModal
            quote={quoteDetail}
            visible={chat.tagFormVisible}
            onClose={() => chat.updateTagFormVisible(false)}
            onChange={chat.updateQuoteTag}
          />
        </>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  panel: {position: 'absolute', top: 0, left: 0, right: 0, backgroundColor: colorTokens.white, ...shadow.cardShadow},
  toggle: {height: 36, flexDirection: 'row', alignItems: 'center', justifyContent: 'center', columnGap: 4},
  down: {transform: [{rotate: '180deg'}]},
  hint: {...typography.SmallLight, color: colorTokens.grey},
  tools: {paddingHorizontal: 16, paddingBottom: 16, rowGap: 12},
})
