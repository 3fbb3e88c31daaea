import {useState} from 'react'
import type {ReactNode} from 'react'
import {ScrollView, StyleSheet, Text, View} from 'react-native'
import {FormattedMessage, useIntl} from 'react-intl'
import {InfoCircleSVGIcon} from '@/Component/icons'
import {LegacySheetBottom} from '@/Component/layers/LegacySheetBottom'
import {Ripple} from '@/Component/buttons/Ripple'
import {appColors, colorTokens, dimensions, shadow, typography} from '@/Component/tokens'

const header = {id: 'quoteTemplate.templateTipHeader', defaultMessage: '成功報價秘訣'}

const tips = [
  {
    title: <FormattedMessage id="quoteTemplate.templateTipItemTitle1" defaultMessage="態度友善，樂於助人" />,
    content: (
      <FormattedMessage
        id="quoteTemplate.templateTipItemContent1"
        defaultMessage="客戶偏向喜歡看到語氣友善的報價，而且要針對其需要，才會留下好印象。"
      />
    ),
  },
  {
    title: <FormattedMessage id="quoteTemplate.templateTipItemTitle2" defaultMessage="展示你有才能與資格" />,
    content: (
      <FormattedMessage
        id="quoteTemplate.templateTipItemContent2"
        defaultMessage="客戶會想知道為何聘用你，放把握機會好好展示你的相關服務經驗及專業資格。"
      />
    ),
  },
  {
    title: <FormattedMessage id="quoteTemplate.templateTipItemTitle3" defaultMessage="解說你的價錢" />,
    content: (
      <FormattedMessage
        id="quoteTemplate.templateTipItemContent3"
        defaultMessage="讓你的客戶清晰知道報價包括些甚麼服務細節，以及有何因素會影響總價錢。"
      />
    ),
  },
  {
    title: <FormattedMessage id="quoteTemplate.templateTipItemTitle4" defaultMessage="設定下一個步驟" />,
    content: (
      <FormattedMessage
        id="quoteTemplate.templateTipItemContent4"
        defaultMessage="向客戶說明該作甚麼步驟去開始這項服務，並在結尾向客人問一個小問題去保持對話進行。"
      />
    ),
  },
]

/** How to write a quote that wins the job. */
export function Tips() {
  const {formatMessage} = useIntl()
  const [isOpen, setIsOpen] = useState(false)
  const close = () => setIsOpen(false)
  return (
    <>
      <Fab
        icon={<InfoCircleSVGIcon color={appColors.main} />}
        label={formatMessage(header)}
        onPress={() => setIsOpen(true)}
      />
      <LegacySheetBottom
        visible={isOpen}
        label={<FormattedMessage {...header} />}
        showDivider
        onClosedPress={close}
        onBackdropPress={close}
      >
        <ScrollView contentContainerStyle={styles.tips}>
          {tips.map(({title, content}, index) => (
            <View key={index} style={styles.tip}>
              <Text style={typography.BodyTitle}>{title}</Text>
              <Text style={styles.content}>{content}</Text>
            </View>
          ))}
        </ScrollView>
      </LegacySheetBottom>
    </>
  )
}

interface FabProps {
  icon: ReactNode
  /** For screen readers. */
  label: string
  onPress: () => void
}

/** A round button that floats over the lower right corner. */
const Fab = ({icon, label, onPress}: FabProps) => (
  <Ripple aria-label={label} onPress={onPress} rippleContainerBorderRadius={FAB_SIDE / 2} style={styles.fab}>
    {icon}
  </Ripple>
)

const FAB_SIDE = 56

const styles = StyleSheet.create({
  tips: {padding: 16, paddingBottom: dimensions.screenSafeAreaBottom, rowGap: 16},
  tip: {rowGap: 4},
  content: {...typography.BodyLight, color: colorTokens.grey50},
  fab: {
    ...shadow.buttonShadow,
    position: 'absolute',
    right: 16,
    bottom: dimensions.fabAbsoluteBottom,
    width: FAB_SIDE,
    height: FAB_SIDE,
    borderRadius: FAB_SIDE / 2,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colorTokens.white,
  },
})
