import type {ReactElement, ReactNode} from 'react'
import {StyleSheet, Text, View} from 'react-native'
import type {Displayable} from '@/Component/displayable'
import {colorTokens, typography} from '@/Component/tokens'

interface ItemRowProps {
  title: Displayable
  contentPart: {type: 'text'; content?: string} | {type: 'component'; content: ReactElement}
  rightPart?: ReactNode
}

/** A title and its content, with room for a button on the right. */
export function ItemRow({title, contentPart, rightPart}: ItemRowProps) {
  return (
    <View style={styles.row}>
      <View style={styles.texts}>
        <Text style={styles.title}>{title}</Text>
        {contentPart.type === 'text' ? (
          <Text selectable style={itemTextStyle}>
            {contentPart.content}
          </Text>
        ) : (
          contentPart.content
        )}
      </View>
      {rightPart}
    </View>
  )
}

export const itemTextStyle = {...typography.BodyRegular}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    columnGap: 12,
    marginHorizontal: 16,
    paddingVertical: 16,
    borderBottomWidth: 1,
    borderBottomColor: colorTokens.grey10,
  },
  texts: {flex: 1, rowGap: 4},
  title: {...typography.SmallLight, color: colorTokens.grey50},
})
