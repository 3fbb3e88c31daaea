import {FlashList as BaseList} from '@shopify/flash-list'
import type {FlashListProps, FlashListRef} from '@shopify/flash-list'
import type {Ref} from 'react'
import {View} from 'react-native'
import type {LayoutChangeEvent, ViewProps} from 'react-native'

/** The list for everything that can grow. */
export const FlashList = <Item,>(props: FlashListProps<Item> & {ref?: Ref<FlashListRef<Item>>}) =>
  <BaseList CellRendererComponent={Row} {...props} />

/**
 * A list that gets shorter just as another screen covers it keeps its last row for a moment. Should that
 * row tell its size then, the library would fail, outside of everything that could catch it.
 */
function Row({onLayout, ...props}: ViewProps & {ref?: Ref<View>}) {
  const tellSize = (event: LayoutChangeEvent) => {
    try {
      onLayout?.(event)
    } catch {
      // The row is no longer in the list: nobody needs its size.
    }
  }
  return <View {...props} onLayout={tellSize} />
}
