import {useState} from 'react'
import {StyleSheet, Text, View} from 'react-native'
import type {StyleProp, TextStyle} from 'react-native'

interface TruncatedTextProps {
  children: string
  lines: number
  /** Shows the whole text. */
  isOpen?: boolean
  style?: StyleProp<TextStyle>
  /** Called once for each text, with whether some of it is cut off. */
  onMeasured: (isCut: boolean) => void
}

/** The first lines of a text. An invisible copy of the whole text is measured once, to see whether any is cut off. */
export const TruncatedText = (props: TruncatedTextProps) => <MeasuredText key={props.children} {...props} />

function MeasuredText({children: text, lines, isOpen = false, style, onMeasured}: TruncatedTextProps) {
  const [shownHeight, setShownHeight] = useState(0)
  const [isMeasured, setIsMeasured] = useState(false)
  const compare = (wholeHeight: number) => {
    if (!wholeHeight) return
    setIsMeasured(true)
    onMeasured(wholeHeight > shownHeight + 1)
  }
  return (
    <View>
      <Text
        numberOfLines={isOpen ? undefined : lines}
        onLayout={isMeasured ? undefined : ({nativeEvent}) => setShownHeight(nativeEvent.layout.height)}
        style={style}
      >
        {text}
      </Text>
      {!isMeasured && shownHeight > 0 && (
        <Text aria-hidden onLayout={({nativeEvent}) => compare(nativeEvent.layout.height)} style={[style, styles.copy]}>
          {text}
        </Text>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  copy: {position: 'absolute', top: 0, left: 0, right: 0, opacity: 0},
})
