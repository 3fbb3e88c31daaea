import {StyleSheet, View} from 'react-native'
import {useCommonLabel} from '@/Component/displayable'
import {CachedImage} from '@/Component/pictures/CachedImage'
import {CrossSVGIcon, PlaySVGIcon} from '@/Component/icons'
import {Touchable} from '@/Component/buttons/Touchable'
import {colorTokens, gradientColor, WIDTH} from '@/Component/tokens'
import {Gradient} from '@/platform/gradient'
import {isVideo} from './pickedMedia'

interface SquareThumbnailProps {
  uri: string
  type?: string
  name?: string
  isSelected: boolean
  onPress: () => void
  onRemovePress?: () => void
}

/** A picked photo or video. Its two buttons are siblings: screen readers do not find a button inside another one. */
export function SquareThumbnail({uri, type, name, isSelected, onPress, onRemovePress}: SquareThumbnailProps) {
  const commonLabel = useCommonLabel()
  return (
    <View style={styles.square}>
      <Touchable aria-pressed={isSelected} aria-label={name} onPress={onPress} style={styles.picture}>
        <CachedImage source={{uri}} resizeMode="cover" style={StyleSheet.absoluteFill} />
        <Gradient {...gradientColor.thumbnailGradient} style={StyleSheet.absoluteFill} />
        {isVideo({type}) && (
          <View>
            <PlaySVGIcon width={24} height={24} color={colorTokens.white} />
          </View>
        )}
      </Touchable>
      {onRemovePress && (
        <Touchable aria-label={commonLabel('remove')} onPress={onRemovePress} hitSlop={8} style={styles.remove}>
          <CrossSVGIcon width={16} height={16} color={colorTokens.white} />
        </Touchable>
      )}
    </View>
  )
}

const side = (WIDTH - 56) / 4
const styles = StyleSheet.create({
  square: {width: side, height: side, borderRadius: 8, overflow: 'hidden'},
  picture: {flex: 1, alignItems: 'center', justifyContent: 'center'},
  remove: {position: 'absolute', top: 4, right: 4},
})
