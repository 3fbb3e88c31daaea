import {FormattedMessage} from 'react-intl'
import {StyleSheet, View} from 'react-native'
import {useSpoken} from '@/Component/displayable'
import {FilterTab} from '@/Component/FilterTab'
import {IconButton} from '@/Component/IconButton'
import {ProfileSVGIcon, SearchSVGIcon} from '@/Component/icons'
import {RadioSheetBottom} from '@/Component/RadioSheetBottom'
import {UserAvatar} from '@/Component/UserAvatar'
import {useAppSelector} from '@/core'

interface ProfileFilterProps {
  /** Empty for all profiles. */
  selectedProfileId: string
  onChange: (profileId: string) => void
  onSearchPress: () => void
}

const allProfiles = <FormattedMessage id="conversationListScreen.allProfile" defaultMessage="全部檔案" />

/** Narrows the list to what came through one of the pro's profiles. */
export function ProfileFilter({selectedProfileId, onChange, onSearchPress}: ProfileFilterProps) {
  const spoken = useSpoken()
  const profiles = useAppSelector(state => state.supplier.profile.profiles)
  const selected = profiles.find(({id}) => String(id) === selectedProfileId)
  const listed = profiles.filter(({status}) => status === 'ON').map(({id, profileName, logoUrl}) => ({
    value: String(id), label: profileName, logo: logoUrl,
  }))

  return (
    <View style={styles.row}>
      <View style={styles.filter}>
        <RadioSheetBottom
          header={<FormattedMessage id="conversationListScreen.selectProfile" defaultMessage="選擇專家檔案" />}
          options={[{value: '', label: allProfiles, withEmptyLogo: true}, ...listed]}
          selectedValue={selectedProfileId}
          onConfirm={onChange}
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
        aria-label={spoken('search')}
        onPress={onSearchPress}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', columnGap: 12, paddingHorizontal: 16, paddingVertical: 12},
  filter: {flex: 1},
})
