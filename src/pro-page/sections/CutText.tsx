import {useState} from 'react'
import {StyleSheet, Text, View} from 'react-native'
import type {StyleProp, TextStyle} from 'react-native'

interface CutTextProps {
  children: string
  /** So many show. */
  lines: number
  /** Shows all of them. */
  isOpen?: boolean
  style?: StyleProp<TextStyle>
  /** Told once for each text: whether more of it is left out. */
  onMeasured: (isCut: boolean) => void
}

/** The beginning of a long text. An unseen copy of the whole tells, once, whether there is more. */
export const CutText = (props: CutTextProps) => <MeasuredText key={props.children} {...props} />

function MeasuredText({children: text, lines, isOpen = false, style, onMeasured}: CutTextProps) {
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
