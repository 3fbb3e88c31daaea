import {type ReactNode, useState} from 'react'
import {StyleSheet, Text, View} from 'react-native'
import {Field, Form} from 'react-final-form'
import {BaseButton} from '@/Component/BaseButton'
import {Button} from '@/Component/Button'
import {CalendarPicker} from '@/Component/CalendarPicker'
import {CardSkeleton} from '@/Component/CardSkeleton'
import {ConfirmBoxModal} from '@/Component/ConfirmBoxModal'
import {DescriptionWithMedia} from '@/Component/DescriptionWithMedia'
import {Divider} from '@/Component/Divider'
import {Dot} from '@/Component/Dot'
import {EndOfList} from '@/Component/EndOfList'
import {ErrorModal} from '@/Component/ErrorModal'
import {FileUploader} from '@/Component/FileUploader'
import {FilterTab} from '@/Component/FilterTab'
import {FooterButtonWrapper} from '@/Component/FooterButtonWrapper'
import {ImageUploadOptionModal} from '@/Component/ImageUploadOptionModal'
import {LegacySheetBottom} from '@/Component/LegacySheetBottom'
import {ListFooterLoading} from '@/Component/ListFooterLoading'
import {LoadingScreen} from '@/Component/LoadingScreen'
import {ProgressCircle} from '@/Component/ProgressCircle'
import {ProjectTimeLabel} from '@/Component/ProjectTimeLabel'
import {QuotePriceLabel} from '@/Component/QuotePriceLabel'
import {RadioSheetBottom} from '@/Component/RadioSheetBottom'
import {RippleIconButton} from '@/Component/RippleIconButton'
import {SettingsRowItem} from '@/Component/SettingsRowItem'
import {SimpleCheckbox} from '@/Component/SimpleCheckbox'
import {Switch} from '@/Component/Switch'
import {SwitchControl} from '@/Component/SwitchControl'
import {Tabs} from '@/Component/Tabs'
import {Tag} from '@/Component/Tag'
import {TextareaControl} from '@/Component/TextareaControl'
import {ToSettingConfirmBox} from '@/Component/ToSettingConfirmBox'
import {TravelType} from '@/Component/TravelType'
import {TruncatedContent} from '@/Component/TruncatedContent'
import {TypePicker} from '@/Component/TypePicker'
import {UploadThumbnailButton} from '@/Component/UploadThumbnailButton'
import {CalendarSVGIcon, DocumentSVGIcon, FacebookSVGIcon, InfoSVGIcon, RightSVGIcon, SuccessSVGIcon, TelephoneSVGIcon} from '@/Component/icons'
import {TextInput} from '@/Component/kit/TextInput'
import {colorTokens, typography} from '@/Component/tokens'
import {useDisplayLocale} from '@/Component/useDisplayLocale'
import {checkPrice, composeValidators, minLength, required, validEmail} from '@/Component/validators'

/** Fields, choices, sheets, long texts and lists, each in its states. */
export function Forms() {
  const isChinese = useDisplayLocale().includes('zh')
  const say = (zh: string, en: string) => isChinese ? zh : en
  return (
    <View style={styles.page}>
      <Fields say={say} />
      <Choices say={say} />
      <Sheets say={say} />
      <Labels say={say} />
      <Texts say={say} />
      <Calendars />
      <Uploads />
      <Lists say={say} />
    </View>
  )
}

interface Part {say: (zh: string, en: string) => string}

function Section({name, children}: {name: string; children: ReactNode}) {
  return <View style={styles.section} testID={`gallery-${name}`}><Text role="heading" style={typography.Large}>{name}</Text>{children}</View>
}

