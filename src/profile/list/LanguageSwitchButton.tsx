import {StyleSheet, Text} from 'react-native'
import {FormattedMessage} from 'react-intl'
import {Touchable} from '@/Component/buttons/Touchable'
import {GlobeSVGIcon} from '@/Component/icons'
import {colorTokens, typography} from '@/Component/tokens'

interface LanguageSwitchButtonProps {
  /** The language that a press switches to. */
  language: 'en' | 'zh-hk'
  onPress: () => void
}

export const LanguageSwitchButton = ({language, onPress}: LanguageSwitchButtonProps) => (
  <Touchable onPress={onPress} hitSlop={8} style={styles.pill}>
    <GlobeSVGIcon width={16} height={16} color={colorTokens.black} />
    <Text style={typography.Small}>
      {language === 'en' ? (
        <FormattedMessage id="profileList.enVersion" defaultMessage="英文" />
      ) : (
        <FormattedMessage id="profileList.zhVersion" defaultMessage="中文" />
      )}
    </Text>
  </Touchable>
)

const styles = StyleSheet.create({
  pill: {
    height: 30,
    flexDirection: 'row',
    alignItems: 'center',
    columnGap: 4,
    paddingHorizontal: 8,
    borderWidth: 1,
    borderColor: colorTokens.grey10,
    borderRadius: 15,
  },
})
