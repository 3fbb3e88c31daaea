import {useState} from 'react'
import {ScrollView, StyleSheet, Text, View} from 'react-native'
import {FormattedMessage} from 'react-intl'
import {Button} from '@/Component/buttons/Button'
import {RadioButton} from '@/Component/fields/RadioButton'
import {SheetBottom} from '@/Component/layers/SheetBottom'
import {colorTokens, typography} from '@/Component/tokens'
import {useAppSelector} from '@/core'
import {Footer} from '../form'
import type {ProfileId} from '../requests'
import {selectProfileId, selectProfiles} from '../selectors'
import {wideTitle} from './wideTitle'

interface CopyBasicInfoModalProps {
  visible: boolean
  onClose: () => void
  onSelected: (id: ProfileId) => void
  onCloseAnimationEnd: () => void
}

/** Offers to copy the basic information of another profile. */
export function CopyBasicInfoModal({visible, onClose, onSelected, onCloseAnimationEnd}: CopyBasicInfoModalProps) {
  const openId = useAppSelector(selectProfileId)
  const profiles = useAppSelector(selectProfiles).filter(({id}) => id !== openId)
  const [chosen, setChosen] = useState<ProfileId>()
  if (!profiles.length) return null
  return (
    <SheetBottom
      visible={visible}
      onClosedPress={onClose}
      onBackdropPress={onClose}
      onCloseAnimationEnd={onCloseAnimationEnd}
      flexNum={wideTitle}
      label={<FormattedMessage id="createProfile.copyBasicInfoModal.header" defaultMessage="複製基本資料" />}
    >
      <ScrollView style={styles.list} contentContainerStyle={styles.content}>
        <Text style={styles.description}>
          <FormattedMessage
            id="createProfile.copyBasicInfoModal.description"
            defaultMessage="您可從已建立的檔案中的基本資料複製到此檔案，並加以編輯內容，以節省建立檔案的時間。"
          />
        </Text>
        <Text role="heading" style={styles.heading}>
          <FormattedMessage id="createProfile.copyBasicInfoModal.selectProfile" defaultMessage="選擇檔案" />
        </Text>
        <View role="radiogroup" style={styles.profiles}>
          {profiles.map(({id, profileName, cateogryLabels}) => (
            <RadioButton
              key={id}
              value={id}
              label={profileName || cateogryLabels?.join(', ')}
              selected={id === chosen}
              onPress={setChosen}
            />
          ))}
        </View>
      </ScrollView>
      <Footer
        leftButton={
          <Button
            variant="outlined"
            color="grey"
            onPress={onClose}
            customButtonContainerStyle={styles.longLabel}
            label={
              <FormattedMessage id="createProfile.copyBasicInfoModal.cancelButtonLabel" defaultMessage="不用了，謝謝" />
            }
          />
        }
        rightButton={
          <Button
            color="appColor"
            disabled={chosen === undefined}
            onPress={() => chosen !== undefined && onSelected(chosen)}
            label={<FormattedMessage id="createProfile.confirm" defaultMessage="確定" />}
          />
        }
      />
    </SheetBottom>
  )
}

const styles = StyleSheet.create({
  list: {flexShrink: 1},
  content: {padding: 16, paddingTop: 24},
  description: {...typography.SmallLight, color: colorTokens.grey},
  heading: {...typography.BodyBold, marginTop: 16, marginBottom: 8},
  profiles: {rowGap: 8},
  // Keeps the label on one line on a small phone.
  longLabel: {paddingHorizontal: 8},
})
