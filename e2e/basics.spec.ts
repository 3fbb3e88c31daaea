import {expect, test} from './app'

test('the start page is served as HTML, whatever the Accept header says', async ({request}) => {
  const page = await request.get('/', {headers: {accept: '*/*'}})
  expect(page.headers()['content-type']).toContain('text/html')
  expect(page.status()).toBe(200)
})

test('a session check is sent with token, language and region, and shows why it was refused', async ({
  openApp,
  page,
  sandbox,
}) => {
  await sandbox.fail({path: '/api/user/loginstatus/', errorCode: '00000', errorMessage: '你已在另一部裝置登入。'})
  await openApp({as: 'pro@example.com'})

  await expect(page.getByText('你已在另一部裝置登入。')).toBeVisible()
  const [validation] = await sandbox.requests({path: '/api/user/loginstatus/', method: 'POST'})
  expect(validation?.headers['x-qv-token']).toMatch(/^pro-/)
  expect(validation?.cookies).toMatchObject({localeId: 'zh-hk', nfcountry: 'HK'})
})

type Fields = Record<string, unknown>

/** Malformed fields that the back end may send. Each stands for a bug that crashed a whole screen. */
const oddReplies: [what: string, link: string, address: string, change: (data: Fields) => Fields, shown: string][] = [
  [
    'a closing time in milliseconds',
    'requests/R24050101',
    '/api/projectdetail/*',
    data => ({...data, finishTime: 1}),
    '發起報價 -20金幣',
  ],
  [
    'an order date in milliseconds',
    'dealTrans',
    '/api/supplier/deal/trans?*',
    data => ({...data, bookDate: 1}),
    '施小姐',
  ],
  [
    'a notification without a title',
    'notifications',
    '/api/v2/insite/messages?*',
    data => ({...data, subject: null}),
    '月底前購買可享首月八折。',
  ],
  [
    'a customer id that is a number',
    'chat/C7001',
    '/api/quote/*',
    data => ({...data, consumerId: Number(data.consumerId)}),
    '地址是鑽石山荷里活廣場附近。',
  ],
  ['a package label that is a number', 'buyCredit', '/api/items?*', data => ({...data, comment: 5}), '專人客服跟進'],
]

for (const [what, link, address, change, shown] of oddReplies) {
  test(`${what} does not crash the screen`, async ({openApp, page}) => {
    await page.route(`**${address}`, async route => {
      const response = await route.fetch()
      const {data, ...envelope} = (await response.json()) as {data: Fields | Fields[]}
      const changed = Array.isArray(data)
        ? data.map((record, at) => (at === 0 ? change(record) : record))
        : change(data)
      await route.fulfill({response, json: {...envelope, data: changed}})
    })
    await openApp({as: 'pro@example.com', link: `vakopro://${link}`})
    await expect(page.getByText(shown).first()).toBeVisible()
  })
}
