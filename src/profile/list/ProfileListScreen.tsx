import type {FlashListRef} from '@shopify/flash-list'
import {useCallback, useEffect, useRef} from 'react'
import {StyleSheet, View} from 'react-native'
import {FormattedMessage} from 'react-intl'
import {Header} from '@/Component/bars/Header'
import {IconButton} from '@/Component/buttons/IconButton'
import {useCommonLabel} from '@/Component/displayable'
import {useIsReFocused, useStableCallback, useOnTurnTrue} from '@/Component/hooks'
import {PlusSVGIcon} from '@/Component/icons'
import {FlashList} from '@/Component/lists/FlashList'
import {appColors, colorTokens, dimensions, WIDTH} from '@/Component/tokens'
import {TryAgain} from '@/Component/waiting/TryAgain'
import {fetchProfiles, triggerSnackbar, UniversalTracker, useAppDispatch, useAppSelector, useAppStore} from '@/core'
import type {ScreenProps} from '@/core'
import {getLocaleDisplay} from '@/intl'
import {clock} from '@/platform/clock'
import {PullToRefresh} from '@/platform/pull-to-refresh'
import {UnsavedGuard} from '../components/UnsavedGuard'
import {useLayer} from '../components/useLayer'
import {MigrationNotice} from '../migrate/MigrationNotice'
import {MigrationSuccessTip} from '../migrate/MigrationSuccessTip'
import type {SupplierProfile} from '../requests'
import {selectListLocale, selectProfiles} from '../selectors'
import {useProfileListOwner} from '../useOwner'
import {DeleteProfileDialog} from './DeleteProfileDialog'
import {IdentityTipBar} from './IdentityTipBar'
import {LanguageSwitchButton} from './LanguageSwitchButton'
import {EmptyState, Skeleton} from './ListStates'
import {ProfileCard} from './ProfileCard'
import {ProfileListProvider} from './ProfileListContext'

const PAGE_NAME = 'Profile List'

/** Lists the pro's profiles in one of their two languages, to publish, preview, edit or delete them. */
export function ProfileListScreen({navigation}: ScreenProps) {
  const dispatch = useAppDispatch()
  const store = useAppStore()
  const commonLabel = useCommonLabel()
  const profiles = useAppSelector(selectProfiles)
  const localeId = useAppSelector(selectListLocale)
  const isFetching = useAppSelector(state => state.supplier.profile.isFetchingProfiles)
  const deletion = useLayer<SupplierProfile>()
  const migration = useLayer<SupplierProfile>()

  useProfileListOwner()
  const hasRequested = useRef(false)
  const load = useCallback(
    (language: string) => {
      hasRequested.current = true
      dispatch(fetchProfiles({localeId: language}))
    },
    [dispatch],
  )
  useEffect(
    () =>
      clock.afterInteractions(() => {
        UniversalTracker.mpTrackPageView({business_model: 'Generic', page_name: PAGE_NAME}, PAGE_NAME)
        // Not if the pro has already switched the language, which loads the list too.
        if (!hasRequested.current) load(getLocaleDisplay(store.getState()))
      }),
    [load, store],
  )
  const isOutdated = useAppSelector(state => state.supplier.profile.isListOutdated)
  const isBack = useIsReFocused()
  useEffect(() => {
    if (!isBack) return
    UniversalTracker.registerFieldMixpanel({page_type: PAGE_NAME})
    // A pro who has just created a profile must find it here, and not create it again.
    if (isOutdated) load(localeId)
  }, [isBack, isOutdated, load, localeId])
  useDeletedMessage()

  // New profiles come first, so scroll to the top to show them.
  const list = useRef<FlashListRef<SupplierProfile>>(null)
  const newest = profiles[0]?.id
  useEffect(() => list.current?.scrollToOffset({offset: 0, animated: false}), [newest])

  const askToDelete = useStableCallback(deletion.open)
  const askToMigrate = useStableCallback(migration.open)
  const renderItem = useCallback(
    ({item}: {item: SupplierProfile}) => (
      <ProfileCard profile={item} localeId={localeId} onDelete={askToDelete} onMigrate={askToMigrate} />
    ),
    [localeId, askToDelete, askToMigrate],
  )
  const otherLanguage = localeId.includes('en') ? 'zh-hk' : 'en'
  return (
    <ProfileListProvider>
      <View style={styles.screen}>
        <Header
          flexNum={widths}
          leftIconButtonType={{type: 'back', onPress: navigation.goBack}}
          title={<FormattedMessage id="profileList.header" defaultMessage="專家檔案" />}
          rightComponent={
            <View style={styles.buttons}>
              <LanguageSwitchButton language={otherLanguage} onPress={() => load(otherLanguage)} />
              <IconButton
                size={30}
                color="white"
                icon={<PlusSVGIcon />}
                iconColor="black"
                aria-label={commonLabel('add')}
                onPress={() => navigation.navigate('CreateSupplierProfile', {pageFrom: 'list'})}
              />
            </View>
          }
        />
        <IdentityTipBar />
        <FlashList
          ref={list}
          data={profiles}
          maintainVisibleContentPosition={noAnchoring}
          renderItem={renderItem}
          keyExtractor={keyExtractor}
          contentContainerStyle={styles.content}
          ItemSeparatorComponent={Gap}
          ListEmptyComponent={<NoCards onRetry={() => load(localeId)} />}
          refreshControl={
            <PullToRefresh refreshing={isFetching} onRefresh={() => load(localeId)} color={appColors.main} />
          }
        />
        <MigrationSuccessTip />
      </View>
      <DeleteProfileDialog visible={deletion.isOpen} profile={deletion.item} onClose={deletion.close} />
      <MigrationNotice visible={migration.isOpen} profile={migration.item} onClose={migration.close} />
      <UnsavedGuard />
    </ProfileListProvider>
  )
}

/** Shown while there are no cards: a skeleton until the list has loaded, then the error or an empty state. */
function NoCards({onRetry}: {onRetry: () => void}) {
  const isLoading = useAppSelector(
    ({supplier}) => supplier.profile.isFetchingProfiles || !supplier.profile.profilesLocaleId,
  )
  const error = useAppSelector(state => state.supplier.profile.error)
  if (isLoading) return <Skeleton />
  return error ? <TryAgain error={error} onPress={onRetry} /> : <EmptyState />
}

function useDeletedMessage() {
  const dispatch = useAppDispatch()
  const isDeleted = useAppSelector(state => state.supplier.profile.profileDeleted)
  const name = useAppSelector(state => state.supplier.profile.deletedProfileName)
  useOnTurnTrue(isDeleted, () =>
    dispatch(
      triggerSnackbar(
        <FormattedMessage id="profileList.deleteProfileSuccess" defaultMessage="成功刪除 {name}" values={{name}} />,
        null,
        true,
        false,
      ),
    ),
  )
}

const Gap = () => <View style={styles.gap} />
const noAnchoring = {disabled: true}
const keyExtractor = ({id}: SupplierProfile) => String(id)
/** On a small phone, a centred title would leave too little room for the buttons. */
const widths = WIDTH < 360 ? {left: 1, center: 2, right: 3} : {left: 1, center: 1, right: 1}

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: colorTokens.white},
  buttons: {flexDirection: 'row', alignItems: 'center', columnGap: 6},
  content: {padding: 16, paddingBottom: dimensions.screenSafeAreaBottom},
  gap: {height: 16},
})
