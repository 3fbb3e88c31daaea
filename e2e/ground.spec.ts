import {expect, test} from './app'

test('the start page is there for whoever asks, whatever they read', async ({request}) => {
  const page = await request.get('/', {headers: {accept: '*/*'}})
  expect(page.headers()['content-type']).toContain('text/html')
  expect(page.status()).toBe(200)
})

test('the app works in a world of its own, and tells of a call that fails', async ({openApp, page, sandbox}) => {
  await sandbox.fail({path: '/api/user/loginstatus/', errorCode: '00000', errorMessage: '你已在另一部裝置登入。'})
  await openApp({as: 'pro@example.com'})

  await expect(page.getByText('你已在另一部裝置登入。')).toBeVisible()
  const [validation] = await sandbox.requests({path: '/api/user/loginstatus/', method: 'POST'})
  expect(validation?.headers['x-qv-token']).toMatch(/^pro-/)
  expect(validation?.cookies).toMatchObject({localeId: 'zh-hk', nfcountry: 'HK'})
})
