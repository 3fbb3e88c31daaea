import {FormattedMessage} from 'react-intl'
import {StyleSheet, View} from 'react-native'
import {useCommonLabel} from '@/Component/displayable'
import {FilterTab} from '@/Component/bars/FilterTab'
import {IconButton} from '@/Component/buttons/IconButton'
import {ProfileSVGIcon, SearchSVGIcon} from '@/Component/icons'
import {RadioSheetBottom} from '@/Component/layers/RadioSheetBottom'
import {UserAvatar} from '@/Component/pictures/UserAvatar'
import {useAppSelector} from '@/core'
import {useConversationFilters} from '../ConversationListContext'
import {conversationListMessages} from '../texts'

const allProfiles = <FormattedMessage {...conversationListMessages.allProfile} />

/** Filters the conversations by one of the pro's profiles, and has the button that opens the search. */
export function ProfileFilter({onSearchPress}: {onSearchPress: () => void}) {
  const {selectedProfileId, setSelectedProfileId} = useConversationFilters()
  const commonLabel = useCommonLabel()
  const profiles = useAppSelector(state => state.supplier.profile.profiles)
  const selected = profiles.find(({id}) => String(id) === selectedProfileId)
  const profileOptions = profiles
    .filter(({status}) => status === 'ON')
    .map(({id, profileName, logoUrl}) => ({
      value: String(id),
      label: profileName,
      logo: logoUrl,
    }))

  return (
    <View style={styles.row}>
      <View style={styles.filter}>
        <RadioSheetBottom
          header={<FormattedMessage {...conversationListMessages.selectProfile} />}
          options={[{value: '', label: allProfiles, withEmptyLogo: true}, ...profileOptions]}
          selectedValue={selectedProfileId}
          onConfirm={setSelectedProfileId}
        >
          <FilterTab
            showDownArrow
            label={selected ? selected.profileName : allProfiles}
            icon={selected ? undefined : <ProfileSVGIcon />}
            iconComponent={selected && <UserAvatar src={selected.logoUrl} size={36} />}
          />
        </RadioSheetBottom>
      </View>
      <IconButton
        icon={<SearchSVGIcon />}
        iconColor="black"
        color="white"
        size={46}
        aria-label={commonLabel('search')}
        onPress={onSearchPress}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', columnGap: 12, paddingHorizontal: 16, paddingVertical: 12},
  filter: {flex: 1},
})
