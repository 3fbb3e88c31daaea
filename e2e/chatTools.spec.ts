import {button, expect, loseReply, test} from './app'

const chatWith = (conversationId: string) => ({as: 'pro@example.com', link: `vakopro://chat/${conversationId}`})

test('a customer shares the phone number, and the pro is asked for feedback after the call', async ({
  openApp,
  page,
  sandbox,
  context,
}) => {
  await context.grantPermissions(['clipboard-read', 'clipboard-write'])
  await openApp(chatWith('C7001'))
  await button(page, '查詢客戶電話').click()
  await expect(page.getByText('等待客戶回覆')).toBeVisible()

  const infoRequests = () => sandbox.requests({path: '/api/conversation'})
  const before = (await infoRequests()).length
  await sandbox.call('/sandbox/chat', {conversationId: 'C7001', phone: 'yes'})
  await expect(page.getByText('客戶電話號碼：+852 6332****')).toHaveCount(1)
  await expect(page.getByText('等待客戶回覆')).toBeHidden()
  expect((await infoRequests()).length).toBeGreaterThan(before)

  await button(page, '複製').click()
  await expect(page.getByText('已複製客戶電話號碼')).toBeVisible()
  expect(await page.evaluate(() => navigator.clipboard.readText())).toBe('+85263325076')

  await button(page, '撥打').click()
  await expect(page.getByText('客戶在溝通上有否出現不禮貌的情況?')).toBeVisible()
  await button(page, '否').click()
  await expect(page.getByText('感謝你的意見')).toBeVisible()
  const events = await sandbox.requests({path: '/api/quote/event'})
  expect(events.at(-1)?.body).toEqual({
    event: {eventType: 'CUSTOMER_ENGAGED_MISCONDUCT', value: 'no'},
    quoteId: 'Q24050129',
  })
})

test('a customer can refuse to share the phone number', async ({openApp, page, sandbox}) => {
  await openApp(chatWith('C7001'))
  await button(page, '查詢客戶電話').click()
  await expect(page.getByText('等待客戶回覆')).toBeVisible()
  await sandbox.call('/sandbox/chat', {conversationId: 'C7001', phone: 'no'})
  await expect(page.getByText('拒絕展示')).toBeVisible()
  await expect(page.getByText('客戶拒絕你的查詢')).toBeVisible()
})

test('a new price starts from the current one, and shows under the header once it is saved', async ({
  openApp,
  page,
  sandbox,
}) => {
  await openApp({...chatWith('C7001'), state: {leads: {quotes: {Q24050129: {price: 1000}}}}})
  await expect(page.getByText('$1,000')).toBeVisible()
  await button(page, '更新報價').click()
  const sheet = page.getByRole('dialog').first()
  await sheet.getByRole('textbox', {name: '報價'}).fill('1200')
  await sheet.getByRole('button', {name: '關閉'}).click()
  await expect(sheet).toBeHidden()
  await button(page, '更新報價').click()
  await expect(sheet.getByRole('textbox', {name: '報價'})).toHaveValue('1000')
  await sheet.getByRole('textbox', {name: '報價'}).fill('1200')
  await sandbox.fail({path: '/api/updatequote', errorMessage: '系統繁忙', delay: 600})
  await button(page, '確定').click()
  await expect(page.getByText('系統繁忙')).toBeVisible()
  await page.getByRole('dialog').last().getByRole('button', {name: '關閉'}).click()
  await expect(sheet.getByRole('textbox', {name: '報價'})).toHaveValue('1200')

  // The saved price shows even if the quote cannot be fetched again.
  await sandbox.fail({path: '/api/quote/Q24050129', method: 'GET', status: 502})
  await button(page, '確定').click()
  await expect(page.getByText('$1,200')).toBeVisible()
  await expect(sheet).toBeHidden()
  expect((await sandbox.requests({path: '/api/updatequote'})).at(-1)?.body).toEqual({
    quoteId: 'Q24050129',
    priceType: 'FIXED',
    price: 1200,
    priceUnit: 'HOUR',
  })
})

