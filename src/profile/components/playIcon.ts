/** Media whose thumbnails carry a play icon. */
export const SHOW_PLAY_ICON_MEDIA_TYPE: readonly string[] = ['VIDEO', 'YOUTUBE']
