import {useEffect, useEffectEvent} from 'react'
import {ScrollView, StyleSheet, View} from 'react-native'
import {FormattedMessage} from 'react-intl'
import {Header} from '@/Component/Header'
import {colorTokens} from '@/Component/tokens'
import {UniversalTracker} from '@/core'
import type {ScreenProps} from '@/core'
import {RequestWaiting} from './components/RequestWaiting'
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
  /** The pro's quote on the request; without it there is nobody to contact yet. */
  quoteId?: string
  hideChatBtn?: boolean
  pageFrom?: string
}>

/** One request that the pro has quoted for: what the customer wants, and how to reach the customer. */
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

  return (
    <RequestDetailProvider projectDetail={project} quoteDetail={quote.data}>
      <View style={styles.screen}>
        <Header
          leftIconButtonType={{type: 'close', onPress: navigation.goBack}}
          title={<FormattedMessage id="requestDetailScreen.header" defaultMessage="服務資料" />}
          hideBottomBorder
        />
        {hasContent(project) && (
          <>
            <ScrollView style={styles.body}>
              <InfoSection />
              <ContactSection hideChatBtn={hideChatBtn} refresh={refresh} />
              <BasicQuestionSection />
              <QuestionSection />
              {project.description ? (
                <ItemRow
                  title={
                    <FormattedMessage id="common.requestDetail.additionalInfo" defaultMessage="專家還須要知道什麼?" />
                  }
                  contentPart={{type: 'text', content: project.description}}
                />
              ) : null}
            </ScrollView>
            {quoteId && <FooterSection quoteId={quoteId} />}
          </>
        )}
        {!hasContent(project) && <RequestWaiting isFetching={request.isFetching} onRetry={request.refetch} />}
      </View>
    </RequestDetailProvider>
  )
}

const hasContent = (project: ProjectDetail): boolean => Object.keys(project).length > 0

/** Once for each opening, when the request is known. */
function useViewTracking(project: ProjectDetail, pageFrom: string | undefined) {
  const track = useEffectEvent(() => {
    const subject = {project_id: project.id, business_model: 'Lead'}
    UniversalTracker.mpTrackPageView({page_name: PAGE_TYPE, ...subject}, PAGE_TYPE)
    if (pageFrom === 'CHAT_MESSAGE') {
      UniversalTracker.mpEventTrack('Requirement Viewed', {
        ...subject,
        category_id: project.categoryId,
        category_name: project.categoryLabel,
      })
    }
  })
  const isKnown = Boolean(project.id)
  useEffect(() => {
    if (isKnown) track()
  }, [isKnown])
}

const PAGE_TYPE = 'Project Detail'

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: colorTokens.white},
  body: {flex: 1},
})
