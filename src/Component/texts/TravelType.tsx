import {type StyleProp, Text, type TextStyle} from 'react-native'

const names = {
  zh: {TOCUSTOMER: '上門服務', TOPROVIDER: '門市服務', REMOTE: '遙距服務'},
  en: {TOCUSTOMER: 'Travel to customer', TOPROVIDER: 'Travel to pro', REMOTE: 'Online or phone'},
}
const isTravelType = (type: string): type is keyof typeof names.en => Object.hasOwn(names.en, type)

interface TravelTypeProps {
  travelTypes?: readonly string[] | null
  locale?: string
  textStyles?: StyleProp<TextStyle>
}

/** Where the service takes place, in words. Types that this version of the app does not know are left out. */
export function travelTypeText(travelTypes: TravelTypeProps['travelTypes'], locale?: string): string {
  const language = names[!locale || locale.startsWith('zh') ? 'zh' : 'en']
  return (travelTypes ?? [])
    .filter(isTravelType)
    .map(type => language[type])
    .join(',')
}

export const TravelType = ({travelTypes, locale, textStyles}: TravelTypeProps) => (
  <Text selectable style={textStyles}>
    {travelTypeText(travelTypes, locale)}
  </Text>
)
