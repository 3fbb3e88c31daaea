import type {Page} from '@playwright/test'
import {button, dialog, expect, pressAgain, pullToRefresh, test} from './app'

const skipButtons = (page: Page) => page.getByRole('button', {name: '略過'})
const card = (page: Page, name: RegExp) => page.getByRole('button', {name})

test('leads load page by page, and no lead is missed after one was skipped', async ({openApp, page, sandbox}) => {
  const listRequests = async () =>
    (await sandbox.requests({path: '/api/quoteinvitationlist'})).map(({query}) => `${query.offset} ${query.manual}`)
  await openApp({as: 'pro@example.com'})
  await expect(card(page, /搬屋服務.*陳美玲/)).toBeVisible()

  await skipButtons(page).first().click()
  await expect(dialog(page)).toContainText('確認要跳過這個客戶需求嗎?')
  // The second press lands on the next lead, and must not open it.
  await dialog(page).getByRole('button', {name: '略過'}).dblclick()
  await expect(card(page, /搬屋服務.*陳美玲/)).toBeHidden()
  expect(await sandbox.bodies('/api/passquoteinvitation')).toEqual([{reqId: 'R24050101'}])

  await page.mouse.move(200, 600)
  await expect(async () => {
    await page.mouse.wheel(0, 800)
    await expect(card(page, /活動攝影.*Michelle/)).toBeInViewport({timeout: 300})
  }).toPass()
  expect(await listRequests()).toEqual(['0 false', '9 false', '19 false'])

  // Reaching the end of the list sends no further request. Pulling down at the top fetches the list again.
  await expect(async () => {
    await page.mouse.wheel(0, -3000)
    await expect(card(page, /數學補習/)).toBeInViewport({timeout: 300})
  }).toPass()
  await expect(page.getByRole('heading', {name: '服務需求'})).toBeInViewport()
  await pullToRefresh(page, 300, 420)
  await expect(page.getByText('全新自動報價助您秒速搶單!')).toBeVisible()
  await expect.poll(listRequests).toEqual(['0 false', '9 false', '19 false', '0 true'])
  const asked = (await sandbox.requests({path: '/api/v2/insite/messages'})).at(-1)
  expect(asked?.query).toMatchObject({type: 'act', consumer: 'false', top: 'true'})
})

test('a lead can be opened while a skipped one is still disappearing', async ({openApp, page}) => {
  await openApp({as: 'pro@example.com'})
  await expect(card(page, /搬屋服務.*陳美玲/)).toBeVisible()
  await page.mouse.move(200, 600)
  await page.mouse.wheel(0, 600)
  await expect(card(page, /婚禮攝影/)).toBeInViewport()
  await skipButtons(page).nth(3).click()
  await dialog(page).getByRole('button', {name: '略過'}).click()
  await card(page, /婚禮攝影/).click()
  await expect(page.getByRole('heading', {name: '服務需求'})).toBeHidden()
})

test('a failed skip keeps the lead and shows why', async ({openApp, page, sandbox}) => {
  await openApp({as: 'pro@example.com'})
  await sandbox.fail({path: '/api/passquoteinvitation', errorMessage: '系統繁忙'})
  await skipButtons(page).first().click()
  await dialog(page).getByRole('button', {name: '略過'}).click()
  await expect(dialog(page)).toContainText('系統繁忙')
  await dialog(page).getByRole('button', {name: '關閉'}).click()
  await expect(card(page, /搬屋服務.*陳美玲/)).toBeVisible()
})

test('a lead list that failed to load shows the error and can be tried again', async ({openApp, page, sandbox}) => {
  await sandbox.fail({path: '/api/quoteinvitationlist', errorMessage: '系統繁忙'})
  await openApp({as: 'pro@example.com'})
  await expect(dialog(page)).toContainText('系統繁忙')
  await dialog(page).getByRole('button', {name: '關閉'}).click()
  await expect(page.getByText('客戶需求很快就到')).toBeHidden()
  await page.getByRole('button', {name: '重試'}).click()
  await expect(card(page, /搬屋服務/)).toBeVisible()
})

test('the first free lead explains how it is charged, only once on each device', async ({openApp, page}) => {
  const freeLead = card(page, /數學補習/)
  const details = page.getByText('聯絡語言')
  await openApp({as: 'pro@example.com'})
  await freeLead.click()
  await expect(dialog(page)).toContainText('你選擇的為免費報價項目')
  await dialog(page).getByRole('button', {name: '確認'}).click()
  await expect(details).toBeVisible()

  await page.goBack()
  await expect(details).toBeHidden()
  await pressAgain(freeLead, details)
  await expect(dialog(page)).toBeHidden()
})

