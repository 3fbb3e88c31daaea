import {useState} from 'react'

/** The item that a sheet or dialog is about. It stays available while the layer closes. */
export function useLayer<Item>() {
  const [layer, setLayer] = useState<{item: Item; isOpen: boolean}>()
  return {
    item: layer?.item,
    isOpen: layer?.isOpen ?? false,
    open: (item: Item) => setLayer({item, isOpen: true}),
    close: () => setLayer(current => current && {...current, isOpen: false}),
  }
}