test('tags are added and removed, and show in the conversation', async ({openApp, page, sandbox}) => {
  await openApp({...chatWith('C7001'), state: {leads: {quotes: {Q24050129: {quoteTags: ['熟客']}}}}})
  await button(page, '更多').click()
  await page.getByRole('radio', {name: '更新標籤'}).click()
  const field = page.getByRole('textbox', {name: '新增標籤'})
  await field.fill('逢星期二')
  await button(page, '新增標籤').click()
  await expect(button(page, '刪除 逢星期二')).toBeVisible()
  await expect(field).toHaveValue('')
  await button(page, '已預約').click()
  await expect(button(page, '刪除 已預約')).toBeVisible()

  await button(page, '刪除 熟客').click()
  await expect(page.getByText('你是否確定刪除“熟客”標籤？')).toBeVisible()
  await button(page, '確定').click()
  await expect(button(page, '刪除 熟客')).toBeHidden()
  await field.fill('帶課本')
  await button(page, '確認').click()
  await expect(page.getByRole('dialog')).toBeHidden()
  await expect(page.getByText('已預約', {exact: true})).toBeVisible()
  expect((await sandbox.state()).leads.quotes.Q24050129.quoteTags).toEqual(['逢星期二', '已預約'])
})

test('a customer can be sent a quote from within the conversation', async ({openApp, page, sandbox}) => {
  const {link, ...device} = chatWith('C7005')
  await openApp({...device, link: 'vakopro://requests/R24050102'})
  await expect(button(page, '免費報價')).toBeVisible()
  await page.evaluate(address => window.phone.push(address), link)
  await expect(page.getByText('未有報價')).toBeVisible()
  await button(page, '填寫報價').click()
  await page.getByRole('textbox', {name: '報價', exact: true}).fill('450')
  await page.getByRole('textbox', {name: '報價說明'}).fill('你好，我教 M2 已有六年，首堂可以試教。')
  const before = (await sandbox.requests({path: '/api/conversation'})).length
  await button(page, '發出報價').click()
  await page.getByRole('dialog').getByRole('button').last().click()

  await expect(page.getByText('$450')).toBeVisible()
  await expect(page.getByText('好，請報價給我。')).toBeVisible()
  expect((await sandbox.requests({path: '/api/conversation'})).length).toBeGreaterThan(before)
})

test('a request that was quoted on another device cannot be quoted again', async ({openApp, page, sandbox}) => {
  await openApp(chatWith('C7005'))
  await expect(page.getByText('未有報價')).toBeVisible()
  await sandbox.patch({leads: {requests: {R24050102: {quoteId: 'Q24050129'}}}})
  await button(page, '填寫報價').click()
  await button(page, '即時線上對話').click()
  await expect(button(page, '更新報價')).toBeVisible()
  await expect(page.getByText('未有報價')).toBeHidden()
})

test('a phone request or a new price whose reply was lost is not sent twice', async ({openApp, page, sandbox}) => {
  const closeError = async () => {
    // Found by the dialog's name, since the sheet below it also has a button "關閉".
    await page.getByRole('dialog', {name: '錯誤'}).getByRole('button', {name: '關閉'}).click()
    // A press within half a second of the previous one is ignored.
    await page.waitForTimeout(500)
  }
  await openApp({...chatWith('C7001'), state: {leads: {quotes: {Q24050129: {price: 1000}}}}})
  await expect(page.getByText('$1,000')).toBeVisible()

  await loseReply(page, '**/api/view/phone?*')
  await button(page, '查詢客戶電話').click()
  await closeError()
  await button(page, '查詢客戶電話').click()
  await expect(page.getByRole('status').getByText('等待客戶回覆')).toBeVisible()
  await expect(page.getByLabel('對話').getByText('等待客戶回覆')).toHaveCount(1)
  expect(await sandbox.requests({path: '/api/view/phone'})).toHaveLength(1)

  await loseReply(page, '**/api/updatequote')
  await button(page, '更新報價').click()
  await page.getByRole('dialog').first().getByRole('textbox', {name: '報價'}).fill('1200')
  await button(page, '確定').click()
  await closeError()
  await button(page, '確定').click()
  await expect(page.getByText('$1,200')).toBeVisible()
  expect(await sandbox.requests({path: '/api/updatequote'})).toHaveLength(1)
})

test('a refused tag stays in its field, and a saved one leaves it empty without an error', async ({
  openApp,
  page,
  sandbox,
}) => {
  await openApp(chatWith('C7001'))
  await button(page, '加標籤').click()
  const field = page.getByRole('textbox', {name: '新增標籤'})
  await field.fill('VIP')
  await sandbox.fail({path: '/api/quotetag', method: 'POST', status: 500})
  await field.press('Enter')
  await expect(page.getByText('系統暫時未能處理，請稍後再試。')).toBeVisible()
  await page.getByRole('dialog').last().getByRole('button', {name: '關閉'}).click()
  await expect(field).toHaveValue('VIP')
  await field.press('Enter')
  await expect(button(page, '刪除 VIP')).toBeVisible()
  await expect(field).toHaveValue('')
  await expect(page.getByText('必須填寫')).toBeHidden()
})
