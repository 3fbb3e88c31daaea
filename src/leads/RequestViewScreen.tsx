import {useMemo, useState} from 'react'
import type {ReactElement} from 'react'
import {StyleSheet, View} from 'react-native'
import {FormattedMessage} from 'react-intl'
import {Button} from '@/Component/buttons/Button'
import {Header} from '@/Component/bars/Header'
import {KeyboardAvoidingView} from '@/Component/layout/KeyboardAvoidingView'
import {colorTokens} from '@/Component/tokens'
import {TypePicker} from '@/Component/fields/TypePicker'
import {navigationService, useAppSelector, usePageView} from '@/core'
import type {ScreenProps} from '@/core'
import {checkIsFreeQuote, takesQuote} from './leadRules'
import {hasContent} from './queries'
import {IDAlertModal} from './quote/dialogs/IDAlertModal'
import {FooterButtonWrapper} from './quote/FooterButtonWrapper'
import {FooterSection} from './request-detail/FooterSection'
import {QuoteForm} from './quote/QuoteForm'
import {RequestViewContext} from './quote/RequestViewContext'
import type {ProjectDetail} from './requests'
import {selectIsSignedIn, selectVerifyStatus} from './selectors'
import {useAskIdentity} from './useAskIdentity'

type Tab = 'detail' | 'newQuote'
type RequestViewScreenProps = ScreenProps<{
  reqId: string
  /** "chat": opened to write the quote that the open conversation is missing. */
  pageFrom?: string
}>

/** One lead: what the customer wants, and the quote for it. */
export function RequestViewScreen({navigation, route}: RequestViewScreenProps) {
  const {reqId, pageFrom} = route.params
  const isFromChat = pageFrom === 'chat'
  const isSignedIn = useAppSelector(selectIsSignedIn)
  const verifyStatus = useAppSelector(selectVerifyStatus)
  const askIdentity = useAskIdentity()
  const [project, setProject] = useState<ProjectDetail | null>(null)
  const [chosenTab, setTab] = useState<Tab>()
  const [isIdentityAsked, setIsIdentityAsked] = useState(false)
  usePageView('Submit Quotation', 'Lead', {request_id: reqId})

  const isOpen = project !== null && takesQuote(project)
  const tab = !isOpen ? 'detail' : (chosenTab ?? (isFromChat ? 'newQuote' : 'detail'))
  const openForm = async () => {
    if (!isSignedIn) return navigationService.navigate({routeName: 'Login', rootRouteName: 'LoginRoute'})
    const isVerified = await askIdentity()
    if (isVerified) setTab('newQuote')
    else if (isVerified === false) setIsIdentityAsked(true)
  }
  const verifyIdentity = () => {
    setIsIdentityAsked(false)
    navigationService.navigate({routeName: 'ProfileVerifyID'})
  }

  const isFree = checkIsFreeQuote(project)
  const takeProject = (content: ProjectDetail, isFetching: boolean) => {
    // The form opens by itself from a conversation: not before it is known that no quote went out since the last look.
    if (hasContent(content) && !(isFromChat && isFetching)) setProject(content)
  }
  return (
    <RequestViewContext value={useMemo(() => ({project}), [project])}>
      <View style={styles.screen}>
        <Header
          hideBottomBorder
          title={project?.categoryLabel}
          leftIconButtonType={{type: isFromChat ? 'close' : 'back', onPress: navigation.goBack}}
        />
        <KeyboardAvoidingView style={styles.body}>
          {isOpen && (
            <View style={styles.tabs}>
              <TypePicker
                items={tabs}
                selectedValue={tab}
                onPress={next => (next === 'detail' ? setTab(next) : void openForm())}
              />
            </View>
          )}
          <QuoteForm
            type={tab}
            reqId={reqId}
            isFreeQuote={isFree}
            pageFromChat={isFromChat}
            returnProjectContent={takeProject}
          />
          {project?.quoteId && (
            <FooterSection
              project={project}
              quoteId={project.quoteId}
              onPress={isFromChat ? navigation.goBack : undefined}
            />
          )}
          {isOpen && tab === 'detail' && !isFromChat && (
            <FooterButtonWrapper>
              <Button
                color="appColor"
                label={isFree ? freeQuoteLabel : <PaidQuoteLabel credit={project.requireCredit} />}
                onPress={() => void openForm()}
              />
            </FooterButtonWrapper>
          )}
        </KeyboardAvoidingView>
        <IDAlertModal
          isVisible={isIdentityAsked}
          verifyStatus={verifyStatus}
          navigateVerifyID={verifyIdentity}
          onClose={() => setIsIdentityAsked(false)}
        />
      </View>
    </RequestViewContext>
  )
}

const writeQuoteLabel = <FormattedMessage id="requestView.writeQuote" defaultMessage="寫報價" />
const tabs: {value: Tab; label: ReactElement}[] = [
  {value: 'detail', label: <FormattedMessage id="requestView.serviceInformation" defaultMessage="服務資料" />},
  {value: 'newQuote', label: writeQuoteLabel},
]
const freeQuoteLabel = <FormattedMessage id="requestView.freeQuoteBtn" defaultMessage="免費報價" />
/** A price that did not come is not named. */
const PaidQuoteLabel = ({credit}: {credit: number | undefined}) =>
  credit === undefined ? (
    writeQuoteLabel
  ) : (
    <FormattedMessage id="requestView.quoteBtn" defaultMessage="發起報價 -{credit}金幣" values={{credit}} />
  )

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: colorTokens.white},
  body: {flex: 1},
  tabs: {marginHorizontal: 16, marginBottom: 8},
})
