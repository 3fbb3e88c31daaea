import {useEffect, useState} from 'react'
import type {ReactNode} from 'react'
import {lazyPart} from '@/Component/layout/lazyPart'
import type {ViewerItem} from '@/Component/pictures/ImageViewer'

export const ImageViewer = lazyPart(() => import('@/Component/pictures/ImageViewer').then(m => m.ImageViewer))

/** Returns a picture viewer to render anywhere, and a function that opens it at one of the pictures. */
export function usePictureViewer(items: readonly ViewerItem[]): [viewer: ReactNode, open: (index: number) => void] {
  const [state, setState] = useState<{index: number; visible: boolean}>()
  useEffect(() => ImageViewer.preload(), [])
  const viewer = state && (
    <ImageViewer
      visible={state.visible}
      activeIndex={state.index}
      imageUrls={items}
      onClose={() => setState({...state, visible: false})}
    />
  )
  return [viewer, index => setState({index, visible: true})]
}
