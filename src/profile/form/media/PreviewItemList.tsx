import {memo, useMemo} from 'react'
import {StyleSheet, View} from 'react-native'
import {useIntl} from 'react-intl'
import {Touchable} from '@/Component/buttons/Touchable'
import {PlaySVGIcon} from '@/Component/icons'
import {inOrder, Sortable} from '@/Component/lists/sortable'
import {CachedImage} from '@/Component/pictures/CachedImage'
import {appColors, colorTokens, WIDTH} from '@/Component/tokens'
import type {PickedItem} from './uploadMedia'

interface PreviewItemListProps {
  localUrls: readonly PickedItem[]
  selectedIndex: number
  onItemPress: (index: number) => void
  onOrderChange: (items: PickedItem[]) => void
}

/** The picked files in a row. A press selects one; a long press and drag moves it. */
export const PreviewItemList = memo(function PreviewItemList({
  localUrls,
  selectedIndex,
  onItemPress,
  onOrderChange,
}: PreviewItemListProps) {
  const {formatMessage} = useIntl()
  const name = formatMessage({id: 'viewComponent.profile.media', defaultMessage: '媒體檔案'})
  const items = useMemo(() => localUrls.map(item => ({...item, id: item.uri})), [localUrls])
  const selected = localUrls[selectedIndex]?.uri
  return (
    <Sortable
      items={items}
      tileSize={tileSize}
      gap={10}
      holdDelay={300}
      draggedScale={1.2}
      style={styles.strip}
      contentContainerStyle={styles.content}
      onOrderChange={ids => onOrderChange(inOrder(items, ids).map(({id: _, ...item}) => item))}
      renderItem={({uri, thumbnail}, index) => (
        <Touchable
          aria-label={`${name} ${index + 1}`}
          aria-pressed={uri === selected}
          onPress={() => onItemPress(index)}
          style={[styles.tile, uri === selected && styles.selected]}
        >
          <CachedImage source={{uri: thumbnail ?? uri}} style={tileSize} />
          {!!thumbnail && (
            <View style={styles.play}>
              <PlaySVGIcon color={colorTokens.white} />
            </View>
          )}
        </Touchable>
      )}
    />
  )
})

const side = Math.round((WIDTH * 72) / 375)
const tileSize = {width: side, height: side}

const styles = StyleSheet.create({
  strip: {flexGrow: 0, flexShrink: 0},
  content: {padding: 8},
  tile: {...tileSize, borderRadius: 4, overflow: 'hidden', backgroundColor: colorTokens.grey10},
  selected: {outlineWidth: 2, outlineStyle: 'solid', outlineColor: appColors.main},
  play: {...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center'},
})