function Fields({say}: Part) {
  return (
    <Section name="Fields">
      <Form onSubmit={() => undefined} initialValues={{title: say('搬屋（一房）', 'Home moving (one room)')}} render={() => (
        <View style={styles.column}>
          <Field name="title" validate={required} render={props => (
            <TextInput {...props} label={say('服務名稱', 'Service name')} lengthLimit={35} textInputProps={{placeholder: say('例如：搬屋', 'Such as: moving')}} />
          )} />
          <Field name="price" validate={composeValidators(required, checkPrice)} render={props => (
            <TextInput {...props} label={say('價錢', 'Price')} prefix="$" max={9999999} textInputProps={{keyboardType: 'numeric', placeholder: '0'}} />
          )} />
          <Field name="email" validate={composeValidators(required, validEmail)} render={props => (
            <TextInput {...props} label={say('電郵', 'Email')} assistiveText={say('只用作收據', 'For receipts only')} />
          )} />
          <TextInput label={say('錯誤', 'Error')} value="abc" customError={say('請填寫正確電郵地址', 'Please fill in the valid email address')} />
          <TextInput label={say('停用', 'Disabled')} value={say('不能更改', 'Cannot be changed')} textInputProps={{editable: false}} trailingIcon={<CalendarSVGIcon color={colorTokens.grey} />} />
          <TextInput label={say('載入中', 'Loading')} value="…" loading hideAssistiveSpace />
          <Field name="details" validate={minLength(5)} render={props => (
            <TextInput {...props} label={say('描述', 'Description')} lengthLimit={1000} customTextareaHeight={150} textInputProps={{multiline: true}} />
          )} />
          <Field name="comment" validate={required} render={props => (
            <TextareaControl {...props} label={say('留言', 'Comment')} inputProps={{maxLength: 200, placeholder: say('告訴客人你的經驗', 'Tell the customer about your experience')}} />
          )} />
          <Field name="template" render={props => <SwitchControl {...props} label={say('儲存為新範本', 'Save as a new template')} />} />
        </View>
      )} />
    </Section>
  )
}

function Choices({say}: Part) {
  const [isOn, setIsOn] = useState(true)
  const [isChecked, setIsChecked] = useState(true)
  const [kind, setKind] = useState('quotes')
  const [tab, setTab] = useState(0)
  const [status, setStatus] = useState('all')
  const statuses = [
    {value: 'all', label: say('所有狀態', 'All statuses')},
    {value: 'hired', label: say('已聘用', 'Hired')},
    {value: 'done', label: say('已完成', 'Completed')},
  ]
  return (
    <Section name="Choices">
      <View style={styles.column}>
        <Switch value={isOn} onPress={setIsOn} label={say('公開檔案', 'Publish the profile')} />
        <Switch value={isOn} onPress={setIsOn} type="list" labelPosition="left" label={say('遙距服務', 'Remote service')} />
        <Switch disabled label={say('停用', 'Disabled')} />
        <View style={styles.row}>
          <SimpleCheckbox checked={isChecked} onPress={setIsChecked} aria-label={say('同意', 'Agree')} />
          <SimpleCheckbox checked={!isChecked} onPress={value => setIsChecked(!value)} aria-label={say('不同意', 'Disagree')} />
        </View>
      </View>
      <TypePicker selectedValue={kind} onPress={setKind} items={[
        {value: 'quotes', label: say('報價', 'Quotes')},
        {value: 'orders', label: say('訂單', 'Orders'), hasDot: true},
      ]} />
      <Tabs selectedValue={tab} onPress={setTab} items={[{value: 0, label: say('服務資料', 'Details')}, {value: 1, label: say('對話', 'Chat'), count: 3}]} />
      <Tabs selectedValue={tab} onPress={setTab} items={[0, 1, 2, 3, 4].map(value => ({value, label: say(`第${value + 1}頁`, `Page ${value + 1}`)}))} />
      <View style={styles.row}>
        <RadioSheetBottom header={say('狀態', 'Status')} options={statuses} selectedValue={status} onConfirm={setStatus}>
          <FilterTab fitContent showDownArrow selected={status !== 'all'} label={statuses.find(({value}) => value === status)?.label} />
        </RadioSheetBottom>
        <FilterTab fitContent disabled selected showDownArrow icon={<CalendarSVGIcon />} label={say('停用', 'Disabled')} />
      </View>
      <View>
        <BaseButton label={say('銀行卡', 'Bank card')} leftIcon={<DocumentSVGIcon />} rightIcon={<RightSVGIcon />} onPress={() => undefined} />
        <SettingsRowItem leftText={say('語言', 'Language')} rightText={say('繁體中文', 'English')} farRightIcon onPress={() => undefined} />
        <Divider />
        <SettingsRowItem leftText={say('停用', 'Disabled')} farRightIcon disabled />
      </View>
    </Section>
  )
}

