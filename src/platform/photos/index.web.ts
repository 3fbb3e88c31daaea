import {urlWithName, chooseFiles, readAsBase64} from '../browser/files'
import {toFraction} from './toFraction'
import {UNREADABLE} from './types'
import type {PhotoAnswer, PhotoOptions, Photos, PickedAsset} from './types'

const loadPicture = async (source: string): Promise<HTMLImageElement> => {
  const picture = new Image()
  // Allows the canvas to be exported, if the picture's server permits it.
  if (/^https?:/.test(source)) picture.crossOrigin = 'anonymous'
  picture.src = source
  await picture.decode()
  return picture
}

const toJpeg = (canvas: HTMLCanvasElement, quality: number): Promise<Blob> =>
  new Promise((resolve, reject) =>
    canvas.toBlob(
      blob => (blob ? resolve(blob) : reject(new Error('The picture cannot be written'))),
      'image/jpeg',
      quality,
    ),
  )

const shrink = async (source: string, maxWidth: number, maxHeight: number, quality: number, rotation = 0) => {
  const picture = await loadPicture(source)
  const quarters = ((Math.round(rotation / 90) % 4) + 4) % 4
  const isSideways = quarters % 2 === 1
  const {naturalWidth, naturalHeight} = picture
  // The limits apply to the rotated picture. Small pictures keep their size.
  const [width, height] = isSideways ? [naturalHeight, naturalWidth] : [naturalWidth, naturalHeight]
  const scale = Math.min(1, maxWidth / width, maxHeight / height)
  const canvas = document.createElement('canvas')
  canvas.width = Math.max(1, Math.round(width * scale))
  canvas.height = Math.max(1, Math.round(height * scale))
  const context = canvas.getContext('2d')
  if (!context) throw new Error('The picture cannot be drawn')
  // JPEG has no transparency: transparent pixels would turn black.
  context.fillStyle = 'white'
  context.fillRect(0, 0, canvas.width, canvas.height)
  context.translate(canvas.width / 2, canvas.height / 2)
  context.rotate((quarters * Math.PI) / 2)
  const [drawnWidth, drawnHeight] = [naturalWidth * scale, naturalHeight * scale]
  context.drawImage(picture, -drawnWidth / 2, -drawnHeight / 2, drawnWidth, drawnHeight)
  return toJpeg(canvas, toFraction(quality))
}

const loadVideo = (uri: string): Promise<HTMLVideoElement> =>
  new Promise((resolve, reject) => {
    const video = document.createElement('video')
    video.muted = true
    video.preload = 'auto'
    video.onloadeddata = () => resolve(video)
    video.onerror = () => reject(new Error('The video cannot be read'))
    video.src = uri
  })

const toAsset = async (file: File, options: PhotoOptions): Promise<PickedAsset> => {
  const uri = urlWithName(file, file.name)
  if (file.type.startsWith('video/')) return {uri, type: file.type, fileName: file.name}
  const small = await shrink(uri, options.maxWidth, options.maxHeight, options.quality)
  URL.revokeObjectURL(uri)
  const fileName = file.name.replace(/\.[^.]*$/, '') + '.jpg'
  return {
    uri: urlWithName(small, fileName),
    type: small.type,
    fileName,
    base64: options.includeBase64 ? await readAsBase64(small) : undefined,
  }
}

const pick = async (options: PhotoOptions, capture: boolean): Promise<PhotoAnswer> => {
  const limit = capture ? 1 : (options.selectionLimit ?? 1)
  const files = await chooseFiles({
    accept: options.mediaType === 'mixed' ? 'image/*,video/*' : 'image/*',
    multiple: limit !== 1,
    capture,
  })
  if (!files) return {didCancel: true}
  options.onChosen?.()
  try {
    // The browser's dialog has no limit, so one file too many is returned for the caller to notice. 0 means no limit.
    return {
      assets: await Promise.all(files.slice(0, limit ? limit + 1 : undefined).map(file => toAsset(file, options))),
    }
  } catch {
    return {errorCode: UNREADABLE}
  }
}

export const photos: Photos = {
  fromLibrary: options => pick(options, false),
  fromCamera: options => pick(options, true),
  resize: async (source, maxWidth, maxHeight, quality, rotation) => ({
    path: urlWithName(await shrink(source, maxWidth, maxHeight, quality, rotation), 'picture.jpg'),
  }),
  sizeOf: async source => {
    const {naturalWidth: width, naturalHeight: height} = await loadPicture(source)
    return {width, height}
  },
  crop: async (source, {offset: {x, y}, size, displaySize}) => {
    const canvas = document.createElement('canvas')
    Object.assign(canvas, displaySize)
    canvas
      .getContext('2d')
      ?.drawImage(await loadPicture(source), x, y, size.width, size.height, 0, 0, canvas.width, canvas.height)
    return {path: urlWithName(await toJpeg(canvas, 0.9), 'part.jpg')}
  },
  videoStill: async uri => {
    const video = await loadVideo(uri)
    const canvas = document.createElement('canvas')
    canvas.width = video.videoWidth
    canvas.height = video.videoHeight
    canvas.getContext('2d')?.drawImage(video, 0, 0)
    return urlWithName(await toJpeg(canvas, 0.8), 'still.jpg')
  },
}

export type * from './types'
