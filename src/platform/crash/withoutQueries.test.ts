import {withoutQueries} from './withoutQueries'

test('crash reports contain the addresses of requests without their queries', () => {
  const url = 'https://files.test/a.m4a?signature=S#end'
  expect(
    withoutQueries({
      message: 'late',
      breadcrumbs: [{category: 'xhr', data: {method: 'PUT', url, 'http.query': 'signature=S'}}, {category: 'action'}],
      spans: [{op: 'http.client', data: {url, 'http.url': url, 'http.query': '?signature=S'}}],
    }),
  ).toEqual({
    message: 'late',
    breadcrumbs: [{category: 'xhr', data: {method: 'PUT', url: 'https://files.test/a.m4a'}}, {category: 'action'}],
    spans: [{op: 'http.client', data: {url: 'https://files.test/a.m4a', 'http.url': 'https://files.test/a.m4a'}}],
  })
})

test("crash reports do not contain a customer's redemption code", () => {
  const url = 'http://localhost:8080/api/deal/usage/50020320'
  const bare = 'http://localhost:8080/api/deal/usage/…'
  expect(
    withoutQueries({
      breadcrumbs: [{category: 'xhr', data: {url}}],
      spans: [{description: `GET ${url}`, data: {url, 'http.url': url}}],
    }),
  ).toEqual({
    breadcrumbs: [{category: 'xhr', data: {url: bare}}],
    spans: [{description: `GET ${bare}`, data: {url: bare, 'http.url': bare}}],
  })
})
