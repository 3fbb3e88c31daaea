import {memo} from 'react'
import {StyleSheet, Text, View} from 'react-native'
import {FormattedMessage} from 'react-intl'
import {Touchable} from '@/Component/buttons/Touchable'
import {UserAvatar} from '@/Component/pictures/UserAvatar'
import {colorTokens, typography} from '@/Component/tokens'
import {navigationService} from '@/core'
import type {ProfileStatus, SupplierProfile} from '../requests'

const statuses: Partial<Record<ProfileStatus, [id: string, defaultMessage: string]>> = {
  ON: ['profileList.profileCard.profileOn', '已上架'],
  OFF: ['profileList.profileCard.profileOff', '未上架'],
  READY_ON: ['profileList.profileCard.readyOn', '可上架'],
  READY_REVIEW: ['profileList.profileCard.readyReview', '審批中'],
  REJECT: ['profileList.profileCard.rejected', '未獲批准'],
}

/** Drafts, and profiles that lack their contract, are finished in the wizard; all others are edited. */
function open({id: profileId, status, needProListingContract, prolistingContract, readProListingTC}: SupplierProfile) {
  const isContracted = !needProListingContract || (prolistingContract && readProListingTC)
  if (status === 'DRAFT' || !isContracted) {
    navigationService.navigate({routeName: 'CreateSupplierProfile', params: {profileId, pageFrom: 'list'}})
  } else {
    navigationService.navigate({routeName: 'ProfileEdit', params: {profileId}})
  }
}

export const ProfileCard = memo(function ProfileCard({profile}: {profile: SupplierProfile}) {
  const {status = 'DRAFT', profileName, cateogryLabels, logoUrl} = profile
  const [id, defaultMessage] = statuses[status] ?? ['profileList.profileCard.cannotProfileOn', '未能上架']
  return (
    <Touchable role="button" onPress={() => open(profile)} style={styles.card}>
      <UserAvatar src={logoUrl} size={40} />
      <View style={styles.texts}>
        <Text style={typography.BodyTitle}>{profileName || cateogryLabels?.[0]}</Text>
        <Text style={styles.detail}>{cateogryLabels?.join(', ')}</Text>
      </View>
      <Text style={styles.detail}><FormattedMessage id={id} defaultMessage={defaultMessage} /></Text>
    </Touchable>
  )
})

const styles = StyleSheet.create({
  card: {
    flexDirection: 'row', alignItems: 'center', columnGap: 12, padding: 16, borderWidth: 1, borderColor: colorTokens.grey10,
    borderRadius: 8,
  },
  texts: {flex: 1, rowGap: 2},
  detail: {...typography.SmallLight, color: colorTokens.grey},
})
