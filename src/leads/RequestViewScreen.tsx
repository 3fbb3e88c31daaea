import {useMemo, useState} from 'react'
import type {ReactElement} from 'react'
import {StyleSheet, View} from 'react-native'
import {FormattedMessage} from 'react-intl'
import {Button} from '@/Component/buttons/Button'
import {Header} from '@/Component/bars/Header'
import {KeyboardAvoidingView} from '@/Component/layout/KeyboardAvoidingView'
import {colorTokens} from '@/Component/tokens'
import {TypePicker} from '@/Component/fields/TypePicker'
import {getIsAuthenticated, hasContent, navigationService, useAppSelector, usePageView} from '@/core'
import type {ScreenProps} from '@/core'
import {checkIsFreeQuote, acceptsQuote} from './leadRules'
import {IDAlertModal} from './quote/dialogs/IDAlertModal'
import {FooterButtonWrapper} from './quote/FooterButtonWrapper'
import {FooterSection} from './request-detail/FooterSection'
import {QuoteForm} from './quote/QuoteForm'
import {RequestViewContext} from './quote/RequestViewContext'
import type {ProjectDetail} from './requests'
import {selectVerifyStatus} from './selectors'
import {useIdentityCheck} from './useIdentityCheck'

type Tab = 'detail' | 'newQuote'
type RequestViewScreenProps = ScreenProps<{
  reqId: string
  /** "chat": opened from a conversation, to write the quote that it lacks. */
  pageFrom?: string
}>

/** One lead: what the customer wants, and the form for a quote on it. */
export function RequestViewScreen({navigation, route}: RequestViewScreenProps) {
  const {reqId, pageFrom} = route.params
  const isFromChat = pageFrom === 'chat'
  const isSignedIn = useAppSelector(getIsAuthenticated)
  const verifyStatus = useAppSelector(selectVerifyStatus)
  const checkIdentity = useIdentityCheck()
  /**
   * The request as the "detail" tab last showed it. It must not follow the cache while the form is open: once the quote
   * is sent, the cached request has one, and the form would close before it has deleted its draft.
   */
  const [project, setProject] = useState<ProjectDetail | null>(null)
  const [chosenTab, setTab] = useState<Tab>()
  const [isIDAlertOpen, setIsIDAlertOpen] = useState(false)
  usePageView('Submit Quotation', 'Lead', {request_id: reqId})

  const requestView = useMemo(() => ({project}), [project])
  const canQuote = project !== null && acceptsQuote(project)
  const firstTab = isFromChat ? 'newQuote' : 'detail'
  const tab = canQuote ? (chosenTab ?? firstTab) : 'detail'
  const openForm = async () => {
    if (!isSignedIn) return navigationService.navigate({routeName: 'Login', rootRouteName: 'LoginRoute'})
    const isVerified = await checkIdentity()
    if (isVerified) setTab('newQuote')
    else if (isVerified === false) setIsIDAlertOpen(true)
  }
  const verifyIdentity = () => {
    setIsIDAlertOpen(false)
    navigationService.navigate({routeName: 'ProfileVerifyID'})
  }

  const isFree = checkIsFreeQuote(project)
  const takeProject = (content: ProjectDetail, isFetching: boolean) => {
    // From a conversation the form opens at once, so a cached request is re-fetched first: it may have a quote by now.
    if (hasContent(content) && !(isFromChat && isFetching)) setProject(content)
  }
  return (
    <RequestViewContext value={requestView}>
      <View style={styles.screen}>
        <Header
          hideBottomBorder
          title={project?.categoryLabel}
          leftIconButtonType={{type: isFromChat ? 'close' : 'back', onPress: navigation.goBack}}
        />
        <KeyboardAvoidingView style={styles.body}>
          {canQuote && (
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
          {canQuote && tab === 'detail' && !isFromChat && (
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
          isVisible={isIDAlertOpen}
          verifyStatus={verifyStatus}
          navigateVerifyID={verifyIdentity}
          onClose={() => setIsIDAlertOpen(false)}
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
