import type {ReactNode} from 'react'
import {StyleSheet, Text, View} from 'react-native'
import {FooterButtonWrapper} from '@/Component/bars/FooterButtonWrapper'
import {Header} from '@/Component/bars/Header'
import {Button} from '@/Component/buttons/Button'
import type {Displayable} from '@/Component/displayable'
import {PlusSVGIcon} from '@/Component/icons'
import {inOrder, Sortable} from '@/Component/lists/sortable'
import {colorTokens, typography, WIDTH} from '@/Component/tokens'
import {MediaUploader} from '../form'
import type {MediaKind} from '../form'
import type {ProMedia} from '../requests'
import {UnsavedGuard} from './UnsavedGuard'

interface TileScreenProps<Item extends {id: string | number}> {
  title: Displayable
  tip: Displayable
  items: readonly Item[]
  /** Should render a `TileCard` in `memo`: a drag re-renders the grid often. `position` changes only on release. */
  renderTile: (item: Item, position: number, isFirst: boolean) => ReactNode
  /** Called after a drag that changed the order. */
  onSort: (items: Item[]) => void
  add: {type: MediaKind; label: Displayable; limit: number; disabled: boolean; onAdd: (medias: ProMedia[]) => void}
  save: {label: Displayable; isSaving: boolean; onPress: () => void}
  onBack: () => void
  hasUnsaved: () => boolean
  /** Sheets and layers that open over the screen. */
  children?: ReactNode
}

/** A grid of pictures, two per row. The pro can add some, reorder them by long press and drag, and save. */
export function TileScreen<Item extends {id: string | number}>(props: TileScreenProps<Item>) {
  const {title, tip, items, renderTile, onSort, add, save, onBack, hasUnsaved, children} = props
  return (
    <View style={styles.screen}>
      <Header
        title={title}
        leftIconButtonType={{type: 'back', onPress: onBack}}
        flexNum={{left: 2, center: 3, right: 2}}
        titleStyle={styles.title}
        rightComponent={
          <MediaUploader type={add.type} selectionLimit={add.limit} disabled={add.disabled} onUploadSuccess={add.onAdd}>
            <Button
              size="tiny"
              color="appColor"
              disabled={add.disabled}
              leftIcon={<PlusSVGIcon />}
              customIconColor={colorTokens.white}
              customIconSize={14}
              leftIconStyle={styles.plus}
              customButtonContainerStyle={styles.pill}
              label={add.label}
            />
          </MediaUploader>
        }
      />
      <Sortable
        items={items}
        columns={2}
        tileSize={tileSize}
        gap={GAP}
        holdDelay={250}
        draggedScale={1.1}
        renderItem={(item, index) => renderTile(item, items.indexOf(item) + 1, index === 0)}
        header={<Text style={styles.tip}>{tip}</Text>}
        style={styles.grid}
        contentContainerStyle={styles.content}
        onOrderChange={ids => onSort(inOrder(items, ids))}
      />
      <FooterButtonWrapper>
        <Button
          color="appColor"
          loading={save.isSaving}
          disabled={save.isSaving}
          label={save.label}
          onPress={save.onPress}
        />
      </FooterButtonWrapper>
      {children}
      <UnsavedGuard hasUnsaved={hasUnsaved} />
    </View>
  )
}

const MARGIN = 16
const GAP = 8
const width = (WIDTH - 2 * MARGIN - GAP) / 2
const tileSize = {width, height: (width * 192) / 167}

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: colorTokens.white},
  // The button leaves little room for the title on a small phone.
  title: WIDTH < 360 ? typography.Small : {},
  pill: {paddingHorizontal: 10},
  plus: {marginRight: 4},
  tip: {...typography.SmallLight, color: colorTokens.grey50, marginBottom: 16},
  grid: {flex: 1},
  content: {padding: MARGIN},
})
