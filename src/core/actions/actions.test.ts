import {fetchSupplierJobList} from './job'
import {updatePriceItem} from './profile'
import {sendChat} from './quoteChat'
import {uploadPhoto} from './utility'

test.each([
  [{message: 'hi', attachmentUrl: '/a.jpg'}, 'TEXT'],
  [{attachmentUrl: '/a.jpg', entityId: 3}, 'ATTACHMENT'],
  [{entityId: 3}, 'SI'],
  [{}, ''],
])('a chat message with %j has the type "%s"', (content, kind) => {
  expect(sendChat({quoteId: 1, ...content}).messageType).toBe(kind)
})

test("a filter overrides the job list's defaults, but not the requested offset", () => {
  expect(fetchSupplierJobList({status: 'Q', offset: 99}, 20).params).toEqual({
    status: 'Q',
    type: '',
    offset: 20,
    limit: 10,
  })
})

test("a price item's own fields cannot override the update action", () => {
  expect(updatePriceItem(5, {price: 1, action: 'D'}).data).toEqual({price: 1, action: 'U'})
})

test.each([
  ['', 2],
  ['77', 3],
])('a photo for the profile "%s" is uploaded in %i form parts', (profileId, parts) => {
  expect(uploadPhoto('LOGO', 'AA==', 'me', profileId).attach).toHaveLength(parts)
})
