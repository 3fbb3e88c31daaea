import {useEffect, useState} from 'react'
import {ScrollView, StyleSheet, Text, View} from 'react-native'
import {FormattedMessage} from 'react-intl'
import {Header} from '@/Component/bars/Header'
import {useOnTurnTrue} from '@/Component/hooks'
import {QuotePriceLabel} from '@/Component/texts/QuotePriceLabel'
import {colorTokens, typography} from '@/Component/tokens'
import {TryAgain} from '@/Component/waiting/TryAgain'
import {hasContent, UniversalTracker, useAppDispatch, useAppSelector} from '@/core'
import type {ScreenProps} from '@/core'
import {clock} from '@/platform/clock'
import {clearTemplateDetail, fetchQuoteTemplateDetail} from './actions'
import type {TemplateId} from './actions'
import {AttachmentList} from './AttachmentList'
import {FooterCTA} from './form/FooterCTA'
import {selectHasTemplateFailed, selectIsDeleted, selectTemplate, selectTemplateLoading} from './selectors'

/** Shows one template, with a button to edit it. */
export function QuoteTemplateEditScreen({navigation, route}: ScreenProps<{templateId: TemplateId}>) {
  const {templateId} = route.params
  const dispatch = useAppDispatch()
  const template = useAppSelector(selectTemplate)
  const hasFailed = useAppSelector(selectHasTemplateFailed)

  useEffect(() => {
    const cancel = clock.afterInteractions(() => dispatch(fetchQuoteTemplateDetail(templateId)))
    return () => {
      cancel()
      dispatch(clearTemplateDetail())
    }
  }, [dispatch, templateId])
  useOnTurnTrue(useAppSelector(selectIsDeleted), navigation.goBack)
  useViewTracking(templateId)

  return (
    <View style={styles.screen}>
      <Header
        flexNum={{center: 5}}
        leftIconButtonType={{type: 'close', onPress: navigation.goBack}}
        title={<FormattedMessage id="quoteTemplate.viewQuoteTemplate" defaultMessage="檢閱報價模本" />}
      />
      {hasFailed && <TryAgain onPress={() => dispatch(fetchQuoteTemplateDetail(templateId))} />}
      {hasContent(template) && (
        <>
          <ScrollView style={styles.body} contentContainerStyle={styles.content}>
            <Text selectable style={styles.name}>
              {template.name}
            </Text>
            <QuotePriceLabel {...template} textStyle={styles.price} />
            <Text selectable style={styles.comment}>
              {template.comment}
            </Text>
            <AttachmentList attachments={template.attachments} />
          </ScrollView>
          <FooterCTA templateId={templateId} />
        </>
      )}
    </View>
  )
}

/** Tracks one page view per template, when it has loaded or failed to load. */
function useViewTracking(templateId: TemplateId) {
  const isLoading = useAppSelector(selectTemplateLoading)
  const [loggedId, setLoggedId] = useState<TemplateId>()
  useOnTurnTrue(!isLoading, () => {
    if (loggedId === templateId) return
    setLoggedId(templateId)
    UniversalTracker.mpTrackPageView(
      {page_name: 'Quote Template Detail', business_model: 'Lead', quote_template_id: templateId},
      'Quote Template Detail',
    )
  })
}

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: colorTokens.white},
  body: {flex: 1},
  content: {padding: 16, rowGap: 16},
  name: {...typography.Title2},
  price: {...typography.BodyTitle},
  comment: {...typography.BodyLight},
})
