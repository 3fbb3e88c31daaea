import {useEffect, useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {FormattedMessage} from 'react-intl'
import {StaticNavbar} from '@/Component/bars/StaticNavbar'
import {Tabs} from '@/Component/bars/Tabs'
import {useIsCramped} from '@/Component/hooks'
import {KeyboardAvoidingView} from '@/Component/layout/KeyboardAvoidingView'
import {Divider} from '@/Component/lists/Divider'
import {colorTokens, shadow} from '@/Component/tokens'
import {LoadingScreen} from '@/Component/waiting/LoadingScreen'
import {TryAgain} from '@/Component/waiting/TryAgain'
import {
  hasContent,
  navigationService,
  triggerLoading,
  triggerLoadingComplete,
  UniversalTracker,
  useAppDispatch,
  useAppSelector,
} from '@/core'
import type {ScreenProps} from '@/core'
import {OldRequestDetail, updateCachedQuote, useProjectDetail, useQuoteDetail} from '@/leads'
import type {Quote} from '@/leads'
import {ChatRoomScreen} from './chat/ChatRoomScreen'
import {ChargeConfirmation, useChargeConfirmation} from './components/ChargeConfirmation'
import {NotificationRequest} from './components/NotificationRequest'
import {QuoteAction} from './components/QuoteAction'
import {TwoPages} from './components/TwoPages'
import {useAcceptButton} from './useAcceptButton'

type QuoteViewProps = ScreenProps<{
  quoteId: string
  /** The request that the quote is for. If missing, it is taken from the quote. */
  reqId?: string
  /** Opened for a customer who asked by instant message. */
  isIM?: boolean
}>

const INFORMATION = 0
const CHAT = 1

/** One quote that the pro has sent: its price and tags, the customer's request and the chat about it. */
export function QuoteViewScreen({navigation, route}: QuoteViewProps) {
  const {quoteId, reqId, isIM = false} = route.params
  const quote = useQuoteDetail(quoteId)
  const requestId = reqId ?? quote.data.requestId
  const project = useProjectDetail(requestId)
  const refreshQuote = () => void quote.refetch()
  const changeQuote = (changes: Partial<Quote>) => {
    updateCachedQuote(quoteId, changes)
    refreshQuote()
  }
  useSignInCover()
  useEffect(() => {
    UniversalTracker.mpTrackPageView(
      {business_model: 'Lead', page_name: 'Quoted Request', quote_id: quoteId},
      'Quoted Request',
    )
  }, [quoteId])

  const [page, setPage] = useState(CHAT)
  const [isTyping, setIsTyping] = useState(false)
  const [isCramped, onBodyLayout] = useIsCramped()
  const acceptButton = useAcceptButton({project, reqId: requestId, isIM, onAccepted: quote.refetch})
  // Matched by the marketplace: the first message, phone request or new price then costs credits.
  const isUnpaidMatch = quote.data.status === 'WAIT_FOR_PRO' && quote.data.assistMatch === true
  const charge = useChargeConfirmation()
  const confirmBidAction = isUnpaidMatch ? charge.ask : undefined

  const leave = () => {
    navigation.goBack()
    if (isIM) navigationService.navigate({routeName: 'RequestList', rootRouteName: 'Invitation'})
  }
  const renderInformation = () => {
    if (hasContent(project.data)) {
      return (
        <OldRequestDetail
          fromChat
          showScrollViewSafeBottom
          requestId={requestId}
          confirmBidAction={confirmBidAction}
          refreshContent={refreshQuote}
          consumerPhoneShared={hasContent(quote.data) ? quote.data.consumerPhoneShared : false}
          viewPhone={quote.data.viewPhone ?? false}
        />
      )
    }
    // Without a `reqId`, the request is unknown until the quote has loaded.
    const missingQuery = requestId ? project : quote
    if (missingQuery.isFetching) return <LoadingScreen />
    return <TryAgain error={missingQuery.error} onPress={() => void missingQuery.refetch()} />
  }

  return (
    <KeyboardAvoidingView style={styles.screen}>
      <StaticNavbar position="relative" showLeft leftAction={leave} navTitle={project.data.categoryLabel} />
      <View style={styles.body} onLayout={onBodyLayout}>
        {!(isCramped && isTyping) && (
          <View style={styles.head}>
            {hasContent(project.data) && hasContent(quote.data) && (
              <>
                <QuoteAction
                  project={project.data}
                  quote={quote.data}
                  onChange={changeQuote}
                  confirmBidAction={confirmBidAction}
                />
                <Divider />
              </>
            )}
            <Tabs items={tabs} selectedValue={page} onPress={setPage} />
          </View>
        )}
        <TwoPages page={page} onTurn={setPage} canSwipe={!isCramped}>
          {renderInformation()}
          <>
            <ChatRoomScreen
              quoteId={quoteId}
              notice={quote.data.notice}
              acceptButton={acceptButton}
              confirmBidAction={confirmBidAction}
              refreshContent={isUnpaidMatch ? () => changeQuote({status: 'QUOTED'}) : undefined}
              onTyping={setIsTyping}
            />
            {/* Covers the chat until the quote has loaded: only then is it known whether a message costs credits. */}
            {!hasContent(quote.data) && (
              <View style={styles.cover}>
                {quote.isFetching ? <LoadingScreen /> : <TryAgain error={quote.error} onPress={refreshQuote} />}
              </View>
            )}
          </>
        </TwoPages>
      </View>
      <ChargeConfirmation {...charge} credit={project.data.requireCredit} />
      <NotificationRequest />
    </KeyboardAvoidingView>
  )
}

/** Shows the loading overlay while a sign-in is in progress, so that nothing can be pressed. */
function useSignInCover() {
  const dispatch = useAppDispatch()
  const isSigningIn = useAppSelector(state => state.auth.logging)
  useEffect(() => {
    dispatch(isSigningIn ? triggerLoading() : triggerLoadingComplete())
  }, [dispatch, isSigningIn])
}

const tabs = [
  {
    value: INFORMATION,
    label: <FormattedMessage id="quote.quoteView.tabServiceInformation" defaultMessage="服務資料" />,
  },
  {value: CHAT, label: <FormattedMessage id="quote.quoteView.tabChat" defaultMessage="聊天室" />},
]

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: colorTokens.white},
  body: {flex: 1},
  head: {zIndex: 1, backgroundColor: colorTokens.white, ...shadow.cardShadow},
  cover: {...StyleSheet.absoluteFill, backgroundColor: colorTokens.white},
})
