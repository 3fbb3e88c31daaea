import {useEffect} from 'react'
import {StyleSheet, View} from 'react-native'
import {FormattedMessage} from 'react-intl'
import {useOnTurnTrue} from '@/Component/hooks'
import {FlashList} from '@/Component/lists/FlashList'
import {ListRefresh} from '@/Component/lists/ListRefresh'
import {Header} from '@/Component/bars/Header'
import {colorTokens} from '@/Component/tokens'
import {TryAgain} from '@/Component/waiting/TryAgain'
import {useAppDispatch, useAppSelector, usePageView} from '@/core'
import type {ScreenProps} from '@/core'
import {clock} from '@/platform/clock'
import type {QuoteTemplate} from '../requests'
import {clearTemplates, fetchProfileCategory, fetchQuoteTemplates} from './actions'
import {EmptyState} from './EmptyState'
import {FooterCTA} from './form/FooterCTA'
import {
  selectIsDeleted,
  selectIsSaved,
  selectTemplates,
  selectTemplatesLoading,
  selectTemplatesStatus,
} from './selectors'
import {TemplateItem} from './TemplateItem'

/** The pro's saved quotes. */
export function QuoteTemplateListScreen({navigation}: ScreenProps) {
  const dispatch = useAppDispatch()
  const templates = useAppSelector(selectTemplates)
  const isLoading = useAppSelector(selectTemplatesLoading)
  const status = useAppSelector(selectTemplatesStatus)
  const load = () => dispatch(fetchQuoteTemplates())
  usePageView('Quote Template List', 'Lead')

  useEffect(() => {
    const cancel = clock.afterInteractions(() => {
      dispatch(fetchProfileCategory())
      dispatch(fetchQuoteTemplates())
    })
    return () => {
      cancel()
      dispatch(clearTemplates())
    }
  }, [dispatch])
  // Also reloads after saving or deleting on the edit screen, which opens above this one.
  useOnTurnTrue(useAppSelector(selectIsSaved), load)
  useOnTurnTrue(useAppSelector(selectIsDeleted), load)

  return (
    <View style={styles.screen}>
      <Header
        leftIconButtonType={{type: 'back', onPress: navigation.goBack}}
        title={<FormattedMessage id="quoteTemplate.quoteTemplateHeader" defaultMessage="報價模本" />}
      />
      <View style={styles.list}>
        <FlashList
          data={templates}
          renderItem={renderItem}
          keyExtractor={keyExtractor}
          ListEmptyComponent={
            isLoading || !status ? null : status === 'loaded' ? EmptyState : <TryAgain onPress={load} />
          }
          refreshControl={<ListRefresh isLoading={isLoading} onRefresh={load} />}
        />
      </View>
      <FooterCTA />
    </View>
  )
}

const renderItem = ({item}: {item: QuoteTemplate}) => <TemplateItem template={item} />
const keyExtractor = ({id}: QuoteTemplate) => `template-${id}`

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: colorTokens.white},
  list: {flex: 1},
})
