import {type StyleProp, Text, type TextStyle} from 'react-native'

const names = {
  zh: {TOCUSTOMER: '上門服務', TOPROVIDER: '門市服務', REMOTE: '遙距服務'},
  en: {TOCUSTOMER: 'Travel to customer', TOPROVIDER: 'Travel to pro', REMOTE: 'Online or phone'},
}
const isKnown = (type: string): type is keyof typeof names.en => Object.hasOwn(names.en, type)

interface TravelTypeProps {
  travelTypes?: readonly string[] | null
  locale?: string
  textStyles?: StyleProp<TextStyle>
}

export function TravelType({travelTypes, locale, textStyles}: TravelTypeProps) {
  const language = names[locale === 'en' ? 'en' : 'zh']
  const text = (travelTypes ?? []).map(type => isKnown(type) ? language[type] : type).join(',')
  return <Text selectable style={textStyles}>{text}</Text>
}
