import {useMemo} from 'react'
import {StyleSheet, Text} from 'react-native'
import {colorTokens, typography} from '@/Component/tokens'
import {openAddress} from '@/core'
import {splitLinks} from '../linkedText'

interface LinkedTextProps {
  text: string
  isOwner: boolean
  isSelectable?: boolean
  /** For a long press on a link, which does not open it. */
  onLongPress?: () => void
}

/** The text of a message, in which web addresses, e-mail addresses and phone numbers are links. */
export function LinkedText({text, isOwner, isSelectable, onLongPress}: LinkedTextProps) {
  const parts = useMemo(() => splitLinks(text), [text])
  return (
    <Text selectable={isSelectable} style={styles.text}>
      {parts.map(({text: part, address}, index) =>
        address ? (
          <Text
            key={index}
            role="link"
            style={[styles.link, isOwner && styles.ownLink]}
            onPress={() => void openAddress(address)}
            onLongPress={onLongPress}
          >
            {part}
          </Text>
        ) : (
          part
        ),
      )}
    </Text>
  )
}

const styles = StyleSheet.create({
  text: {...typography.BodyLight, marginHorizontal: 4},
  link: {color: colorTokens.link, textDecorationLine: 'underline'},
  ownLink: {color: colorTokens.black},
})
