import type {ReactNode} from 'react'
import {StyleSheet, Text} from 'react-native'
import type {Displayable} from '@/Component/displayable'
import {colorTokens, typography} from '@/Component/tokens'

/** One fact of a request: a grey title over what the customer said. */
export function Requirement({title, children}: {title: Displayable; children?: ReactNode}) {
  return (
    <>
      <Text style={styles.title}>{title}</Text>
      {typeof children === 'string' ? (
        <Text selectable style={requirementTextStyle}>
          {children}
        </Text>
      ) : (
        children
      )}
    </>
  )
}

export const requirementTextStyle = {...typography.BodyRegular}

const styles = StyleSheet.create({title: {...typography.SmallLight, color: colorTokens.grey50}})
