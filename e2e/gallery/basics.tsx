import {type ReactNode, useState} from 'react'
import {StyleSheet, Text, View} from 'react-native'
import {useDispatch} from 'react-redux'
import {BackClickModal} from '@/Component/BackClickModal'
import {Badge} from '@/Component/Badge'
import {Button} from '@/Component/Button'
import {DialogWrapper} from '@/Component/DialogWrapper'
import {Dropdown, type DropdownProps} from '@/Component/Dropdown'
import {EllipsisLoading} from '@/Component/EllipsisLoading'
import {EntryLoading} from '@/Component/EntryLoading'
import {ErrorDialog} from '@/Component/ErrorDialog'
import {Header} from '@/Component/Header'
import {IconButton} from '@/Component/IconButton'
import {ImageViewer, type ViewerItem} from '@/Component/ImageViewer'
import {ItemRow} from '@/Component/ItemRow'
import {LegacyTouchable} from '@/Component/LegacyTouchable'
import {ProgressBar} from '@/Component/ProgressBar'
import {RadioButton, type RadioButtonProps} from '@/Component/RadioButton'
import {RippleButton} from '@/Component/RippleButton'
import {SheetBottom} from '@/Component/SheetBottom'
import {StaticNavbar} from '@/Component/StaticNavbar'
import {TextInput, type TextInputProps} from '@/Component/TextInput'
import {Textarea, type TextareaProps} from '@/Component/Textarea'
import {UserAvatar} from '@/Component/UserAvatar'
import * as icons from '@/Component/icons'
import * as pictures from '@/Component/pictures'
import {type SnackbarType, triggerSnackbar} from '@/Component/snackbar'
import {colorTokens, gradientColor, type GradientName, typography} from '@/Component/tokens'
import {useDisplayLocale} from '@/Component/useDisplayLocale'
import {Gradient} from '@/platform/gradient'

type Say = (zh: string, en: string) => string

export function Basics() {
  const isChinese = useDisplayLocale().includes('zh')
  const say: Say = (zh, en) => isChinese ? zh : en
  return (
    <View>
      <Buttons say={say} />
      <Layers say={say} />
      <Messages say={say} />
      <Fields say={say} />
      <Options say={say} />
      <Bars say={say} />
      <Small say={say} />
      <Media />
      <Drawings />
      <Tokens say={say} />
    </View>
  )
}

export function Section({title, children}: {title: string; children: ReactNode}) {
  return (
    <View style={styles.section}>
      <Text role="heading" style={styles.title}>{title}</Text>
      {children}
    </View>
  )
}
const Row = ({children}: {children: ReactNode}) => <View style={styles.row}>{children}</View>

function Buttons({say}: {say: Say}) {
  const [presses, setPresses] = useState(0)
  const press = () => setPresses(presses + 1)
  const label = say('發出報價', 'Send quote')
  return (
    <Section title="Buttons">
      <Text role="status" style={typography.SmallLight}>{say(`按了 ${presses} 次`, `Pressed ${presses} times`)}</Text>
      <Button label={label} onPress={press} color="appColor" />
      <Button label={label} onPress={press} />
      <Button label={label} onPress={press} color="secondary" />
      <Button label={label} onPress={press} variant="outlined" color="appColor" leftIcon={<icons.SendSVGIcon />} customIconColor="transparent" />
      <Button label={label} onPress={press} variant="outlined" />
      <Button label={say('沒有餘額', 'No credits')} onPress={press} disabled />
      <Row>
        <Button loading label={label} onPress={press} color="appColor" size="small" />
        <Button loading label={label} onPress={press} color="secondary" size="small" />
      </Row>
      <Button
        label={say('這個按鈕的文字很長，長得一行寫不完，所以要分成兩行', 'This label is so long that one line does not hold it, so it takes two')}
        onPress={press} color="appColor" size="medium" />
      <Row>
        <Button label="small" onPress={press} size="small" color="appColor" />
        <Button label="square" onPress={press} size="small" radiusType="square" color="grey" />
        <Button label="tiny" onPress={press} size="tiny" color="appColor" feedback rightIcon={<icons.RightSVGIcon />} customIconColor={colorTokens.white} />
        <Button label="contained" onPress={press} size="tiny" color="appColor" variant="contained" />
      </Row>
      <Row>
        <RippleButton label="Ripple" onPress={press} />
        <RippleButton label="Outline" outline onPress={press} iconSource={<icons.PlusSVGIcon />} />
        <RippleButton label="Text" text onPress={press} />
        <RippleButton label="Off" disabled onPress={press} />
      </Row>
      <Row>
        <IconButton icon="close" color="white" iconColor="black" onPress={press} />
        <IconButton icon="back" onPress={press} />
        <IconButton icon={<icons.ShareSVGIcon />} aria-label="Share" color="secondary" onPress={press} />
        <IconButton icon={<icons.BookmarkSVGIcon />} aria-label="Bookmark" color="white" selected onPress={press} />
        <IconButton icon="close" size="small" color="secondary" onPress={press} />
        <LegacyTouchable onPress={press}><Text style={typography.BodyRegular}>LegacyTouchable</Text></LegacyTouchable>
      </Row>
      <Row>
        <EllipsisLoading />
        <EntryLoading size="small" />
      </Row>
    </Section>
  )
}

