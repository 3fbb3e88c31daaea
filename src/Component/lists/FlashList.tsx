import {FlashList as BaseList} from '@shopify/flash-list'
import type {FlashListProps, FlashListRef, ListRenderItem, ListRenderItemInfo} from '@shopify/flash-list'
import {type Ref, useMemo} from 'react'
import {View} from 'react-native'
import type {LayoutChangeEvent, ViewProps} from 'react-native'
import {Boundary} from '../layout/Boundary'
import {orNothing} from './orNothing'

/** The list for everything that can grow. A record that cannot be drawn is left out. */
export function FlashList<Item>({
  renderItem,
  keyExtractor,
  getItemType,
  ...props
}: FlashListProps<Item> & {ref?: Ref<FlashListRef<Item>>}) {
  const safe = useMemo(
    () => ({
      renderItem:
        renderItem &&
        ((info: ListRenderItemInfo<Item>) => (
          <Boundary>
            <Content info={info} draw={renderItem} />
          </Boundary>
        )),
      keyExtractor: keyExtractor && orNothing(keyExtractor),
      getItemType: getItemType && orNothing(getItemType),
    }),
    [renderItem, keyExtractor, getItemType],
  )
  return <BaseList CellRendererComponent={Row} {...props} {...safe} />
}

/** What a row's function itself stumbles over is caught as well. */
const Content = <Item,>({info, draw}: {info: ListRenderItemInfo<Item>; draw: ListRenderItem<Item>}) => draw(info)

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
