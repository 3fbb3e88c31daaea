import {memo, useEffect, useState} from 'react'
import type {ReactNode} from 'react'
import {Animated, StyleSheet, View} from 'react-native'
import type {ViewStyle} from 'react-native'
import {Button} from '@/Component/buttons/Button'
import {useCommonLabel} from '@/Component/displayable'
import {useStableCallback} from '@/Component/hooks'
import {CachedImage} from '@/Component/pictures/CachedImage'
import {colorTokens, WIDTH} from '@/Component/tokens'
import {EllipsisLoading} from '@/Component/waiting/EllipsisLoading'
import {photos} from '@/platform/photos'
import type {PictureSize} from '@/platform/photos'
import {cutOf, fittedSizeOf, minScaleOf} from './cropGeometry'
import type {CropParams, CutParams} from './cropGeometry'
import {usePanZoom} from './usePanZoom'
import type {PanZoom} from './usePanZoom'

interface ImageCropperProps {
  imageUri: string
  cropAreaWidth?: number
  cropAreaHeight?: number
  containerColor?: string
  areaColor?: string
  /** Rendered over the picture. */
  areaOverlay?: ReactNode
  /** Called once the picture has loaded, and on every move or zoom. */
  setCropperParams: (params: CropParams) => void
}

/** A picture that can be moved and zoomed beneath a fixed window. */
export const ImageCropper = memo(function ImageCropper(props: ImageCropperProps) {
  const {
    imageUri,
    cropAreaWidth = WIDTH,
    cropAreaHeight = WIDTH,
    containerColor = 'black',
    areaColor = 'black',
    areaOverlay,
  } = props
  const {size, hasFailed, measure} = usePictureSize(imageUri)
  const commonLabel = useCommonLabel()
  const area = {width: cropAreaWidth, height: cropAreaHeight}
  return (
    <View style={[styles.area, area, {backgroundColor: size ? areaColor : containerColor}]}>
      {size && (
        <MovablePicture
          key={imageUri}
          imageUri={imageUri}
          srcSize={size}
          area={area}
          setCropperParams={props.setCropperParams}
        />
      )}
      {!size && !hasFailed && <EllipsisLoading color={colorTokens.white} />}
      {hasFailed && <Button color="appColor" size="small" label={commonLabel('retry')} onPress={measure} />}
      {areaOverlay}
    </View>
  )
})

/** Crops the picture to what the window shows. Resolves to the path of the new file. */
export async function crop({
  imageUri,
  cropAreaSize = {width: WIDTH, height: WIDTH},
  ...params
}: CropRequest): Promise<string> {
  return (await photos.crop(imageUri, cutOf({...params, cropAreaSize}))).path
}
type CropRequest = Omit<CutParams, 'cropAreaSize'> & {cropAreaSize?: PictureSize; imageUri: string}

function usePictureSize(uri: string) {
  const [measured, setMeasured] = useState<{uri: string; size?: PictureSize}>()
  const [attempt, setAttempt] = useState(0)
  useEffect(() => {
    let isCurrent = true
    const setSize = (size?: PictureSize) => isCurrent && setMeasured({uri, size})
    photos.sizeOf(uri).then(setSize, () => setSize())
    return () => {
      isCurrent = false
    }
  }, [uri, attempt])
  const current = measured?.uri === uri ? measured : undefined
  const measure = () => {
    setMeasured(undefined)
    setAttempt(attempt + 1)
  }
  return {size: current?.size, hasFailed: !!current && !current.size, measure}
}

interface MovablePictureProps extends Pick<ImageCropperProps, 'imageUri' | 'setCropperParams'> {
  srcSize: PictureSize
  area: PictureSize
}

function MovablePicture({imageUri, srcSize, area, setCropperParams}: MovablePictureProps) {
  const fittedSize = fittedSizeOf(srcSize, WIDTH)
  const minScale = minScaleOf(area, srcSize, fittedSize)
  const report = useStableCallback((panZoom: PanZoom) => setCropperParams({...panZoom, srcSize, fittedSize}))
  useEffect(() => report({positionX: 0, positionY: 0, scale: minScale}), [report, minScale])

  const {view, handlers, transform} = usePanZoom({area, fittedSize, minScale, onChange: report})
  return (
    <View ref={view} {...handlers} style={[styles.area, styles.hand, area]}>
      <Animated.View style={[fittedSize, {transform}]}>
        <CachedImage source={{uri: imageUri}} resizeMode="stretch" style={fittedSize} />
      </Animated.View>
    </View>
  )
}

const styles = StyleSheet.create({
  area: {alignItems: 'center', justifyContent: 'center', overflow: 'hidden'},
  // Without this, a phone's browser handles the touches itself and zooms the whole page.
  hand: {touchAction: 'none', cursor: 'grab'} as unknown as ViewStyle,
})
