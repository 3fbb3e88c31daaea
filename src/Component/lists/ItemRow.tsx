import {memo, type ReactNode} from 'react'
import {type ImageStyle, type StyleProp, StyleSheet, Text, View} from 'react-native'
import type {Displayable} from '../displayable'
import {type IconSource, IconSlot} from '../buttons/IconSlot'
import {colorsV1, colorTokens, typography} from '../tokens'

export interface ItemRowProps {
  title?: Displayable
  content?: string | number | null
  hideBorder?: boolean
  children?: ReactNode
  rightIcon?: IconSource
  iconStyle?: StyleProp<ImageStyle>
}

/** A small title over a value that can be selected and copied. */
export const ItemRow = memo(function ItemRow({
  title,
  content,
  hideBorder = false,
  children,
  rightIcon,
  iconStyle,
}: ItemRowProps) {
  const tint = StyleSheet.flatten(iconStyle)?.tintColor as string | undefined
  return (
    <View style={[styles.row, hideBorder && {borderBottomColor: 'transparent'}]}>
      <Text style={styles.title}>{title}</Text>
      {!!content && (
        <View style={styles.line}>
          <Text selectable style={styles.content}>
            {content}
          </Text>
          {rightIcon ? (
            <IconSlot icon={rightIcon} size={20} color={tint} style={iconStyle} />
          ) : (
            <View style={styles.noIcon} />
          )}
        </View>
      )}
      {children}
    </View>
  )
})

const styles = StyleSheet.create({
  row: {paddingVertical: 16, borderBottomWidth: 1, borderBottomColor: colorsV1.surfaceOverlay},
  title: {...typography.Tiny, color: colorTokens.grey, marginBottom: 4},
  line: {flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between'},
  content: {...typography.BodyRegular, color: colorTokens.black, flexShrink: 1, minWidth: 0},
  noIcon: {width: 20, height: 20},
})
