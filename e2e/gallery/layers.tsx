import {useState} from 'react'
import {StyleSheet, Text, View} from 'react-native'
import {useDispatch} from 'react-redux'
import {BackClickModal} from '@/Component/layers/BackClickModal'
import {Button} from '@/Component/buttons/Button'
import {DialogWrapper} from '@/Component/layers/DialogWrapper'
import {ErrorDialog} from '@/Component/layers/ErrorDialog'
import {SheetBottom} from '@/Component/layers/SheetBottom'
import * as icons from '@/Component/icons'
import {type SnackbarType, triggerSnackbar} from '@/core/overlays/snackbarSlice'
import {colorTokens, typography} from '@/Component/tokens'
import {Row} from './Row'
import {type PartProps, Section} from './Section'
import {TextField} from './fields'

type Layer = 'dialog' | 'picture' | 'long' | 'error' | 'sheet' | 'form' | 'next' | 'loading' | 'bare' | null

export function Layers({say}: PartProps) {
  const [open, setOpen] = useState<Layer>(null)
  const [isFailed, setIsFailed] = useState(false)
  const [nextLayer, setNextLayer] = useState<Layer>(null)
  const [log, setLog] = useState<string[]>([])
  const close = () => setOpen(null)
  const logEvent = (event: string) => () => setLog(events => [...events, event])
  const opener = (layer: Exclude<Layer, null>, label: string) => (
    <Button
      size="tiny"
      color="grey"
      label={label}
      onPress={() => {
        setNextLayer(null)
        setLog([])
        setOpen(layer)
      }}
    />
  )
  const sentence = say('發出後，客戶會即時收到你的報價。', 'The customer sees your quote as soon as you send it. ')
  return (
    <Section name="Dialogs and sheets">
      <Row>
        {opener('dialog', say('對話框', 'Dialog'))}
        {opener('picture', say('圖示對話框', 'With icon'))}
        {opener('long', say('長對話框', 'Long dialog'))}
        {opener('error', say('錯誤', 'Error'))}
        {opener('sheet', say('底部面板', 'Sheet'))}
        {opener('form', say('表格面板', 'Form sheet'))}
        {opener('loading', say('載入中', 'Loading sheet'))}
        {opener('bare', say('無標題面板', 'Bare sheet'))}
      </Row>
      <Text role="status" aria-label="events" style={typography.SmallLight}>
        {log.join(' · ')}
      </Text>
      <DialogWrapper
        visible={open === 'dialog'}
        header={say('要略過這個項目嗎？', 'Skip this request?')}
        alignCenter
        message={say('略過後不會再看到這個項目。', 'You won’t see it again.')}
        onRequestClose={close}
        onDismiss={logEvent('dismissed')}
        actions={[
          {label: 'cancel', onPress: close, color: 'grey'},
          {label: 'confirm', onPress: close},
        ]}
      />
      <DialogWrapper
        visible={open === 'picture'}
        middleIcon={<icons.SuccessSVGIcon />}
        header={say('報價已發出', 'Quote sent')}
        onRequestClose={close}
        actions={[{label: 'close', onPress: close}]}
      />
      <DialogWrapper
        visible={open === 'long'}
        header={say('服務條款', 'Terms')}
        message={sentence.repeat(60)}
        onRequestClose={close}
        actions={[{label: 'confirm', onPress: close}]}
      />
      <ErrorDialog
        visible={open === 'error'}
        errors={{errorMessage: say('網絡不穩定，請再試一次。', 'The line is poor. Please try again.')}}
        onClose={close}
      />

      <SheetBottom
        visible={open === 'sheet'}
        label={say('選擇報價方式', 'Choose how to quote')}
        onClosedPress={close}
        onBackdropPress={close}
        testID="sheet"
        onAnimationEnd={logEvent('opened')}
        onCloseAnimationEnd={() => {
          logEvent('closed')()
          setOpen(nextLayer)
        }}
        onDismiss={logEvent('dismissed')}
        errorBox={{
          visible: isFailed,
          error: {message: say('這一項未能使用', 'This is not available')},
          onClose: () => setIsFailed(false),
        }}
      >
        <View style={styles.sheet}>
          <Text style={typography.BodyLight}>{sentence}</Text>
          <Button
            color="appColor"
            label={say('下一個面板', 'Next sheet')}
            onPress={() => {
              setNextLayer('next')
              close()
            }}
          />
          <Button variant="outlined" label={say('出錯', 'Fail')} onPress={() => setIsFailed(true)} />
        </View>
      </SheetBottom>
      <SheetBottom
        visible={open === 'next'}
        showBackButton
        label={say('下一步', 'Next step')}
        onClosedPress={close}
        onBackdropPress={close}
      >
        <View style={styles.sheet}>
          <Text style={typography.BodyLight}>{sentence}</Text>
        </View>
      </SheetBottom>
      <SheetBottom
        visible={open === 'form'}
        hasTextInput
        label={say('自我介紹', 'About you')}
        onClosedPress={close}
        onBackdropPress={close}
        headerRightComponent={<Text style={typography.BodyLight}>{say('儲存', 'Save')}</Text>}
      >
        <View style={styles.sheet}>
          <TextField label={say('名稱', 'Name')} />
        </View>
      </SheetBottom>
      <SheetBottom
        visible={open === 'loading'}
        showLoading
        label={say('載入中', 'Loading')}
        onClosedPress={close}
        onBackdropPress={close}
      >
        <View style={styles.sheet}>
          <Text style={typography.BodyLight}>{sentence}</Text>
        </View>
      </SheetBottom>
      <BackClickModal
        isShow={open === 'bare'}
        onRequestClose={close}
        renderContent={() => (
          <View style={[styles.sheet, {backgroundColor: colorTokens.white}]}>
            <Text style={typography.BodyLight}>{sentence}</Text>
          </View>
        )}
      />
    </Section>
  )
}

export function Messages({say}: PartProps) {
  const dispatch = useDispatch()
  const show = (type: SnackbarType) =>
    dispatch(
      triggerSnackbar(say('已複製到剪貼簿', 'Copied to the clipboard'), undefined, false, false, 24, false, type),
    )
  return (
    <Section name="Snackbar">
      <Row>
        {(['normal', 'success', 'error'] as const).map(type => (
          <Button key={type} size="tiny" color="grey" label={type} onPress={() => show(type)} />
        ))}
      </Row>
    </Section>
  )
}

const styles = StyleSheet.create({
  sheet: {padding: 16, gap: 12, paddingBottom: 24},
})
