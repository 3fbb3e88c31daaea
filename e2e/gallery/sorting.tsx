import {useState} from 'react'
import {StyleSheet, Text, View} from 'react-native'
import {Touchable} from '@/Component/buttons/Touchable'
import {inOrder, Sortable} from '@/Component/lists/sortable'
import {appColors, typography} from '@/Component/tokens'
import {type PartProps, Section} from './Section'

const tiles = ['A', 'B', 'C', 'D', 'E', 'F', 'G', 'H', 'I', 'J'].map(id => ({id}))

/** Tiles that can be moved after a long press. */
export function Sorting({say}: PartProps) {
  const [grid, setGrid] = useState(tiles)
  const [row, setRow] = useState(tiles)
  const [pressed, setPressed] = useState('')
  const tile = ({id}: {id: string}) => (
    <Touchable aria-label={`${say('圖片', 'Picture')} ${id}`} onPress={() => setPressed(id)} style={styles.tile}>
      <Text style={typography.Title2}>{id}</Text>
    </Touchable>
  )
  return (
    <Section name="Sorting">
      <Text aria-label="order">
        {[grid, row].map(list => list.map(({id}) => id).join('')).join(' ')} {pressed}
      </Text>
      <View style={styles.frame}>
        <Sortable
          columns={2}
          items={grid}
          tileSize={{width: 150, height: 100}}
          gap={8}
          holdDelay={250}
          draggedScale={1.1}
          renderItem={tile}
          onOrderChange={ids => setGrid(inOrder(tiles, ids))}
        />
      </View>
      <Sortable
        items={row}
        tileSize={{width: 72, height: 72}}
        gap={10}
        holdDelay={300}
        draggedScale={1.2}
        renderItem={tile}
        onOrderChange={ids => setRow(inOrder(tiles, ids))}
      />
    </Section>
  )
}

const styles = StyleSheet.create({
  frame: {height: 320},
  tile: {
    width: '100%',
    height: '100%',
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 8,
    backgroundColor: appColors[5],
  },
})
