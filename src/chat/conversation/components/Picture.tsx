import {useState} from 'react'
import {StyleSheet} from 'react-native'
import type {StyleProp, ViewStyle} from 'react-native'
import {useCommonLabel} from '@/Component/displayable'
import {CachedImage} from '@/Component/pictures/CachedImage'
import {RefreshSVGIcon} from '@/Component/icons'
import {ProgressCircle} from '@/Component/waiting/ProgressCircle'
import {Touchable} from '@/Component/buttons/Touchable'
import {colorTokens} from '@/Component/tokens'
import {useMediaViewer} from '../MediaViewer'

interface PictureProps {
  address: string
  resizeMode?: 'contain' | 'cover'
  style: StyleProp<ViewStyle>
  onLongPress?: () => void
}

/** A picture that opens full screen, with a spinner while it loads and a retry button if that fails. */
export function Picture({address, resizeMode = 'contain', style, onLongPress}: PictureProps) {
  const open = useMediaViewer()
  const commonLabel = useCommonLabel()
  const [status, setStatus] = useState<'loading' | 'shown' | 'failed'>('loading')
  const hasFailed = status === 'failed'
  return (
    <Touchable
      aria-label={commonLabel(hasFailed ? 'loadAgain' : 'fullScreen')}
      onPress={() => (hasFailed ? setStatus('loading') : open({url: address}))}
      delayLongPress={300}
      onLongPress={onLongPress}
      style={[styles.tile, style]}
    >
      {status === 'loading' && <ProgressCircle />}
      {hasFailed ? (
        <RefreshSVGIcon width={32} height={32} color={colorTokens.grey} />
      ) : (
        <CachedImage
          source={{uri: address}}
          resizeMode={resizeMode}
          style={styles.fill}
          onLoad={() => setStatus('shown')}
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
