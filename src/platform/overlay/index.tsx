import type {ComponentType, PropsWithChildren} from 'react'
import {Modal, StyleSheet, View} from 'react-native'
import {FullWindowOverlay} from 'react-native-screens'
import {device} from '../device'
import {BetweenBars} from '../root/BetweenBars'
import type {OverlayProps} from './types'

// Otherwise lists in the overlay would count as nested in the scroll view of the screen that opened it.
const {Context: ListContextReset} = Modal as unknown as {Context: ComponentType<PropsWithChildren>}

/** Claims touches beside the content, which would otherwise bubble up to the component that opened the overlay. */
const takePress = () => true

/**
 * iOS cannot show two modals side by side, and closing the lower of two also closes the upper one. A full-window
 * overlay has neither limit, and the phone's own pickers still open above it.
 * On Android a modal disappears together with its screen, and comes back with it.
 */
export function Overlay({children, isHidden, onBack}: OverlayProps) {
  if (device.os === 'ios') {
    return (
      <FullWindowOverlay unstable_accessibilityContainerViewIsModal={!isHidden}>
        <ListContextReset>
          <View
            aria-hidden={isHidden}
            style={[styles.fill, isHidden && styles.hidden]}
            onStartShouldSetResponder={takePress}
            onAccessibilityEscape={onBack}
          >
            {children}
          </View>
        </ListContextReset>
      </FullWindowOverlay>
    )
  }
  return (
    <Modal transparent statusBarTranslucent navigationBarTranslucent animationType="none" onRequestClose={onBack}>
      {/* Hidden at once, because the modal may stay until the next screen has appeared. */}
      <View style={[styles.fill, isHidden && styles.hidden]}>
        <BetweenBars>{children}</BetweenBars>
      </View>
    </Modal>
  )
}

const styles = StyleSheet.create({fill: {flex: 1}, hidden: {opacity: 0, pointerEvents: 'none'}})
export type * from './types'
