import {YOUTUBE_EMBED_URL} from '@/buildSettings'
import type {ViewerItem} from '@/Component/pictures/ImageViewer'
import {convertOss, getYoutubeId} from '@/core'
import type {ProMedia} from '@/profile'
import type {OwnTextId} from '../texts'

/** The address of the picture that represents a photo or video. */
export const thumbnailUrlOf = ({thumbnailUrl, mediaUrl}: ProMedia): string => thumbnailUrl || convertOss(mediaUrl ?? '')

/** Groups media by subject, in the order in which the subjects first occur. Media without a subject come last. */
export function groupProfileMedia(medias: ProMedia[]) {
  const groups = new Map<string, ProMedia[]>()
  const others: ProMedia[] = []
  for (const media of medias) {
    if (media.subject) groups.set(media.subject, [...(groups.get(media.subject) ?? []), media])
    else others.push(media)
  }
  return {groups, groupKeys: [...groups.keys()], lists: [...[...groups.values()].flat(), ...others]}
}

const subjects = new Map<string, OwnTextId>([
  ['reference_letter', 'proGalleryScreen.homeCareMediaType.referenceLetter'],
  ['postpartum_diet', 'proGalleryScreen.homeCareMediaType.postpartumDiet'],
  ['photos_with_baby', 'proGalleryScreen.homeCareMediaType.photosWithBaby'],
])

/** A chip for all media, and one for each subject that has a label. */
export function chipsOf(medias: ProMedia[]): {label: OwnTextId; value: string}[] {
  if (!medias.length) return []
  const named = groupProfileMedia(medias).groupKeys.flatMap(value => {
    const label = subjects.get(value)
    return label ? [{label, value}] : []
  })
  return [{label: 'proGalleryScreen.all', value: 'all'}, ...named]
}

/** The media of one group. An unknown group, such as "all", stands for all media. */
export function shownMedia(medias: ProMedia[], group: string): ProMedia[] {
  const {groups, lists} = groupProfileMedia(medias)
  return groups.get(group) ?? lists
}

export function mapImagesForViewer(media: ProMedia): ViewerItem {
  const {mediaType, mediaUrl} = media
  const videoId = mediaType === 'YOUTUBE' ? getYoutubeId(mediaUrl) : ''
  // The id is user input and becomes part of a URL. If it is not a plain id, only the still is shown.
  const isYouTube = /^[\w-]+$/.test(videoId)
  return {
    url: thumbnailUrlOf(media),
    mediaType,
    isYouTube,
    youtubeEmbedUrl: isYouTube ? `${YOUTUBE_EMBED_URL}/embed/${videoId}` : '',
    videoUrl: mediaType === 'VIDEO' ? mediaUrl : undefined,
  }
}