type Layer = 'dialog' | 'picture' | 'long' | 'error' | 'sheet' | 'form' | 'next' | 'loading' | 'bare' | null

function Layers({say}: {say: Say}) {
  const [open, setOpen] = useState<Layer>(null)
  const [isFailed, setIsFailed] = useState(false)
  const [then, setThen] = useState<Layer>(null)
  const [log, setLog] = useState<string[]>([])
  const close = () => setOpen(null)
  const note = (event: string) => () => setLog(events => [...events, event])
  const opener = (layer: Exclude<Layer, null>, label: string) => (
    <Button size="tiny" color="grey" label={label} onPress={() => {
      setThen(null)
      setLog([])
      setOpen(layer)
    }} />
  )
  const sentence = say('發出後，客戶會即時收到你的報價。', 'The customer sees your quote as soon as you send it. ')
  return (
    <Section title="Dialogs and sheets">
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
      <Text role="status" aria-label="events" style={typography.SmallLight}>{log.join(' · ')}</Text>
      <DialogWrapper visible={open === 'dialog'} header={say('要略過這個項目嗎？', 'Skip this request?')} alignCenter
        message={say('略過後不會再看到這個項目。', 'You will not see it again.')} onRequestClose={close} onDismiss={note('dismissed')}
        actions={[{label: 'cancel', onPress: close, color: 'grey'}, {label: 'confirm', onPress: close}]} />
      <DialogWrapper visible={open === 'picture'} middleIcon={<icons.SuccessSVGIcon />} header={say('報價已發出', 'Quote sent')}
        onRequestClose={close} actions={[{label: 'close', onPress: close}]} />
      <DialogWrapper visible={open === 'long'} header={say('服務條款', 'Terms')} message={sentence.repeat(60)} onRequestClose={close}
        actions={[{label: 'confirm', onPress: close}]} />
      <ErrorDialog visible={open === 'error'} errors={{errorMessage: say('網絡不穩定，請再試一次。', 'The line is poor. Please try again.')}} onClose={close} />

      <SheetBottom visible={open === 'sheet'} label={say('選擇報價方式', 'Choose how to quote')} onClosedPress={close} onBackdropPress={close} testID="sheet"
        onAnimationEnd={note('opened')} onCloseAnimationEnd={() => {
          note('closed')()
          setOpen(then)
        }} onDismiss={note('dismissed')}
        errorBox={{visible: isFailed, error: {message: say('這一項未能使用', 'This is not available')}, onClose: () => setIsFailed(false)}}>
        <View style={styles.sheet}>
          <Text style={typography.BodyLight}>{sentence}</Text>
          <Button color="appColor" label={say('下一個面板', 'Next sheet')} onPress={() => {
            setThen('next')
            close()
          }} />
          <Button variant="outlined" label={say('出錯', 'Fail')} onPress={() => setIsFailed(true)} />
        </View>
      </SheetBottom>
      <SheetBottom visible={open === 'next'} showBackButton label={say('下一步', 'Next step')} onClosedPress={close} onBackdropPress={close}>
        <View style={styles.sheet}><Text style={typography.BodyLight}>{sentence}</Text></View>
      </SheetBottom>
      <SheetBottom visible={open === 'form'} hasTextInput label={say('自我介紹', 'About you')} onClosedPress={close} onBackdropPress={close}
        headerRightComponent={<Text style={typography.BodyLight}>{say('儲存', 'Save')}</Text>}>
        <View style={styles.sheet}><Field control={TextInput} label={say('名稱', 'Name')} /></View>
      </SheetBottom>
      <SheetBottom visible={open === 'loading'} showLoading label={say('載入中', 'Loading')} onClosedPress={close} onBackdropPress={close}>
        <View style={styles.sheet}><Text style={typography.BodyLight}>{sentence}</Text></View>
      </SheetBottom>
      <BackClickModal isShow={open === 'bare'} onRequestClose={close}
        renderContent={() => <View style={[styles.sheet, {backgroundColor: colorTokens.white}]}><Text style={typography.BodyLight}>{sentence}</Text></View>} />
    </Section>
  )
}

