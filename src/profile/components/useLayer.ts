import {useState} from 'react'

/** What a form or sheet is about. It stays known while the layer leaves the screen. */
export function useLayer<Item>() {
  const [layer, setLayer] = useState<{item: Item; isOpen: boolean}>()
  return {
    item: layer?.item,
    isOpen: layer?.isOpen ?? false,
    open: (item: Item) => setLayer({item, isOpen: true}),
    close: () => setLayer(current => current && {...current, isOpen: false}),
  }
}
