import {type ReactNode, useState} from 'react'
import {type StyleProp, StyleSheet, Text, type TextStyle, useWindowDimensions, View} from 'react-native'
import {FormattedMessage} from 'react-intl'
import type {Displayable} from '../displayable'
import {Touchable} from '../buttons/Touchable'
import {TruncatedButton, type TruncatedButtonProps} from './TruncatedButton'
import {DownSVGIcon, UpSVGIcon} from '../icons'
import {Collapsible} from '../layout/Collapsible'
import {useDebouncedCallback} from '../layout/useDebouncedCallback'
import {colorTokens} from '../tokens'

interface TruncatedContentProps {
  children?: ReactNode
  /** The visible height while collapsed, for text of normal size. With 0 the content is hidden completely. */
  collapsedHeight?: number
  /** Lets the pro expand the content. */
  iconButton?: boolean
  /** Shown above the content. A press on it expands the content, instead of a button below. */
  header?: Displayable
  headerStyle?: StyleProp<TextStyle>
  moreText?: Displayable
  lessText?: Displayable
  truncatedButtonProps?: Partial<TruncatedButtonProps>
}

export function TruncatedContent({
  children,
  collapsedHeight: usualHeight = 200,
  iconButton = false,
  header,
  headerStyle,
  moreText,
  lessText,
  truncatedButtonProps,
}: TruncatedContentProps) {
  // Grows with the text size; otherwise larger text would be cut in the middle of a line.
  const collapsedHeight = Math.ceil(usualHeight * useWindowDimensions().fontScale)
  const [isTruncated, setIsTruncated] = useState(true)
  const [isOverflowing, setIsOverflowing] = useState(collapsedHeight === 0)
  const [height, setHeight] = useState(0)
  const toggle = () => setIsTruncated(!isTruncated)

  // Pictures that load and tags that wrap report many heights; only the last one counts.
  const measure = useDebouncedCallback((reported: number) => {
    const measured = Math.round(reported)
    if (measured === height) return
    if (measured > 0) setHeight(measured)
    if (measured > collapsedHeight) setIsOverflowing(true)
    else if (isOverflowing) {
      setIsOverflowing(false)
      setIsTruncated(true)
    }
  }, 100)

  const canToggle = iconButton && isOverflowing
  const Chevron = isTruncated ? DownSVGIcon : UpSVGIcon
  return (
    <View>
      {!!header && (
        <Touchable onPress={toggle} disabled={!canToggle} aria-expanded={!isTruncated} style={styles.headerRow}>
          <Text style={[headerStyle ?? styles.header, styles.grow]}>{header}</Text>
          {canToggle && <Chevron width={16} height={16} />}
        </Touchable>
      )}
      <Collapsible isOpen={!isOverflowing || !isTruncated} collapsedHeight={collapsedHeight} duration={200}>
        <View style={[styles.clip, {height}]}>
          <View style={styles.content} onLayout={event => measure(event.nativeEvent.layout.height)}>
            {children}
          </View>
        </View>
      </Collapsible>
      {canToggle && !header && (
        <TruncatedButton
          {...truncatedButtonProps}
          truncated={isTruncated}
          onPress={toggle}
          showMoreText={moreText || <FormattedMessage id="truncatedContent.v2.moreText" defaultMessage="查看更多" />}
          showLessText={lessText || <FormattedMessage id="truncatedContent.v2.lessText" defaultMessage="收起" />}
        />
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  headerRow: {flexDirection: 'row'},
  header: {color: colorTokens.black, marginBottom: 16},
  grow: {flex: 1},
  clip: {overflow: 'hidden'},
  content: {position: 'absolute', top: 0, left: 0, right: 0},
})
