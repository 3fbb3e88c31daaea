import {sortAttachments} from './attachments'

test('an attachment is a document only if its URL ends in .pdf, .doc or .docx', () => {
  const documents = ['https://a/b.pdf', 'https://a/c.docx']
  const pictures = ['https://a/d.jpg', 'https://a/e.PDF', 'https://a/f.pdf?size=1', 'plain']
  expect(sortAttachments([documents[0], '', pictures[0], null, ...pictures.slice(1), documents[1]])).toEqual({
    documents,
    pictures,
  })
  expect(sortAttachments(undefined)).toEqual({documents: [], pictures: []})
})
