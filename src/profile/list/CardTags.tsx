import type {ReactElement, ReactNode} from 'react'
import {StyleSheet, Text, View} from 'react-native'
import {FormattedMessage} from 'react-intl'
import {Touchable} from '@/Component/buttons/Touchable'
import {ErrorSVGIcon, InfoCircleSVGIcon, PlusSVGIcon, RightSVGIcon} from '@/Component/icons'
import {appColors, colorTokens, typography} from '@/Component/tokens'

interface TagContentProps {
  icon: ReactElement
  children: ReactNode
  isWarning?: boolean
}

const TagContent = ({icon, children, isWarning = false}: TagContentProps) => (
  <View style={[styles.tag, isWarning && styles.warning]}>
    {icon}
    <Text style={[styles.label, isWarning && styles.warningLabel]}>{children}</Text>
    <RightSVGIcon width={12} height={12} color={isWarning ? colorTokens.error : colorTokens.black} />
  </View>
)

/** Extends the touch area no further than the next row of tags. */
const tagHitSlop = {top: 8, bottom: 8}

export const ProgressTag = ({onPress, currentProgress}: {onPress: () => void; currentProgress: number}) => (
  <Touchable onPress={onPress} hitSlop={tagHitSlop}>
    <TagContent icon={<InfoCircleSVGIcon width={14} height={14} color={appColors.main} />}>
      <FormattedMessage
        id="profileList.profileCard.progressTag.profileProgress"
        defaultMessage="檔案完成進度： {number}/12"
        values={{
          number: (
            <Text key="number" style={styles.number}>
              {currentProgress}
            </Text>
          ),
        }}
      />
    </TagContent>
  </Touchable>
)

interface CreateLanguageTagProps {
  /** The language that the profile lacks. */
  missing: 'en' | 'zh'
  onPress: () => void
}

export const CreateLanguageTag = ({missing, onPress}: CreateLanguageTagProps) => (
  <Touchable onPress={onPress} hitSlop={tagHitSlop}>
    <TagContent icon={<PlusSVGIcon width={14} height={14} color={appColors.main} />}>
      {missing === 'en' ? (
        <FormattedMessage id="profileList.profileCard.createLanguageTag.createEn" defaultMessage="建立英文版本" />
      ) : (
        <FormattedMessage id="profileList.profileCard.createLanguageTag.createZh" defaultMessage="建立中文版本" />
      )}
    </TagContent>
  </Touchable>
)

/** Not a button: the whole card can be pressed. */
export const OldProfileTag = () => (
  <TagContent isWarning icon={<ErrorSVGIcon width={14} height={14} color={colorTokens.error} />}>
    <FormattedMessage id="profileList.profileCard.oldProfleWarning" defaultMessage="即將停用" />
  </TagContent>
)

const styles = StyleSheet.create({
  tag: {
    flexDirection: 'row',
    alignItems: 'center',
    columnGap: 4,
    paddingVertical: 4,
    paddingHorizontal: 8,
    borderRadius: 4,
    backgroundColor: appColors[5],
  },
  warning: {alignSelf: 'flex-start', backgroundColor: colorTokens.vakoRed10},
  label: typography.Tiny,
  warningLabel: {color: colorTokens.error},
  number: {...typography.Tiny, color: appColors[15]},
})
