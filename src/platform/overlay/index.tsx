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
 * Android takes the window of a modal away with the screen that it belongs to, and brings both back together.
 */
export function Overlay({children, isAside, onBack}: OverlayProps) {
  if (device.os === 'ios') {
    return (
      <FullWindowOverlay unstable_accessibilityContainerViewIsModal={!isAside}>
        <ListsStartAnew>
          <View
            aria-hidden={isAside}
            style={[styles.fill, isAside && styles.aside]}
            onStartShouldSetResponder={takePress}
            onAccessibilityEscape={onBack}
          >
            {children}
          </View>
        </ListsStartAnew>
      </FullWindowOverlay>
    )
  }
  return (
    <Modal transparent statusBarTranslucent navigationBarTranslucent animationType="none" onRequestClose={onBack}>
      {/* It may last until the other screen has come. */}
      <View style={[styles.fill, isAside && styles.aside]}>
        <BetweenBars>{children}</BetweenBars>
      </View>
    </Modal>
  )
}

const styles = StyleSheet.create({fill: {flex: 1}, aside: {opacity: 0, pointerEvents: 'none'}})
export type * from './types'