function Messages({say}: {say: Say}) {
  const dispatch = useDispatch()
  const show = (type: SnackbarType) => dispatch(triggerSnackbar(say('已複製到剪貼簿', 'Copied to the clipboard'), undefined, false, false, 24, false, type))
  return (
    <Section title="Snackbar">
      <Row>{(['normal', 'success', 'error'] as const).map(type => <Button key={type} size="tiny" color="grey" label={type} onPress={() => show(type)} />)}</Row>
    </Section>
  )
}

type FieldProps = {control: typeof TextInput; value?: string} & TextInputProps
function Field({control: Control, value = '', ...rest}: FieldProps) {
  const [text, setText] = useState(value)
  return <Control {...rest} inputProps={{...rest.inputProps, value: text}} onChange={setText} />
}
function Area({value = '', ...rest}: TextareaProps & {value?: string}) {
  const [text, setText] = useState(value)
  return <Textarea {...rest} inputProps={{...rest.inputProps, value: text}} onChange={setText} />
}

function Fields({say}: {say: Say}) {
  const hint = say('請輸入', 'Type here')
  const long = say('客戶要求星期六上午十時在沙田上課，', 'The customer wants lessons on Saturday at ten in Sha Tin. ')
  return (
    <Section title="Text fields">
      <Field control={TextInput} label={say('名稱', 'Name')} subLabel={say('客戶會看到', 'Customers see it')} inputProps={{placeholder: hint}} />
      <Field control={TextInput} label={say('電話', 'Phone')} value="9123 4567" prefixComponent={<Text style={typography.BodyLight}>+852</Text>} useClearAll />
      <Field control={TextInput} label={say('價錢', 'Price')} value="380" suffixComponent={<Text style={typography.BodyLight}>HKD</Text>} showTextLength inputProps={{maxLength: 8}}
        assistiveText={say('不包括材料', 'Without materials')} />
      <Field control={TextInput} label={say('電郵', 'E-mail')} value="chan@" error={say('請填寫正確電郵地址', 'Please enter a valid e-mail address')} />
      <Field control={TextInput} label={say('已確認', 'Confirmed')} value="chan@example.com" disabled />
      <Area label={say('留言', 'Message')} inputProps={{placeholder: hint, maxLength: 200}} assistiveText={say('不要留下電話', 'Leave no phone number')} />
      <Area label={say('長留言', 'Long message')} value={long.repeat(12)} error={say('太長了', 'Too long')} inputProps={{maxLength: 200}} />
      <Area label={say('不能更改', 'Fixed')} value={long} disabled customTextareaHeight={80} />
    </Section>
  )
}

