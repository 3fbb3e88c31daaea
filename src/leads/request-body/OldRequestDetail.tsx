import {useEffect, useEffectEvent} from 'react'
import {ScrollView, StyleSheet, Text, View} from 'react-native'
import {FormattedMessage} from 'react-intl'
import {LoadingScreen} from '@/Component/waiting/LoadingScreen'
import {TryAgain} from '@/Component/waiting/TryAgain'
import {colorTokens, dimensions, typography} from '@/Component/tokens'
import {UserAvatar} from '@/Component/pictures/UserAvatar'
import {clearRefreshContentStatus, hasContent, useAppDispatch, useAppSelector} from '@/core'
import type {ContactProps} from './contact/QuoteViewContactRow'
import {isWaitingForPro} from '../leadRules'
import {useProjectDetail} from '../queries'
import type {ProjectDetail} from '../requests'
import {selectContentRefresh} from '../selectors'
import {CustomerTags} from './CustomerTags'
import {RequestInfo} from './RequestInfo'
import {RequestRequirementList} from './RequestRequirementList'

export interface OldRequestDetailProps extends Omit<ContactProps, 'requestRefresh'> {
  requestId?: string
  /** The quote view's layout, with buttons to contact the customer. */
  fromChat?: boolean
  /** Shown until the request has loaded. */
  defaultContent?: ProjectDetail
  /** Called each time this component has re-fetched the request. */
  refreshContent?: () => void
  /** Called with the request and whether it is being fetched, but not if there is `defaultContent`. */
  returnProjectContent?: (project: ProjectDetail, isFetching: boolean) => void
  showScrollViewSafeBottom?: boolean
}

/** A customer's request in full, for the lead view and the quote view. `RequestDetailScreen` has another layout. */
export function OldRequestDetail(props: OldRequestDetailProps) {
  const {requestId, fromChat = false, showScrollViewSafeBottom = false} = props
  const {project, refresh, isFetching, error} = useShownProject(props)
  if (!hasContent(project)) return isFetching ? <LoadingScreen /> : <TryAgain error={error} onPress={refresh} />

  return (
    <ScrollView
      showsVerticalScrollIndicator={false}
      contentContainerStyle={showScrollViewSafeBottom && {paddingBottom: dimensions.screenSafeAreaBottom}}
    >
      <View style={styles.header}>
        <View style={styles.customerRow}>
          <CustomerSummary project={project} requestId={requestId} showsHired={fromChat} />
          {project.logoUrl ? <UserAvatar src={project.logoUrl} size={60} /> : null}
        </View>
        {(!fromChat || isWaitingForPro(project)) && <RequestInfo info={project} />}
      </View>
      <RequestRequirementList
        info={project}
        fromChat={fromChat}
        consumerPhoneShared={props.consumerPhoneShared}
        viewPhone={props.viewPhone}
        confirmBidAction={props.confirmBidAction}
        requestRefresh={refresh}
      />
    </ScrollView>
  )
}

/** The request, or `defaultContent` until it has loaded. */
function useShownProject({requestId, defaultContent, refreshContent, returnProjectContent}: OldRequestDetailProps) {
  const dispatch = useAppDispatch()
  const query = useProjectDetail(requestId)
  const project = hasContent(query.data) ? query.data : (defaultContent ?? query.data)

  const refresh = async () => {
    await query.refetch()
    refreshContent?.()
  }

  const report = useEffectEvent((isFetching: boolean) => {
    if (!defaultContent) returnProjectContent?.(project, isFetching)
  })
  useEffect(() => report(query.isFetching), [query.isFetching, project])

  // The quote chat has received a message about the customer's phone number, so the request has changed.
  const isOutdated = useAppSelector(selectContentRefresh)
  const refreshOutdated = useEffectEvent(() => {
    void refresh()
    dispatch(clearRefreshContentStatus())
  })
  useEffect(() => {
    if (isOutdated) refreshOutdated()
  }, [isOutdated])

  return {project, refresh, isFetching: query.isFetching, error: query.error}
}

interface CustomerSummaryProps {
  project: ProjectDetail
  requestId?: string
  showsHired: boolean
}

function CustomerSummary({project, requestId, showsHired}: CustomerSummaryProps) {
  const isHired = project.status === 'HIRED' || project.status === 'RATED'
  return (
    <View style={styles.summary}>
      <View style={styles.nameRow}>
        <Text selectable numberOfLines={2} style={styles.name}>
          {project.consumerName}
        </Text>
        {showsHired && isHired && (
          <Text style={styles.hired}>
            <FormattedMessage id="supplier.jobList.filterTitle.hired" defaultMessage="已聘用" />
          </Text>
        )}
      </View>
      <Text selectable style={styles.category}>
        {project.categoryLabel}
      </Text>
      {project.districtNames?.length ? (
        <Text selectable style={styles.fact}>
          {project.districtNames.join(' / ')}
        </Text>
      ) : null}
      <Text selectable style={styles.fact}>
        ID:{requestId}
      </Text>
      <CustomerTags tags={project.tags} />
    </View>
  )
}

const styles = StyleSheet.create({
  header: {padding: 16, backgroundColor: colorTokens.grey5},
  customerRow: {flexDirection: 'row', columnGap: 16},
  summary: {flex: 1, minWidth: 0, rowGap: 2},
  nameRow: {flexDirection: 'row', alignItems: 'center', flexWrap: 'wrap', columnGap: 8},
  name: {...typography.Title2, flexShrink: 1},
  hired: {
    ...typography.Tiny,
    color: colorTokens.white,
    backgroundColor: colorTokens.vakoGreen10,
    borderRadius: 10,
    overflow: 'hidden',
    paddingHorizontal: 8,
    paddingVertical: 2,
  },
  category: {...typography.BodyTitle},
  fact: {...typography.SmallLight, color: colorTokens.grey50},
})
