import {useState} from 'react'
import type {ReactNode} from 'react'
import {lazyPart} from '@/Component/layout/lazyPart'
import type {ViewerItem} from '@/Component/pictures/ImageViewer'

// Heavy, and rarely opened.
export const ImageViewer = lazyPart(() => import('@/Component/pictures/ImageViewer').then(m => m.ImageViewer))

/** A viewer for these pictures, to stand anywhere in the caller, and what opens it at one of them. */
export function usePictureViewer(items: readonly ViewerItem[]): [viewer: ReactNode, open: (index: number) => void] {
  const [state, setState] = useState<{index: number; visible: boolean}>()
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
