import {useState} from 'react'
import {ScrollView, StyleSheet} from 'react-native'
import {FormattedMessage} from 'react-intl'
import {FilterTab} from '@/Component/bars/FilterTab'
import {RadioButton} from '@/Component/fields/RadioButton'
import {ProfileSVGIcon} from '@/Component/icons'
import {SheetBottom} from '@/Component/layers/SheetBottom'
import {UserAvatar} from '@/Component/pictures/UserAvatar'
import {dimensions} from '@/Component/tokens'
import {useAppSelector} from '@/core'
import type {OrderListFilter} from '../requests'
import {selectContractProfiles} from '../selectors'

type ProfileId = OrderListFilter['profileId']

interface ProfileFilterProps {
  selectedId: ProfileId
  /** Without an id: the orders of all profiles. */
  onSelect: (id: ProfileId) => void
}

/** Filters the orders by profile. With a single profile there is nothing to choose. */
export function ProfileFilter({selectedId, onSelect}: ProfileFilterProps) {
  const profiles = useAppSelector(selectContractProfiles)
  const [isOpen, setIsOpen] = useState(false)
  const hasChoice = profiles.length > 1
  const chosen = hasChoice ? profiles.find(({id}) => id === selectedId) : profiles[0]

  const close = () => setIsOpen(false)
  const choose = (id: ProfileId) => {
    close()
    onSelect(id)
  }
  return (
    <>
      <FilterTab
        disabled={profiles.length === 0}
        showDownArrow={hasChoice}
        selected={hasChoice && !!chosen}
        label={chosen ? chosen.profileName : allProfiles}
        icon={profileIcon}
        iconComponent={chosen && <UserAvatar src={chosen.logoUrl} size={36} />}
        onPress={hasChoice ? () => setIsOpen(true) : undefined}
      />
      <SheetBottom
        visible={isOpen}
        label={<FormattedMessage id="orderList.selectProfile" defaultMessage="選擇專家檔案" />}
        onBackdropPress={close}
        onClosedPress={close}
      >
        <ScrollView role="radiogroup" contentContainerStyle={styles.list}>
          <RadioButton
            withEmptyLogo
            label={allProfiles}
            selected={!chosen}
            onPress={() => choose(undefined)}
            testID="select_all_profile"
          />
          {profiles.map(({id, profileName, logoUrl}) => (
            <RadioButton
              key={id}
              logo={logoUrl}
              withEmptyLogo
              label={profileName}
              selected={id === chosen?.id}
              onPress={() => choose(id)}
              testID={`select_profile_${id}`}
            />
          ))}
        </ScrollView>
      </SheetBottom>
    </>
  )
}

const allProfiles = <FormattedMessage id="orderList.allProfile" defaultMessage="全部檔案" />
const profileIcon = <ProfileSVGIcon />

const styles = StyleSheet.create({
  list: {rowGap: 8, paddingHorizontal: 16, paddingTop: 16, paddingBottom: dimensions.screenSafeAreaBottom},
})
