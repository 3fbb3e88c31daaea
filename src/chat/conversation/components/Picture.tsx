import {useState} from 'react'
import {StyleSheet} from 'react-native'
import type {StyleProp, ViewStyle} from 'react-native'
import {CachedImage} from '@/Component/pictures/CachedImage'
import {RefreshSVGIcon} from '@/Component/icons'
import {ProgressCircle} from '@/Component/waiting/ProgressCircle'
import {Touchable} from '@/Component/buttons/Touchable'
import {colorTokens} from '@/Component/tokens'
import {useLabels} from '../labels'
import {useMediaViewer} from '../MediaViewer'

interface Size {
  width: number
  height: number
}

interface PictureProps {
  address: string
  resizeMode?: 'contain' | 'cover'
  /** Of the square that it fits into, taking no more room than it needs. Without it the style has its size. */
  side?: number
  style: StyleProp<ViewStyle>
  onLongPress?: () => void
}

const SMALLEST_SIDE = 72
/** Rows that come back into view take their room at once. */
const shapes = new Map<string, Size>()

function fitted({width, height}: Size, side: number) {
  const scale = side / Math.max(width, height)
  return {width: Math.max(width * scale, SMALLEST_SIDE), height: Math.max(height * scale, SMALLEST_SIDE)}
}

/** On a bad line a picture takes its time, or does not come until it is asked for again. */
export function Picture({address, resizeMode = 'contain', side, style, onLongPress}: PictureProps) {
  const open = useMediaViewer()
  const label = useLabels()
  const [status, setStatus] = useState<'loading' | 'shown' | 'failed'>('loading')
  const hasFailed = status === 'failed'
  const [shape, setShape] = useState(shapes.get(address) ?? {width: 1, height: 1})
  const show = (size: Size) => {
    setStatus('shown')
    if (!size.width || !size.height) return
    shapes.set(address, size)
    setShape(size)
  }
  return (
    <Touchable
      aria-label={label(hasFailed ? 'loadAgain' : 'fullScreen')}
      onPress={() => hasFailed ? setStatus('loading') : open({url: address})}
      delayLongPress={300}
      onLongPress={onLongPress}
      style={[styles.tile, side !== undefined && fitted(shape, side), style]}
    >
      {status === 'loading' && <ProgressCircle />}
      {hasFailed ? <RefreshSVGIcon width={32} height={32} color={colorTokens.grey} /> : (
        <CachedImage
          source={{uri: address}}
          resizeMode={resizeMode}
          style={styles.fill}
          onLoad={show}
          onError={() => setStatus('failed')}
        />
      )}
    </Touchable>
  )
}

const styles = StyleSheet.create({
  tile: {alignItems: 'center', justifyContent: 'center'},
  fill: {...StyleSheet.absoluteFill, borderRadius: 13},
})
