import type {ReactNode} from 'react'
import {StyleSheet, Text, View} from 'react-native'
import {Touchable} from '@/Component/buttons/Touchable'
import {useCommonLabel, useTextOf} from '@/Component/displayable'
import type {Displayable} from '@/Component/displayable'
import {PencilSVGIcon} from '@/Component/icons'
import {Divider} from '@/Component/lists/Divider'
import {appColors, colorTokens, typography} from '@/Component/tokens'

interface InfoItemProps {
  title: Displayable
  /** A plain text, or elements with their own style. */
  children: ReactNode
  showDivider?: boolean
  onEditPress?: () => void
  /** Of the edit button. */
  testID?: string
}

/** A value under its title, with a pencil where it may be changed. */
export function InfoItem({title, children, showDivider = true, onEditPress, testID}: InfoItemProps) {
  const textOf = useTextOf()
  const commonLabel = useCommonLabel()
  const isText = typeof children === 'string' || typeof children === 'number'
  return (
    <>
      <View style={styles.row}>
        <View style={styles.texts}>
          <Text style={styles.title}>{title}</Text>
          {isText ? <Text style={typography.BodyRegular}>{children}</Text> : children}
        </View>
        {onEditPress && (
          <Touchable
            aria-label={`${commonLabel('edit')} ${textOf(title)}`}
            hitSlop={12}
            onPress={onEditPress}
            testID={testID}
          >
            <PencilSVGIcon width={20} height={20} color={appColors.main} />
          </Touchable>
        )}
      </View>
      {showDivider && <Divider style={styles.divider} />}
    </>
  )
}

const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', columnGap: 16},
  texts: {flex: 1, rowGap: 4},
  title: {...typography.SmallLight, color: colorTokens.grey50},
  divider: {marginVertical: 16},
})
