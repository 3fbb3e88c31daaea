import type {ProMedia} from '@/profile'
import {chipsOf, mapImagesForViewer, shownMedia} from './media'

const photo = (id: string, subject?: string): ProMedia => ({
  id,
  subject,
  mediaType: 'IMAGE',
  mediaUrl: `https://example.org/${id}`,
})

test('photos are grouped by subject, those without one last, and unknown subjects have no chip', () => {
  const medias = [
    photo('A', 'postpartum_diet'),
    photo('B'),
    photo('C', 'reference_letter'),
    photo('D', 'postpartum_diet'),
    photo('E', 'constructor'),
  ]
  const shown = (group: string) =>
    shownMedia(medias, group)
      .map(({id}) => id)
      .join('')
  expect(chipsOf(medias).map(({value}) => value)).toEqual(['all', 'postpartum_diet', 'reference_letter'])
  expect([shown('all'), shown('postpartum_diet'), shown('gone')]).toEqual(['ADCEB', 'AD', 'ADCEB'])
})

test.each([
  ['aqz-KE-bpKQ', 'aqz-KE-bpKQ'],
  ['https://www.youtube.com/watch?v=aqz-KE-bpKQ&t=3', 'aqz-KE-bpKQ'],
  ['https://youtu.be/aqz-KE-bpKQ', 'aqz-KE-bpKQ'],
  ['../../evil?x=', undefined],
  ['https://www.youtube.com/watch?v=a%2F..%2Fb', undefined],
  ['', undefined],
])('only a safe YouTube id is embedded: "%s" gives %s', (mediaUrl, id) => {
  const item = mapImagesForViewer({id: '1', mediaType: 'YOUTUBE', mediaUrl, thumbnailUrl: 'still'})
  expect(item).toMatchObject({url: 'still', isYouTube: Boolean(id)})
  expect(item.youtubeEmbedUrl).toBe(id ? `https://www.youtube.com/embed/${id}` : '')
})
