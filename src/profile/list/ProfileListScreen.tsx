import {useCallback, useEffect} from 'react'
import {StyleSheet, Text, View} from 'react-native'
import {FormattedMessage} from 'react-intl'
import {Header} from '@/Component/bars/Header'
import {IconButton} from '@/Component/buttons/IconButton'
import {useSpoken} from '@/Component/displayable'
import {PlusSVGIcon} from '@/Component/icons'
import {FlashList} from '@/Component/lists/FlashList'
import {appColors, colorTokens, typography} from '@/Component/tokens'
import {LoadingScreen} from '@/Component/waiting/LoadingScreen'
import {fetchProfiles, useAppDispatch, useAppSelector} from '@/core'
import type {ScreenProps} from '@/core'
import {clock} from '@/platform/clock'
import {PullToRefresh} from '@/platform/pull-to-refresh'
import type {SupplierProfile} from '../requests'
import {selectListLocale, selectProfiles} from '../selectors'
import {useProfileList} from '../useOwner'
import {ProfileCard} from './ProfileCard'

/** The pro's profiles, and the way to a new one. */
export function ProfileListScreen({navigation}: ScreenProps) {
  const dispatch = useAppDispatch()
  const spoken = useSpoken()
  const profiles = useAppSelector(selectProfiles)
  const localeId = useAppSelector(selectListLocale)
  const isFetching = useAppSelector(state => state.supplier.profile.isFetchingProfiles)
  useProfileList()
  const load = useCallback(() => dispatch(fetchProfiles({localeId})), [dispatch, localeId])
  useEffect(() => clock.afterInteractions(load), [load])

  return (
    <View style={styles.screen}>
      <Header
        leftIconButtonType={{type: 'back', onPress: navigation.goBack}}
        title={<FormattedMessage id="profileList.header" defaultMessage="專家檔案" />}
        rightComponent={(
          <IconButton size={30} color="white" icon={<PlusSVGIcon />} iconColor="black"
            aria-label={spoken('add')}
            onPress={() => navigation.navigate('CreateSupplierProfile', {pageFrom: 'list'})} />
        )}
      />
      <FlashList
        data={profiles}
        renderItem={renderItem}
        keyExtractor={keyExtractor}
        contentContainerStyle={styles.content}
        ItemSeparatorComponent={Gap}
        ListEmptyComponent={isFetching ? <LoadingScreen /> : <NoProfile />}
        refreshControl={<PullToRefresh refreshing={isFetching} onRefresh={load} color={appColors.main} />}
      />
    </View>
  )
}

const NoProfile = () => (
  <Text style={styles.none}><FormattedMessage id="profileList.emptyRecordMessage" defaultMessage="暫時未有檔案" /></Text>
)
const Gap = () => <View style={styles.gap} />
const renderItem = ({item}: {item: SupplierProfile}) => <ProfileCard profile={item} />
const keyExtractor = ({id}: SupplierProfile) => String(id)

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: colorTokens.white},
  content: {padding: 16},
  gap: {height: 16},
  none: {...typography.BodyLight, color: colorTokens.grey, textAlign: 'center', marginTop: 52},
})
