import {useEffect, useEffectEvent} from 'react'
import {ScrollView, StyleSheet, View} from 'react-native'
import {FormattedMessage} from 'react-intl'
import {Header} from '@/Component/bars/Header'
import {LoadingScreen} from '@/Component/waiting/LoadingScreen'
import {TryAgain} from '@/Component/waiting/TryAgain'
import {colorTokens} from '@/Component/tokens'
import {hasContent, UniversalTracker} from '@/core'
import type {ScreenProps} from '@/core'
import {useQuoteDetail, useRequestDetail} from './queries'
import {BasicQuestionSection} from './request-detail/BasicQuestionSection'
import {ContactSection} from './request-detail/ContactSection'
import {FooterSection} from './request-detail/FooterSection'
import {InfoSection} from './request-detail/InfoSection'
import {ItemRow} from './request-detail/ItemRow'
import {QuestionSection} from './request-detail/QuestionSection'
import {RequestDetailProvider} from './request-detail/RequestDetailContext'
import type {ProjectDetail} from './requests'

type RequestDetailScreenProps = ScreenProps<{
  requestId: string
  /** The pro's quote on the request. Without it the screen has no buttons to contact the customer. */
  quoteId?: string
  /** Leaves the chat out of the contact methods, for a screen that was opened from the conversation. */
  hideChatBtn?: boolean
  /** "CHAT_MESSAGE": opened from a message about the request, and so without `quoteId`. */
  pageFrom?: string
}>

/** A request that the pro has quoted on: what the customer wants, and how to contact them. */
export function RequestDetailScreen({navigation, route}: RequestDetailScreenProps) {
  const {requestId, quoteId, hideChatBtn = false, pageFrom} = route.params
  const request = useRequestDetail(requestId)
  const quote = useQuoteDetail(quoteId)
  const project = request.data
  useViewTracking(project, pageFrom)

  const refresh = () => {
    void request.refetch()
    if (quoteId) void quote.refetch()
  }
  const renderContent = () => (
    <RequestDetailProvider projectDetail={project} quoteDetail={quote.data}>
      <ScrollView style={styles.body}>
        <InfoSection />
        <ContactSection hideChatBtn={hideChatBtn} refresh={refresh} />
        <BasicQuestionSection />
        <QuestionSection />
        {project.description ? (
          <ItemRow title={descriptionTitle} contentPart={{type: 'text', content: project.description}} />
        ) : null}
      </ScrollView>
      {quoteId && <FooterSection project={project} quoteId={quoteId} />}
    </RequestDetailProvider>
  )

  return (
    <View style={styles.screen}>
      <Header
        leftIconButtonType={{type: 'close', onPress: navigation.goBack}}
        title={<FormattedMessage id="requestDetailScreen.header" defaultMessage="服務資料" />}
        hideBottomBorder
      />
      {hasContent(project) ? (
        renderContent()
      ) : request.isFetching ? (
        <LoadingScreen />
      ) : (
        <TryAgain error={request.error} onPress={refresh} />
      )}
    </View>
  )
}

/** Tracks one page view per opening, once the request has loaded. */
function useViewTracking({id, categoryId, categoryLabel}: ProjectDetail, pageFrom: string | undefined) {
  const track = useEffectEvent(() => {
    UniversalTracker.mpTrackPageView(
      {page_name: 'Project Detail', business_model: 'Lead', project_id: id},
      'Project Detail',
    )
    if (pageFrom !== 'CHAT_MESSAGE') return
    UniversalTracker.mpEventTrack('Requirement Viewed', {
      project_id: id,
      business_model: 'Lead',
      category_id: categoryId,
      category_name: categoryLabel,
    })
  })
  const hasLoaded = Boolean(id)
  useEffect(() => {
    if (hasLoaded) track()
  }, [hasLoaded])
}

const descriptionTitle = (
  <FormattedMessage id="common.requestDetail.additionalInfo" defaultMessage="專家還須要知道什麼?" />
)

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: colorTokens.white},
  body: {flex: 1},
})