function Options({say}: {say: Say}) {
  const [chosen, setChosen] = useState<unknown>('hour')
  const option = (props: RadioButtonProps<unknown>) => <RadioButton key={String(props.value)} {...props} selected={chosen === props.value} onPress={setChosen} />
  const units = [
    {label: say('每小時', 'Per hour'), value: 'hour', searchValue: 'hour 每小時'},
    {label: say('每堂', 'Per lesson'), value: 'lesson', searchValue: 'lesson 每堂'},
    {label: say('全部工作', 'Whole job'), value: 'job', searchValue: 'job 全部工作'},
  ]
  const list = (props: Partial<DropdownProps<unknown>>) => (
    <Dropdown label={say('收費單位', 'Unit')} options={units} selectedValue={chosen} onChange={setChosen} optionListTitle={say('選擇收費單位', 'Choose a unit')} {...props} />
  )
  return (
    <Section title="Options">
      {option({label: say('每小時', 'Per hour'), value: 'hour'})}
      {option({label: say('每堂', 'Per lesson'), value: 'lesson', description: say('每堂兩小時', 'Two hours each'), markupConfig: {}})}
      {option({label: say('其他', 'Other'), value: 'other', type: 'textInput', textInputConfig: {placeholder: say('請說明', 'Please explain')}})}
      {option({label: say('陳大文', 'Chan Tai Man'), value: 'logo', logo: '/pictures/portrait/chan.svg'})}
      {option({label: say('100 個金幣', '100 credits'), value: 'price', topLeftLabel: say('最受歡迎', 'Popular'), topRightLabel: say('九折', '10% off'),
        rightLabel: {value: '$450', originalPriceLabel: '$500', unit: say('月', 'month')}})}
      {option({label: say('50 個金幣', '50 credits'), value: 'price2', size: 'large', topRightLabel: say('新', 'New'), rightLabel: {value: '$250', showDownArrow: true}})}
      {option({label: say('小', 'Tiny'), value: 'tiny', size: 'tiny'})}
      {option({label: say('不能選擇', 'Not available'), value: 'off', disabled: true})}
      {option({label: say('不能選擇（淺）', 'Not available (pale)'), value: 'off2', disabled: true, disabledStyleVer: '2'})}
      {list({})}
      {list({label: say('搜尋', 'With search'), withSearch: true, searchBoxPlaceholder: say('搜尋單位', 'Search units')})}
      {list({label: say('未選擇', 'Nothing chosen'), selectedValue: '', assistiveText: say('可以稍後更改', 'You can change it later')})}
      {list({label: say('錯誤', 'Error'), selectedValue: '', error: {value: say('必須填寫', 'Required')}})}
      {list({label: say('不能更改', 'Disabled'), disabled: true})}
    </Section>
  )
}

function Bars({say}: {say: Say}) {
  const long = say('一個很長很長很長很長很長很長的標題', 'A title that is much too long for its bar')
  return (
    <Section title="Bars">
      <View style={styles.wide}>
        <Header title={say('我的檔案', 'My profile')} leftIconButtonType={{onPress: () => {}}} rightLabelButton={{label: say('儲存', 'Save')}} />
        <Header title={long} leftIconButtonType={{type: 'close', onPress: () => {}}} />
        <StaticNavbar position="relative" showLeft leftAction={() => {}} navTitle={say('錢包', 'Wallet')} showRight rightText={say('說明', 'Help')} />
        <StaticNavbar position="relative" showLeft showCloseIcon navTitle={long} showRight loading progressBar progress={0.35} />
      </View>
      <ProgressBar value={3} total={12} />
      <ProgressBar value={9} total={12} activeColor={colorTokens.vakoGreen10} textColor={colorTokens.vakoGreen20} />
    </Section>
  )
}

function Small({say}: {say: Say}) {
  return (
    <Section title="Avatars, badges, rows">
      <Row>
        <UserAvatar size={50} src="/pictures/portrait/chan.svg" />
        <UserAvatar size={50} />
        <UserAvatar size={50} src="/nothing" />
        <UserAvatar size={50} useSquare />
        <Badge label={say('預設', 'Default')} />
        <Badge type="contained" label="$45" originalPriceLabel="$50" unit={say('月', 'month')} leftIcon={{source: <icons.TagSVGIcon color={colorTokens.white} />}} />
      </Row>
      <ItemRow title={say('銀行', 'Bank')} content={say('恒豐銀行 012-345-678', 'Everbright Harbour Bank 012-345-678')} rightIcon={<icons.CopySVGIcon />} />
      <ItemRow title={say('狀態', 'Status')} content={say('已付款', 'Paid')} hideBorder />
    </Section>
  )
}

