import {useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {Button} from '@/Component/buttons/Button'
import {CalendarPicker} from '@/Component/calendar/CalendarPicker'
import {ConfirmBoxModal} from '@/Component/layers/ConfirmBoxModal'
import {ErrorModal} from '@/Component/layers/ErrorModal'
import {ImageUploadOptionModal} from '@/Component/layers/ImageUploadOptionModal'
import {LegacySheetBottom} from '@/Component/layers/LegacySheetBottom'
import {ToSettingConfirmBox} from '@/Component/layers/ToSettingConfirmBox'
import {TextInput} from '@/Component/fields/legacy/TextInput'
import {type PartProps, Section} from './Section'

const names = [
  'confirm',
  'long confirm',
  'error',
  'settings',
  'legacy settings',
  'legacy sheet',
  'busy legacy sheet',
  'photo',
  'legacy photo',
  'calendar',
] as const

export function Sheets({say}: PartProps) {
  const [opened, setOpened] = useState<(typeof names)[number] | null>(null)
  const [hasFailed, setHasFailed] = useState(false)
  const [day, setDay] = useState('')
  const close = () => setOpened(null)
  return (
    <Section name="Dialogs and sheets">
      <View style={styles.wrap}>
        {names.map(name => (
          <Button key={name} size="small" color="secondary" label={name} onPress={() => setOpened(name)} />
        ))}
      </View>
      <ConfirmBoxModal
        isVisible={opened === 'confirm'}
        title={say('刪除範本？', 'Delete the template?')}
        showCancelButton
        message={say('刪除後不能復原。', 'This cannot be undone.')}
        confirmText={say('刪除', 'Delete')}
        onConfirmPress={close}
        onCancelPress={close}
        onRequestClose={close}
      />
      <ConfirmBoxModal
        isVisible={opened === 'long confirm'}
        isLongContent
        centerTitle
        title={say('服務條款', 'Terms of service')}
        showCancelButton
        disbaledButton={['confirm']}
        message={say('請先閱讀以下條款。', 'Please read these terms first. ').repeat(60)}
        onCancelPress={close}
        onRequestClose={close}
      >
        <TextInput label={say('你的名字', 'Your name')} />
      </ConfirmBoxModal>
      <ErrorModal visible={opened === 'error'} onClose={close} />
      <ToSettingConfirmBox
        useV2
        visible={opened === 'settings'}
        msgType="fileUploader"
        onConfirm={close}
        onClose={close}
      />
      <ToSettingConfirmBox visible={opened === 'legacy settings'} msgType="audio" onConfirm={close} onClose={close} />
      <LegacySheetBottom
        visible={opened === 'legacy sheet'}
        hasTextInput
        label={say('聯絡方法', 'Contact method')}
        showDivider
        errorBox={{visible: hasFailed, onClose: () => setHasFailed(false)}}
        onBackdropPress={close}
        onClosedPress={close}
      >
        <View style={styles.sheet}>
          <TextInput label={say('電話', 'Phone')} />
          <Button color="appColor" label={say('確定', 'Confirm')} onPress={() => setHasFailed(true)} />
        </View>
      </LegacySheetBottom>
      <LegacySheetBottom
        visible={opened === 'busy legacy sheet'}
        showLoading
        pageHeight={300}
        label={say('儲存中', 'Saving')}
        onBackdropPress={close}
      />
      <ImageUploadOptionModal useV2 visible={opened === 'photo'} onClose={close} onOptionPress={close} />
      <ImageUploadOptionModal visible={opened === 'legacy photo'} onClose={close} onOptionPress={close} />
      <CalendarPicker
        visible={opened === 'calendar'}
        minDate="2019-01-01"
        maxDate="2099-12-31"
        currentDate={day}
        onDateChange={setDay}
        onPickerClose={close}
        footerComponent={
          <View style={styles.sheet}>
            <Button color="appColor" label={say('確定', 'Confirm')} onPress={close} />
          </View>
        }
      />
    </Section>
  )
}

const styles = StyleSheet.create({
  wrap: {flexDirection: 'row', flexWrap: 'wrap', gap: 8, alignItems: 'center'},
  sheet: {padding: 16, rowGap: 8},
})
