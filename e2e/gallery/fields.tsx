import {useState} from 'react'
import {Text} from 'react-native'
import {Dropdown, type DropdownProps} from '@/Component/fields/Dropdown'
import {RadioButton, type RadioButtonProps} from '@/Component/fields/RadioButton'
import {TextInput, type TextInputProps} from '@/Component/fields/TextInput'
import {Textarea, type TextareaProps} from '@/Component/fields/Textarea'
import {typography} from '@/Component/tokens'
import {type PartProps, Section} from './Section'

export function TextField({value = '', ...rest}: TextInputProps & {value?: string}) {
  const [text, setText] = useState(value)
  return <TextInput {...rest} inputProps={{...rest.inputProps, value: text}} onChange={setText} />
}
function Area({value = '', ...rest}: TextareaProps & {value?: string}) {
  const [text, setText] = useState(value)
  return <Textarea {...rest} inputProps={{...rest.inputProps, value: text}} onChange={setText} />
}

export function Fields({say}: PartProps) {
  const hint = say('請輸入', 'Type here')
  const long = say('客戶要求星期六上午十時在沙田上課，', 'The customer wants lessons on Saturday at ten in Sha Tin. ')
  return (
    <Section name="Text fields">
      <TextField
        label={say('名稱', 'Name')}
        subLabel={say('客戶會看到', 'Customers see it')}
        inputProps={{placeholder: hint}}
      />
      <TextField
        label={say('電話', 'Phone')}
        value="9123 4567"
        prefixComponent={<Text style={typography.BodyLight}>+852</Text>}
        useClearAll
      />
      <TextField
        label={say('價錢', 'Price')}
        value="380"
        suffixComponent={<Text style={typography.BodyLight}>HKD</Text>}
        showTextLength
        inputProps={{maxLength: 8}}
        assistiveText={say('不包括材料', 'Without materials')}
      />
      <TextField
        label={say('電郵', 'E-mail')}
        value="chan@"
        error={say('請填寫正確電郵地址', 'Please enter a valid e-mail address')}
      />
      <TextField label={say('已確認', 'Confirmed')} value="chan@example.com" disabled />
      <Area
        label={say('留言', 'Message')}
        inputProps={{placeholder: hint, maxLength: 200}}
        assistiveText={say('不要留下電話', 'Leave no phone number')}
      />
      <Area
        label={say('長留言', 'Long message')}
        value={long.repeat(12)}
        error={say('太長了', 'Too long')}
        inputProps={{maxLength: 200}}
      />
      <Area label={say('不能更改', 'Fixed')} value={long} disabled customTextareaHeight={80} />
    </Section>
  )
}

export function Options({say}: PartProps) {
  const [chosen, setChosen] = useState<unknown>('hour')
  const option = (props: RadioButtonProps<unknown>) => (
    <RadioButton key={String(props.value)} {...props} selected={chosen === props.value} onPress={setChosen} />
  )
  const units = [
    {label: say('每小時', 'Per hour'), value: 'hour', searchValue: 'hour 每小時'},
    {label: say('每堂', 'Per lesson'), value: 'lesson', searchValue: 'lesson 每堂'},
    {label: say('全部工作', 'Whole job'), value: 'job', searchValue: 'job 全部工作'},
  ]
  const list = (props: Partial<DropdownProps<unknown>>) => (
    <Dropdown
      label={say('收費單位', 'Unit')}
      options={units}
      selectedValue={chosen}
      onChange={setChosen}
      optionListTitle={say('選擇收費單位', 'Choose a unit')}
      {...props}
    />
  )
  return (
    <Section name="Options">
      {option({label: say('每小時', 'Per hour'), value: 'hour'})}
      {option({
        label: say('每堂', 'Per lesson'),
        value: 'lesson',
        description: say('每堂兩小時', 'Two hours each'),
        markupConfig: {},
      })}
      {option({
        label: say('其他', 'Other'),
        value: 'other',
        type: 'textInput',
        textInputConfig: {placeholder: say('請說明', 'Please explain')},
      })}
      {option({label: say('陳大文', 'Chan Tai Man'), value: 'logo', logo: '/pictures/portrait/chan.svg'})}
      {option({
        label: say('100 個金幣', '100 credits'),
        value: 'price',
        topLeftLabel: say('最受歡迎', 'Popular'),
        topRightLabel: say('九折', '10% off'),
        rightLabel: {value: '$450', originalPriceLabel: '$500', unit: say('月', 'month')},
      })}
      {option({
        label: say('50 個金幣', '50 credits'),
        value: 'price2',
        size: 'large',
        topRightLabel: say('新', 'New'),
        rightLabel: {value: '$250', showDownArrow: true},
      })}
      {option({label: say('小', 'Tiny'), value: 'tiny', size: 'tiny'})}
      {option({label: say('不能選擇', 'Not available'), value: 'off', disabled: true})}
      {option({
        label: say('不能選擇（淺）', 'Not available (pale)'),
        value: 'off2',
        disabled: true,
        disabledStyleVer: '2',
      })}
      {list({})}
      {list({
        label: say('搜尋', 'With search'),
        withSearch: true,
        searchBoxPlaceholder: say('搜尋單位', 'Search units'),
      })}
      {list({
        label: say('未選擇', 'Nothing chosen'),
        selectedValue: '',
        assistiveText: say('可以稍後更改', 'You can change it later'),
      })}
      {list({label: say('錯誤', 'Error'), selectedValue: '', error: {value: say('必須填寫', 'Required')}})}
      {list({label: say('不能更改', 'Disabled'), disabled: true})}
    </Section>
  )
}
