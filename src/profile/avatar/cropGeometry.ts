import type {PictureCut, PictureSize as Size} from '@/platform/photos'

/** The position and zoom of a picture beneath the window that it is cropped to. */
export interface CropParams {
  /** Distance from the window's centre to the picture's, in points at scale 1. */
  positionX: number
  positionY: number
  scale: number
  /** In the picture's own pixels. */
  srcSize: Size
  /** The picture at scale 1: its shorter side is as long as the screen is wide. */
  fittedSize: Size
}

// Both functions divide first: the order of the steps affects how a crop is rounded.
export const getPercentFromNumber = (percent: number, number: number) => (number / 100) * percent
export const getPercentDiffNumberFromNumber = (part: number, whole: number) => (part / whole) * 100

export function fittedSizeOf({width, height}: Size, shorterSide: number): Size {
  if (width > height) return {width: width * (shorterSide / height), height: shorterSide}
  if (width < height) return {width: shorterSide, height: height * (shorterSide / width)}
  return {width: shorterSide, height: shorterSide}
}

/** The smallest scale at which the picture still fills the area, rounded up to a tenth, but at least 1. */
export function minScaleOf(area: Size, source: Size, fitted: Size): number {
  if (area.width > area.height) return 1
  const fillsByHeight = source.width >= source.height || fitted.height < area.height
  const scale = fillsByHeight ? area.height / fitted.height : area.width / fitted.width
  return Math.max(1, Math.ceil(scale * 10) / 10)
}

export interface CutParams extends CropParams {
  cropAreaSize: Size
  /** Size of the resulting picture. */
  cropSize: Size
}

export function cutOf({
  positionX,
  positionY,
  scale,
  srcSize,
  fittedSize,
  cropAreaSize,
  cropSize,
}: CutParams): PictureCut {
  const along = (side: keyof Size, position: number) => {
    const [fitted, source] = [fittedSize[side], srcSize[side]]
    const percent = getPercentDiffNumberFromNumber(cropAreaSize[side] / scale, fitted)
    const start = Math.max(0, getPercentFromNumber(100 - percent, fitted) / 2 - position)
    return {
      offset: Math.floor(getPercentFromNumber(getPercentDiffNumberFromNumber(start, fitted), source)),
      size: Math.round(getPercentFromNumber(percent, source)),
    }
  }
  const [across, down] = [along('width', positionX), along('height', positionY)]
  return {
    offset: {x: across.offset, y: down.offset},
    size: {width: across.size, height: down.size},
    displaySize: {width: Math.round(cropSize.width), height: Math.round(cropSize.height)},
  }
}