test('a dismissed banner stays hidden, and a notice opens its page', async ({openApp, page, sandbox}) => {
  const offer = page.getByText(/首次購買Vako金幣/)
  await openApp({as: 'pro@example.com', state: {wallet: {purchases: []}}})
  await expect(offer).toBeVisible()
  await page.getByRole('button', {name: '關閉'}).click()
  await expect(offer).toBeHidden()
  await page.reload()
  await expect(card(page, /搬屋服務/)).toBeVisible()
  await expect.poll(async () => (await sandbox.requests({path: '/api/payment/setting'})).length).toBe(2)
  await expect(offer).toBeHidden()

  await page.getByRole('button', {name: '看貼士'}).click()
  const site = page.locator('iframe')
  await expect(site).toHaveAttribute('src', /quote-tips\?.*tnftoken=.*utm_source=app/)
})

test('the pro answers one proposal after the other', async ({openApp, page, sandbox}) => {
  await openApp({as: 'pro@example.com'})
  await expect(card(page, /搬屋服務/)).toBeVisible()
  await pullToRefresh(page, 300, 420)
  await expect(page.getByText('傢俬拆裝')).toBeVisible()
  await page.getByRole('button', {name: '可以'}).click()
  await expect(page.getByText('成功加入此服務到你的檔案內')).toBeVisible()
  await expect(page.getByText('迷你倉服務').first()).toBeVisible()
  await page.getByRole('button', {name: '跳過'}).click()
  await expect(page.getByRole('button', {name: '可以'})).toBeHidden()
  expect(
    (await sandbox.requests({method: 'POST'})).map(({path}) => path).filter(path => path.includes('insite')),
  ).toEqual(['/api/insite/message/7001/accept', '/api/insite/message/7002/reject'])
})

test('a request for a phone number is sent again once the pro confirms that it costs credits', async ({
  openApp,
  page,
  sandbox,
}) => {
  await openApp({as: 'pro@example.com', link: 'vakopro://jobs/R24050129/Q24050129'})
  await sandbox.fail({path: '/api/quote/askViewPhone', errorCode: '00159', errorMessage: '索取後將扣除金幣。'})
  await page.getByRole('button', {name: '索取客戶電話號碼'}).click()
  await dialog(page).getByRole('button', {name: '顯示'}).click()
  await expect(dialog(page)).toContainText('索取後將扣除金幣。')
  await dialog(page).getByRole('button', {name: '確認'}).click()
  await expect(page.getByRole('button', {name: '等待客戶回覆'})).toBeDisabled()
  const asked = await sandbox.requests({path: '/api/quote/askViewPhone'})
  expect(asked.map(({body}) => body)).toEqual(Array(2).fill({quoteId: 'Q24050129', reqId: 'R24050129'}))
})

test('a conversation opened from a request lowers the unread count at once, and only once', async ({openApp, page}) => {
  await openApp({as: 'pro@example.com', state: {core: {unread: {unreadChatMessages: 9}}}})
  await expect(page.getByRole('tab', {name: '訊息'})).toContainText('9')
  // From here on the app has to keep the count itself.
  await page.route('**/api/app/messagestatus?*', route => route.abort())
  await page.evaluate(() => window.phone.push('vakopro://jobs/R24050131/Q24050131'))
  for (const offered of ['即時線上對話2', '即時線上對話']) {
    await button(page, '聯絡客戶').click()
    await expect(dialog(page).getByRole('radio').first()).toHaveText(offered)
    await dialog(page).getByText('即時線上對話').click()
    await expect(button(page, '返回').last()).toHaveText('7')
    await page.goBack()
  }
})

test('the pictures of an answer open full screen, starting with the one pressed', async ({openApp, page}) => {
  await openApp({as: 'pro@example.com', link: 'vakopro://requests/R24050101'})
  await page.getByRole('button', {name: /2\/3/}).click()
  await expect(dialog(page)).toContainText('2/3')
  await page.mouse.move(300, 400)
  await page.mouse.down()
  await page.mouse.move(80, 400, {steps: 5})
  await page.mouse.up()
  await expect(dialog(page)).toContainText('3/3')
  await dialog(page).getByRole('button', {name: '關閉'}).click()
  await expect(dialog(page)).toBeHidden()
})

test('returning from a lead keeps the scroll position and shows the whole title bar', async ({openApp, page}) => {
  const lead = card(page, /魔術表演/)
  await openApp({as: 'pro@example.com'})
  await expect(card(page, /搬屋服務/)).toBeVisible()
  await page.mouse.move(200, 600)
  await expect(async () => {
    await page.mouse.wheel(0, 600)
    await expect(lead).toBeInViewport({timeout: 300})
  }).toPass()
  const placeOfLead = async () => Math.round((await lead.boundingBox())?.y ?? 0)
  // In the middle, so that the press does not scroll the list.
  await lead.evaluate(element => element.scrollIntoView({block: 'center'}))
  const place = await placeOfLead()
  await lead.click()
  await expect(page.getByText('五歲生日會')).toBeVisible()
  await page.goBack()
  await expect(page.getByRole('heading', {name: '服務需求'})).toBeInViewport({ratio: 1})
  expect(await placeOfLead()).toBe(place)
})