type Opened = 'confirm' | 'error' | 'settings' | 'legacy settings' | 'legacy sheet' | 'photo' | 'legacy photo' | null

function Sheets({say}: Part) {
  const [opened, setOpened] = useState<Opened>(null)
  const close = () => setOpened(null)
  const names: Array<NonNullable<Opened>> = ['confirm', 'error', 'settings', 'legacy settings', 'legacy sheet', 'photo', 'legacy photo']
  return (
    <Section name="Dialogs and sheets">
      <View style={styles.wrap}>
        {names.map(name => <Button key={name} size="small" color="secondary" label={name} onPress={() => setOpened(name)} />)}
      </View>
      <ConfirmBoxModal isVisible={opened === 'confirm'} title={say('刪除範本？', 'Delete the template?')} showCancelButton
        message={say('刪除後不能復原。', 'This cannot be undone.')} confirmText={say('刪除', 'Delete')} onConfirmPress={close} onCancelPress={close} onRequestClose={close} />
      <ErrorModal visible={opened === 'error'} onClose={close} />
      <ToSettingConfirmBox useV2 visible={opened === 'settings'} msgType="fileUploader" onConfirm={close} onClose={close} />
      <ToSettingConfirmBox visible={opened === 'legacy settings'} msgType="audio" onConfirm={close} onClose={close} />
      <LegacySheetBottom visible={opened === 'legacy sheet'} label={say('聯絡方法', 'Contact method')} showDivider onBackdropPress={close} onClosedPress={close}>
        <View style={styles.sheet}><TextInput label={say('電話', 'Phone')} /><Button color="appColor" label={say('確定', 'Confirm')} onPress={close} /></View>
      </LegacySheetBottom>
      <ImageUploadOptionModal useV2 visible={opened === 'photo'} onClose={close} onOptionPress={close} />
      <ImageUploadOptionModal visible={opened === 'legacy photo'} onClose={close} onOptionPress={close} />
    </Section>
  )
}

const hour = 3600000
function Labels({say}: Part) {
  const locale = useDisplayLocale()
  const [now] = useState(Date.now)
  const ago = (hours: number) => new Date(now - hours * hour).toISOString()
  return (
    <Section name="Labels">
      <View style={styles.wrap}>
        <Tag label={say('訪客', 'Guest')} />
        <Tag label={say('小', 'Tiny')} size="tiny" />
        <Tag label={say('已選', 'Chosen')} isActive onPress={() => undefined} />
        <Tag label={say('未選', 'Not chosen')} onPress={() => undefined} containerStyle={styles.border} />
        <View style={styles.dark}><Tag label={say('深色上', 'On dark')} color="grey" onPress={() => undefined} /></View>
        <Dot size={8} />
      </View>
      <QuotePriceLabel priceType="RANGE" minPrice={300} maxPrice={1200} priceInfo={say('小時', 'hour')} />
      <QuotePriceLabel priceType="FIXED" price={1234.5} priceInfo={say('連同一段很長很長的備註，講明包括什麼和不包括什麼', 'with a long remark about what is included and what is not')} />
      <QuotePriceLabel priceType="NMI" />
      <View style={styles.wrap}>{[0, 3, 72, 24 * 60, 24 * 800].map(hours => <ProjectTimeLabel key={hours} createdTime={ago(hours)} locale={locale} />)}</View>
      <TravelType travelTypes={['TOCUSTOMER', 'REMOTE']} locale={locale} textStyles={typography.BodyLight} />
      <View style={styles.row}>
        <RightSVGIcon /><FacebookSVGIcon /><SuccessSVGIcon /><TelephoneSVGIcon /><InfoSVGIcon />
        <RippleIconButton icon={<CalendarSVGIcon />} aria-label={say('日曆', 'Calendar')} onPress={() => undefined} />
        <RippleIconButton icon={<CalendarSVGIcon />} aria-label={say('停用', 'Disabled')} disabled />
      </View>
    </Section>
  )
}