const photos: ViewerItem[] = ['lesson', 'studio', 'garden'].map(name => ({
  url: `/pictures/photo/${name}.svg`,
  footerComponent: <Text style={{color: colorTokens.white}}>{name}</Text>,
}))

/** A second of moving colour, drawn here so that no film lies in the repository. */
async function makeFilm(): Promise<string> {
  const canvas = document.createElement('canvas')
  const pen = canvas.getContext('2d')!
  const recorder = new MediaRecorder(canvas.captureStream(25), {mimeType: 'video/webm'})
  const film = new Promise<string>(resolve => {
    recorder.ondataavailable = ({data}) => resolve(URL.createObjectURL(data))
  })
  recorder.start()
  for (let frame = 0; frame < 25; frame++) {
    pen.fillStyle = `hsl(${frame * 14} 60% 60%)`
    pen.fillRect(0, 0, canvas.width, canvas.height)
    await new Promise(requestAnimationFrame)
  }
  recorder.stop()
  return film
}

function Media() {
  const [items, setItems] = useState(photos)
  const [index, setIndex] = useState<number>()
  const play = async () => {
    setItems([...photos, {url: '/pictures/photo/film.svg', mediaType: 'VIDEO', videoUrl: await makeFilm()}])
    setIndex(photos.length)
  }
  return (
    <Section title="Media viewer">
      <Row>
        <Button size="tiny" color="grey" label="Pictures" onPress={() => setIndex(0)} />
        <Button size="tiny" color="grey" label="Video" onPress={() => void play()} />
      </Row>
      <ImageViewer visible={index !== undefined} imageUrls={items} activeIndex={index} onClose={() => setIndex(undefined)} />
    </Section>
  )
}

function Drawings() {
  return (
    <Section title="Icons and pictures">
      <View style={styles.drawings}>
        {Object.entries(icons).map(([name, Icon]) => (
          <View key={name} style={styles.icon}>
            <Icon width={28} height={28} />
            <Text numberOfLines={1} style={styles.name}>{name.replace('SVGIcon', '')}</Text>
          </View>
        ))}
      </View>
      <View style={styles.drawings}>
        {Object.entries(pictures).map(([name, Picture]) => (
          <View key={name} style={styles.picture}>
            <Picture />
            <Text numberOfLines={1} style={styles.name}>{name}</Text>
          </View>
        ))}
      </View>
    </Section>
  )
}

function Tokens({say}: {say: Say}) {
  return (
    <Section title="Type and colours">
      {Object.entries(typography).map(([name, style]) => <Text key={name} style={style}>{name} {say('專業服務', 'Service')}</Text>)}
      <View style={styles.drawings}>
        {Object.entries(colorTokens).map(([name, color]) => (
          <View key={name} style={styles.icon}>
            <View style={[styles.swatch, {backgroundColor: color}]} />
            <Text numberOfLines={1} style={styles.name}>{name}</Text>
          </View>
        ))}
        {(Object.keys(gradientColor) as GradientName[]).map(name => (
          <View key={name} style={styles.icon}>
            <Gradient {...gradientColor[name]} style={styles.swatch} />
            <Text numberOfLines={1} style={styles.name}>{name}</Text>
          </View>
        ))}
      </View>
    </Section>
  )
}

const styles = StyleSheet.create({
  section: {padding: 16, gap: 12},
  title: typography.Title2,
  row: {flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8},
  sheet: {padding: 16, gap: 12, paddingBottom: 24},
  wide: {marginHorizontal: -16, gap: 8},
  drawings: {flexDirection: 'row', flexWrap: 'wrap', gap: 4},
  icon: {width: 67, alignItems: 'center', paddingVertical: 6},
  picture: {alignItems: 'center', width: 170},
  name: {...typography.Overline, marginTop: 4, maxWidth: '100%'},
  swatch: {width: 56, height: 28, borderRadius: 6, borderWidth: 1, borderColor: colorTokens.grey10},
})
