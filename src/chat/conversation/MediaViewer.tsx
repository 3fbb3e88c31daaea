import {createContext, useContext, useEffect, useState} from 'react'
import type {PropsWithChildren} from 'react'
import type {ViewerItem} from '@/Component/pictures/ImageViewer'
import {lazyPart} from '@/Component/layout/lazyPart'

const ImageViewer = lazyPart(() => import('@/Component/pictures/ImageViewer').then(m => m.ImageViewer))

const ViewerContext = createContext<(item: ViewerItem) => void>(() => undefined)

/** Opens a picture or a video of the conversation over the whole screen. */
export const useMediaViewer = () => useContext(ViewerContext)

/** Holds the one viewer, so that it stays open when its message scrolls away. */
export function MediaViewerProvider({children}: PropsWithChildren) {
  const [item, setItem] = useState<ViewerItem>()
  useEffect(() => ImageViewer.preload(), [])
  return (
    <ViewerContext.Provider value={setItem}>
      {children}
      {item && <ImageViewer visible imageUrls={[item]} activeIndex={0} onClose={() => setItem(undefined)} />}
    </ViewerContext.Provider>
  )
}
