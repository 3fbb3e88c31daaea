import {FlashList as BaseList} from '@shopify/flash-list'
import type {FlashListProps, FlashListRef, ListRenderItem, ListRenderItemInfo} from '@shopify/flash-list'
import {type Ref, useMemo} from 'react'
import {View} from 'react-native'
import type {LayoutChangeEvent, ViewProps} from 'react-native'
import {Boundary} from '../layout/Boundary'
import {orUndefined} from './orUndefined'

/** The app's list for any number of rows. A record that fails to render is left out. */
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
            <Content info={info} renderItem={renderItem} />
          </Boundary>
        )),
      keyExtractor: keyExtractor && orUndefined(keyExtractor),
      getItemType: getItemType && orUndefined(getItemType),
    }),
    [renderItem, keyExtractor, getItemType],
  )
  return <BaseList CellRendererComponent={Row} {...props} {...safe} />
}

/** Calls `renderItem` inside the boundary, which then catches its errors as well. */
const Content = <Item,>({info, renderItem}: {info: ListRenderItemInfo<Item>; renderItem: ListRenderItem<Item>}) =>
  renderItem(info)

/**
 * A list that gets shorter just as another screen covers it keeps its last row for a moment. If that row reports its
 * size then, the library throws an error that no boundary can catch.
 */
function Row({onLayout, ...props}: ViewProps & {ref?: Ref<View>}) {
  const reportSize = (event: LayoutChangeEvent) => {
    try {
      onLayout?.(event)
    } catch {
      // The row is no longer in the list, so its size does not matter.
    }
  }
  return <View {...props} onLayout={reportSize} />
}
