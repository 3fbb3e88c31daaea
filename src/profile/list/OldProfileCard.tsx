import {StyleSheet, Text, View} from 'react-native'
import {FormattedMessage} from 'react-intl'
import {Touchable} from '@/Component/buttons/Touchable'
import {PencilSVGIcon} from '@/Component/icons'
import {UserAvatar} from '@/Component/pictures/UserAvatar'
import {colorTokens, typography} from '@/Component/tokens'
import {Gradient} from '@/platform/gradient'
import type {SupplierProfile} from '../requests'
import {cardStyles} from './cardStyles'
import {OldProfileTag} from './CardTags'
import {MediaPanel, MediaTile} from './MediaSection'

interface OldProfileCardProps {
  profile: SupplierProfile
  localeId: string
  onPress: (profile: SupplierProfile) => void
}

/** A profile of the old model. It is shown faded, and a press starts its migration. */
export function OldProfileCard({profile, localeId, onPress}: OldProfileCardProps) {
  const {cateogryLabels, profileName, logoUrl, medias} = profile
  return (
    <Touchable onPress={() => onPress(profile)} style={cardStyles.card}>
      <OldProfileTag />
      <View style={cardStyles.head}>
        <UserAvatar src={logoUrl} size={32} />
        <Text numberOfLines={1} style={cardStyles.name}>
          {Array.isArray(cateogryLabels) ? cateogryLabels.join(localeId.includes('zh') ? '，' : ', ') : profileName}
        </Text>
        <PencilSVGIcon width={20} height={20} color={colorTokens.grey20} />
      </View>
      <View style={styles.faded}>
        <View aria-hidden style={StyleSheet.absoluteFill}>
          <MediaPanel>
            {medias?.slice(0, 5).map(media => (
              <MediaTile key={media.id} media={media} />
            ))}
          </MediaPanel>
        </View>
        <Gradient colors={veil} locations={[0, 0.45, 1]} angle={180} style={styles.veil}>
          <Text style={styles.notice}>
            <FormattedMessage
              id="profileList.profileCard.oldProfleWarningContent"
              defaultMessage="因應「一個類別，一個檔案」的新安排，此檔案即將停用。未來30日內，檔案仍會顯示並可用於報價，但不能編輯，其後將會停用。請建立並上架新版本檔案，評價及聘用記錄將會保留。"
            />
          </Text>
        </Gradient>
      </View>
    </Touchable>
  )
}

const veil = [colorTokens.white60, colorTokens.black80, colorTokens.black] as const

const styles = StyleSheet.create({
  /** Extends to the card's edges. */
  faded: {marginHorizontal: -16, marginBottom: -16, paddingHorizontal: 16},
  veil: {marginHorizontal: -16, paddingTop: 64, paddingHorizontal: 16, paddingBottom: 16},
  notice: {...typography.SmallLight, color: colorTokens.white},
})
