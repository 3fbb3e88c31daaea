import {type ReactNode, useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {Field, Form} from 'react-final-form'
import {BaseButton} from '@/Component/buttons/BaseButton'
import {Divider} from '@/Component/lists/Divider'
import {FilterTab} from '@/Component/bars/FilterTab'
import {RadioSheetBottom} from '@/Component/layers/RadioSheetBottom'
import {SettingsRowItem} from '@/Component/lists/SettingsRowItem'
import {SimpleCheckbox} from '@/Component/fields/SimpleCheckbox'
import {Switch} from '@/Component/fields/Switch'
import {SwitchControl} from '@/Component/fields/SwitchControl'
import {Tabs} from '@/Component/bars/Tabs'
import {TextareaControl} from '@/Component/fields/TextareaControl'
import {TypePicker} from '@/Component/fields/TypePicker'
import {CalendarSVGIcon, DocumentSVGIcon, RightSVGIcon, SearchSVGIcon} from '@/Component/icons'
import {TextInput} from '@/Component/fields/legacy/TextInput'
import {colorTokens} from '@/Component/tokens'
import {checkPrice, composeValidators, minLength, required, validEmail} from '@/Component/fields/validators'
import {type PartProps, Section, useSay} from './Section'
import {Contents} from './contents'
import {Sheets} from './sheets'

/** Fields, choices, sheets, long texts and lists, each in its states. */
export function Forms() {
  const say = useSay()
  return (
    <View style={styles.page}>
      <Fields say={say} />
      <Choices say={say} />
      <Rows say={say} />
      <Sheets say={say} />
      <Contents say={say} />
    </View>
  )
}

const Column = ({children}: {children: ReactNode}) => <View style={styles.column}>{children}</View>

function Fields({say}: PartProps) {
  return (
    <Section name="Fields">
      <Form
        onSubmit={() => undefined}
        initialValues={{title: say('搬屋（一房）', 'Home moving (one room)')}}
        render={() => (
          <Column>
            <Field
              name="title"
              validate={required}
              render={props => (
                <TextInput
                  {...props}
                  isRequired
                  label={say('服務名稱', 'Service name')}
                  lengthLimit={35}
                  textInputProps={{placeholder: say('例如：搬屋', 'Such as: moving')}}
                />
              )}
            />
            <Field
              name="price"
              validate={composeValidators(required, checkPrice)}
              render={props => (
                <TextInput
                  {...props}
                  label={say('價錢', 'Price')}
                  prefix="$"
                  max={9999999}
                  textInputProps={{keyboardType: 'numeric', placeholder: '0'}}
                />
              )}
            />
            <Field
              name="email"
              validate={composeValidators(required, validEmail)}
              render={props => (
                <TextInput
                  {...props}
                  label={say('電郵', 'Email')}
                  assistiveText={say('只用作收據', 'For receipts only')}
                />
              )}
            />
            <TextInput
              label={say('錯誤', 'Error')}
              value="abc"
              customError={say('請填寫正確電郵地址', 'Please fill in the valid email address')}
            />
            <TextInput
              focused
              label={say('選單打開中', 'With an open menu')}
              value={say('搬屋', 'Moving')}
              leadingIcon={<SearchSVGIcon width={16} height={16} />}
              hideAssistiveSpace
            />
            <TextInput
              label={say('停用', 'Disabled')}
              value={say('不能更改', 'Cannot be changed')}
              textInputProps={{editable: false}}
              trailingIcon={<CalendarSVGIcon color={colorTokens.grey} />}
            />
            <TextInput label={say('載入中', 'Loading')} value="…" loading hideAssistiveSpace />
            <Field
              name="details"
              validate={minLength(5)}
              render={props => (
                <TextInput
                  {...props}
                  label={say('描述', 'Description')}
                  lengthLimit={1000}
                  customTextareaHeight={150}
                  textInputProps={{multiline: true}}
                />
              )}
            />
            <Field
              name="comment"
              validate={required}
              render={props => (
                <TextareaControl
                  {...props}
                  label={say('留言', 'Comment')}
                  inputProps={{
                    maxLength: 200,
                    placeholder: say('告訴客人你的經驗', 'Tell the customer about your experience'),
                  }}
                />
              )}
            />
            <Field
              name="template"
              render={props => <SwitchControl {...props} label={say('儲存為新範本', 'Save as a new template')} />}
            />
          </Column>
        )}
      />
    </Section>
  )
}

function Choices({say}: PartProps) {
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
  const kinds = [
    {value: 'quotes', label: say('報價', 'Quotes')},
    {value: 'orders', label: say('訂單', 'Orders'), hasDot: true},
  ]
  const longKinds = [
    ...kinds,
    {value: 'long', label: say('很長很長很長很長的名稱', 'A name longer than its place'), hasDot: true},
  ]
  return (
    <Section name="Choices">
      <Column>
        <Switch value={isOn} onPress={setIsOn} label={say('公開檔案', 'Publish the profile')} />
        <Switch
          value={isOn}
          onPress={setIsOn}
          type="list"
          labelPosition="left"
          label={say(
            '遙距服務：客人可以透過視像或電話完成整個服務，不用見面',
            'Remote service: the whole service is given by video or phone, without a meeting',
          )}
        />
        <Switch disabled label={say('停用', 'Disabled')} />
        <View style={styles.row}>
          <SimpleCheckbox checked={isChecked} onPress={setIsChecked} aria-label={say('同意', 'Agree')} />
          <SimpleCheckbox
            checked={!isChecked}
            onPress={value => setIsChecked(!value)}
            aria-label={say('不同意', 'Disagree')}
          />
        </View>
      </Column>
      <TypePicker selectedValue={kind} onPress={setKind} items={kinds} />
      <TypePicker selectedValue={kind} onPress={setKind} items={longKinds} />
      <Tabs
        selectedValue={tab}
        onPress={setTab}
        items={[
          {value: 0, label: say('服務資料', 'Details')},
          {value: 1, label: say('對話', 'Chat'), count: 3},
        ]}
      />
      <Tabs
        selectedValue={tab}
        onPress={setTab}
        showShadow
        items={[0, 1, 2, 3, 4].map(value => ({
          value,
          label: say(`第${value + 1}頁`, `Page ${value + 1}`),
          count: value === 1 ? 120 : 0,
        }))}
      />
      <View style={styles.row}>
        <RadioSheetBottom
          header={say('狀態', 'Status')}
          options={statuses}
          selectedValue={status}
          onConfirm={setStatus}
        >
          <FilterTab
            fitContent
            showDownArrow
            selected={status !== 'all'}
            label={statuses.find(({value}) => value === status)?.label}
          />
        </RadioSheetBottom>
        <FilterTab fitContent selected avatar="/pictures/portrait/anyone.svg" label={say('已選', 'Chosen')} />
        <FilterTab
          fitContent
          disabled
          selected
          showDownArrow
          icon={<CalendarSVGIcon />}
          label={say('停用', 'Disabled')}
        />
      </View>
      <FilterTab
        showDownArrow
        icon={<CalendarSVGIcon />}
        label={say(
          '由2026年12月1日至2026年12月31日的所有已完成訂單',
          'All orders that were completed between 1 and 31 December 2026',
        )}
      />
    </Section>
  )
}

function Rows({say}: PartProps) {
  const press = () => undefined
  const long = say('一個很長很長很長很長很長很長很長很長的名稱', 'A name that is much longer than there is room for it')
  return (
    <Section name="Rows">
      <Column>
        <BaseButton
          label={say('銀行卡', 'Bank card')}
          leftIcon={<DocumentSVGIcon />}
          rightIcon={<RightSVGIcon />}
          onPress={press}
        />
        <BaseButton label={long} rightText={say('預設', 'Default')} onPress={press} />
        <BaseButton label={say('停用', 'Disabled')} disabled onPress={press} />
      </Column>
      <View>
        <SettingsRowItem
          leftText={say('語言', 'Language')}
          rightText={say('繁體中文', 'English')}
          farRightIcon
          onPress={press}
        />
        <Divider />
        <SettingsRowItem
          leftText={say('銀行卡', 'Bank card')}
          leftIcon={<DocumentSVGIcon />}
          rightIcon={<CalendarSVGIcon />}
          onPress={press}
        />
        <Divider />
        <SettingsRowItem
          leftText={say('電郵', 'Email')}
          rightText="a.rather.long.address@a.rather.long.company.example.com"
          farRightIcon
          onPress={press}
        />
        <Divider />
        <SettingsRowItem leftText={long} rightText={say('繁體中文', 'English')} farRightIcon onPress={press} />
        <Divider />
        <SettingsRowItem
          leftText={say('停用', 'Disabled')}
          rightText={say('未能使用', 'Not available')}
          farRightIcon
          disabled
        />
      </View>
    </Section>
  )
}

const styles = StyleSheet.create({
  page: {backgroundColor: colorTokens.white},
  column: {rowGap: 12},
  row: {flexDirection: 'row', columnGap: 12, alignItems: 'center'},
})
