import type {ComponentType, PropsWithChildren} from 'react'
import {Modal, StyleSheet, View} from 'react-native'
import {FullWindowOverlay} from 'react-native-screens'
import {device} from '../device'
import {BetweenBars} from '../root/BetweenBars'
import type {OverlayProps} from './types'

// Lists inside the overlay are not nested in the scroll view of the screen that opened it.
const {Context: ListsStartAnew} = Modal as unknown as {Context: ComponentType<PropsWithChildren>}

/** Presses beside the content are no presses on what lies around the component that opened it. */
const takePress = () => true

/**
 * An iPhone shows no second modal beside an open one, and closing the lower of two takes the upper
 * with it. Layers over the whole window know neither limit; the phone's own pickers still open above.
 */
export function Overlay({children, onBack}: OverlayProps) {
  if (device.os === 'ios') {
    return (
      <FullWindowOverlay>
        <ListsStartAnew>
          <View style={styles.fill} onStartShouldSetResponder={takePress} onAccessibilityEscape={onBack}>{children}</View>
        </ListsStartAnew>
      </FullWindowOverlay>
    )
  }
  return (
    <Modal transparent statusBarTranslucent navigationBarTranslucent animationType="none" onRequestClose={onBack}>
      <BetweenBars>{children}</BetweenBars>
    </Modal>
  )
}

const styles = StyleSheet.create({fill: {flex: 1}})
export type * from './types'