function Texts({say}: Part) {
  const sentence = say('我們有十二年搬屋經驗，準時、細心，收費清楚。', 'Twelve years of moving homes: on time, careful and clearly priced. ')
  const stored = JSON.stringify([
    {type: 'paragraph', children: [{text: say('關於我們', 'About us'), font: 'headline3', bold: true}]},
    {type: 'paragraph', children: [{text: sentence.repeat(3)}]},
    {type: 'numbered-list', children: [1, 2, 3].map(number => ({type: 'list-item', children: [{text: say(`步驟${number}`, `Step ${number}`)}]}))},
    {type: 'list', children: [{type: 'list-item', children: [{text: sentence}]}]},
  ])
  return (
    <Section name="Long texts">
      <DescriptionWithMedia collapsible description={[{type: 'JSON', value: stored}, {type: 'TITLE', value: say('標題', 'Title')}]} />
      <DescriptionWithMedia description={[{type: 'JSON', value: '{broken'}, {type: 'TEXT', value: say('壞了的內容不影響其他。', 'Broken content leaves the rest alone.')}]} />
      <TruncatedContent iconButton collapsedHeight={60}><Text style={typography.BodyLight}>{sentence.repeat(6)}</Text></TruncatedContent>
    </Section>
  )
}

function Calendars() {
  const [day, setDay] = useState('')
  const [today] = useState(() => new Date())
  const [nextWeek] = useState(() => [3, 4, 5, 6, 7, 8].map(count => new Date(today.getTime() + count * 24 * hour).toISOString().slice(0, 10)))
  return (
    <Section name="Calendar">
      <View style={styles.wide}>
        <CalendarPicker noModal noCloseButton minDate="2019-01-01" maxDate={today} currentDate={day} onDateChange={setDay} />
        <CalendarPicker noModal hideLeftColumn enableDates={nextWeek} selectedDays={nextWeek} dayDots={{[nextWeek[0] ?? '']: [colorTokens.vakoRed, colorTokens.vakoBlue]}} />
      </View>
    </Section>
  )
}

function Uploads() {
  const [told, setTold] = useState('')
  const tell = (result: string | string[]) => setTold(String(result))
  return (
    <Section name="Upload">
      <View style={styles.row}>
        <FileUploader mediaCategory="QUOTE" selectionLimit={3} testID="photos" onUploadCompleted={tell} onError={tell} />
        <FileUploader isFile mediaCategory="BGID" testID="documents" onUploadCompleted={tell} onError={tell} />
        <UploadThumbnailButton onPress={() => setTold('tile')} />
      </View>
      <Text testID="upload-result">{told}</Text>
    </Section>
  )
}

function Lists({say}: Part) {
  return (
    <Section name="Lists">
      <CardSkeleton />
      <ListFooterLoading />
      <EndOfList />
      <View style={styles.row}><ProgressCircle /><ProgressCircle size={44} /><LoadingScreen /></View>
      <FooterButtonWrapper><Button color="appColor" label={say('發出報價', 'Send the quote')} onPress={() => undefined} /></FooterButtonWrapper>
    </Section>
  )
}

const styles = StyleSheet.create({
  page: {backgroundColor: colorTokens.white},
  section: {padding: 16, rowGap: 16},
  column: {rowGap: 12},
  row: {flexDirection: 'row', columnGap: 12, alignItems: 'center'},
  wrap: {flexDirection: 'row', flexWrap: 'wrap', gap: 8, alignItems: 'center'},
  wide: {marginHorizontal: -16},
  sheet: {padding: 16, rowGap: 8},
  border: {borderWidth: 1},
  dark: {backgroundColor: colorTokens.black, padding: 4, borderRadius: 20},
})
