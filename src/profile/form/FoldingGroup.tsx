import {useState} from 'react'
import type {ReactNode} from 'react'
import {StyleSheet, Text, View} from 'react-native'
import type {StyleProp, ViewStyle} from 'react-native'
import {PlatformTouchable} from '@/Component/buttons/PlatformTouchable'
import {UpSVGIcon} from '@/Component/icons'
import {Collapsible} from '@/Component/layout/Collapsible'
import {colorTokens, typography} from '@/Component/tokens'

interface FoldingGroupProps {
  label: string
  startsOpen: boolean
  /** Of the folding animation, in ms. */
  duration: number
  headerStyle?: StyleProp<ViewStyle>
  children: ReactNode
}

/** A heading that expands and collapses its content. The content is not rendered before it is first opened. */
export function FoldingGroup({label, startsOpen, duration, headerStyle, children}: FoldingGroupProps) {
  const [isOpen, setIsOpen] = useState(startsOpen)
  const [hasBeenOpened, setHasBeenOpened] = useState(startsOpen)
  // New content has to be measured before it can unfold.
  const [isMeasured, setIsMeasured] = useState(startsOpen)
  const toggle = () => {
    setHasBeenOpened(true)
    setIsOpen(!isOpen)
  }
  return (
    <View>
      <PlatformTouchable isWithoutFeedback aria-expanded={isOpen} onPress={toggle} style={[styles.header, headerStyle]}>
        <Text style={styles.label}>{label}</Text>
        <UpSVGIcon width={16} height={16} color={colorTokens.black} style={!isOpen && styles.closed} />
      </PlatformTouchable>
      {hasBeenOpened && (
        <Collapsible isOpen={isOpen && isMeasured} duration={duration} onContentHeight={() => setIsMeasured(true)}>
          {children}
        </Collapsible>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  header: {flexDirection: 'row', alignItems: 'center', columnGap: 16},
  label: {...typography.BodyRegular, flex: 1},
  closed: {transform: [{rotate: '180deg'}]},
})
