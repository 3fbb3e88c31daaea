import {withoutQueries} from './withoutQueries'

test('reports tell which address was asked, not what signed the request', () => {
  const url = 'https://files.test/a.m4a?signature=S#end'
  expect(withoutQueries({
    message: 'late',
    breadcrumbs: [{category: 'xhr', data: {method: 'PUT', url, 'http.query': 'signature=S'}}, {category: 'action'}],
    spans: [{op: 'http.client', data: {url, 'http.url': url, 'http.query': '?signature=S'}}],
  })).toEqual({
    message: 'late',
    breadcrumbs: [{category: 'xhr', data: {method: 'PUT', url: 'https://files.test/a.m4a'}}, {category: 'action'}],
    spans: [{op: 'http.client', data: {url: 'https://files.test/a.m4a', 'http.url': 'https://files.test/a.m4a'}}],
  })
})
