import {fetchSupplierJobList} from './job'
import {updatePriceItem} from './profile'
import {sendChat} from './quoteChat'
import {uploadPhoto} from './utility'

test.each([
  [{message: 'hi', attachmentUrl: '/a.jpg'}, 'TEXT'],
  [{attachmentUrl: '/a.jpg', entityId: 3}, 'ATTACHMENT'],
  [{entityId: 3}, 'SI'],
  [{}, ''],
])('a chat message of %j is of the kind "%s"', (content, kind) => {
  expect(sendChat({quoteId: 1, ...content}).messageType).toBe(kind)
})

test("a filter goes over the job list's defaults, the page over the filter", () => {
  expect(fetchSupplierJobList({status: 'Q', offset: 99}, 20).params).toEqual({
    status: 'Q',
    type: '',
    offset: 20,
    limit: 10,
  })
})

test("an item's own fields cannot change what is done with it", () => {
  expect(updatePriceItem(5, {price: 1, action: 'D'}).data).toEqual({price: 1, action: 'U'})
})

test.each([
  ['', 2],
  ['77', 3],
])('a picture for the profile "%s" is sent in %i parts', (profileId, parts) => {
  expect(uploadPhoto('LOGO', 'AA==', 'me', profileId).attach).toHaveLength(parts)
})
