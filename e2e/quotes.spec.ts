import type {Page} from '@playwright/test'
import {button, dialog, expect, heading, holdRequest, pressAgain, pressInSheet, test} from './app'

/** User id of pro@example.com. */
const PRO = '202405120317'
const answer = (page: Page, name: string) => dialog(page).getByRole('button', {name}).click()
const sendButton = (page: Page) => page.getByRole('button', {name: '發出報價'})
const price = (page: Page) => page.getByRole('textbox', {name: '報價', exact: true})
const comment = (page: Page) => page.getByRole('textbox', {name: '報價說明'})
const choose = async (page: Page, field: string, option: string) => {
  await page.getByRole('button', {name: field}).click()
  await page.getByRole('radio', {name: option}).click()
  await expect(page.getByRole('radio')).toHaveCount(0)
}

test('sending a paid quote opens the conversation and removes the lead', async ({openApp, page, sandbox}) => {
  await openApp({as: 'pro@example.com'})
  const lead = page.getByRole('button', {name: /搬屋服務.*陳美玲/})
  await expect(page.getByText('20金幣').first()).toBeVisible()
  await lead.click()
  await page.getByRole('button', {name: '發起報價 -20金幣'}).click()
  await price(page).fill('1200')
  await comment(page).fill('我星期六可以幫手。')
  await expect(sendButton(page)).toBeDisabled()
  await comment(page).fill('我星期六可以幫手啊。')
  // Typed text is kept while the pro looks at the request.
  await page.getByRole('tab', {name: '服務資料'}).click()
  await expect(page.getByText('聯絡語言')).toBeVisible()
  await page.getByRole('tab', {name: '寫報價'}).click()
  await expect(price(page)).toHaveValue('1200')

  await sendButton(page).click()
  await expect(dialog(page)).toContainText('發出報價需支付金幣')
  await expect(dialog(page)).toContainText('發送本次報價需要20金幣。')
  await answer(page, '確認')
  // The form contains the same text, so it has to be gone first.
  await expect(comment(page)).toBeHidden()
  await expect(page.getByText('我星期六可以幫手啊。')).toBeVisible()
  expect(await sandbox.bodies('/api/quote')).toEqual([
    {reqId: 'R24050101', priceType: 'FIXED', price: 1200, priceUnit: 'CLASS', comment: '我星期六可以幫手啊。'},
  ])
  expect((await sandbox.state()).wallet.purses[PRO].credits).toBe(300)

  await page.getByRole('button', {name: '返回'}).click()
  await expect(page.getByRole('heading', {name: '服務需求'})).toBeVisible()
  await expect(page.getByRole('button', {name: /數學補習/})).toBeVisible()
  await expect(lead).toBeHidden()

  // A link to the request leads to its quote, and does not offer a second one.
  await page.evaluate(() => window.phone.push('vakopro://requests/R24050101'))
  await page.getByRole('button', {name: '即時線上對話'}).click()
  await expect(page.getByText('我星期六可以幫手啊。')).toBeVisible()
})

test('a quote sent from a notification returns to the form that was open before', async ({openApp, page}) => {
  await openApp({as: 'pro@example.com'})
  await expect(page.getByRole('tab').first()).toBeVisible()
  await page.evaluate(() => window.phone.screen('ProfileSettings'))
  const name = page.getByRole('textbox', {name: '暱稱'})
  await name.fill('樂怡老師')
  await page.evaluate(() => window.phone.push('vakopro://requests/R24050102'))
  await button(page, '免費報價').click()
  await price(page).fill('300')
  await comment(page).fill('你好，首堂可以試教。')
  await sendButton(page).click()
  await answer(page, '確認')
  await expect(page.getByLabel('對話')).toContainText('首堂可以試教')
  await button(page, '返回').last().click()
  await expect(name).toHaveValue('樂怡老師')
})

test('a pro has to verify their identity before quoting', async ({openApp, page, sandbox}) => {
  const quoteButton = page.getByRole('button', {name: /發起報價/})
  const withStatus = (realNameVerifyStatus: string) => ({accounts: {users: {pro: {realNameVerifyStatus}}}})
  await openApp({as: 'pro@example.com', link: 'vakopro://requests/R24050101', state: withStatus('READY_REVIEW')})
  await quoteButton.click()
  await expect(dialog(page)).toContainText('你的身分驗證在進行中')
  await answer(page, '返回')
  await expect(dialog(page)).toBeHidden()
  await sandbox.patch(withStatus('APPROVED'))
  await pressAgain(quoteButton, price(page))

  await openApp({as: 'pro@example.com', link: 'vakopro://requests/R24050101', state: withStatus('NEED_UPLOAD')})
  await page.getByRole('tab', {name: '寫報價'}).click()
  await expect(dialog(page)).toContainText('在聯繫客戶前，請先通過身分驗證。')
  await answer(page, '繼續')
  await expect(quoteButton).toBeHidden()
  expect(await sandbox.requests({path: '/api/quote'})).toEqual([])
})

test('a template fills in a free quote, which can be saved as a new template', async ({openApp, page, sandbox}) => {
  await openApp({as: 'pro@example.com', link: 'vakopro://requests/R24050102'})
  await page.getByRole('button', {name: '免費報價'}).click()
  await comment(page).fill('你好，首堂可以試教。')
  await choose(page, '套用報價範本', '兩房單位搬屋套餐')
  await expect(price(page)).toHaveValue('3800')
  await expect(comment(page)).toHaveValue(/套餐包括/)
  await expect(page.getByRole('button', {name: '刪除'})).toHaveCount(3)

  await page.getByRole('switch').click()
  await expect(sendButton(page)).toBeDisabled()
  await page.getByRole('textbox', {name: '範本名稱'}).fill('補習')
  await sendButton(page).click()
  await expect(dialog(page)).toContainText('免費報價模式')
  await expect(dialog(page)).toContainText('30金幣將自動從戶口中扣除')
  await answer(page, '確認')
  await expect.poll(async () => (await sandbox.requests({path: '/api/quote'})).length).toBe(1)
  const [sent] = await sandbox.requests({path: '/api/quote'})
  expect(sent?.body).toMatchObject({price: 3800, priceUnit: 'TIME', createNewTemplate: true, templateName: '補習'})
  expect(sent?.body).not.toHaveProperty('template')
  // The quote's attachments show in the conversation, too.
  await expect(page.getByRole('button', {name: '放大圖片'})).toHaveCount(2)
  await expect(page.getByRole('button', {name: '開啟文件'})).toHaveCount(1)
  const {quotes, wallet} = await sandbox.state()
  expect(wallet.purses[PRO].credits).toBe(320)
  expect(Object.values(quotes.templates as Record<string, {name: unknown}>).map(({name}) => name)).toContain('補習')
})

test('the monthly pass is offered once in three days, and missing credits lead to the top-up', async ({
  openApp,
  page,
}) => {
  await openApp({
    as: 'pro@example.com',
    link: 'vakopro://requests/R24050103',
    state: {wallet: {purses: {[PRO]: {credits: 1}}}},
  })
  await page.getByRole('tab', {name: '寫報價'}).click()
  await price(page).fill('600')
  await comment(page).fill('兩位師傅，三小時完成。')
  await sendButton(page).click()
  await expect(dialog(page)).toContainText('購買全月通行證，享受 0 金幣報價')
  await answer(page, '立即購買')
  await expect.poll(() => page.evaluate(() => window.phone.opened.at(-1))).toMatch(/\/zh-hk\/monthly-pass$/)
  await answer(page, '繼續報價')
  await expect(dialog(page)).toContainText('發出報價需支付金幣')
  await answer(page, '確認')
  await expect(dialog(page)).toContainText('你的金幣不足')
  await answer(page, '返回')

  await sendButton(page).click()
  await expect(dialog(page)).toContainText('發出報價需支付金幣')
  await answer(page, '確認')
  await answer(page, '充值')
  await expect(sendButton(page)).toBeHidden()
})

test('an unfinished quote survives a restart, only for its own request and until it is sent', async ({
  openApp,
  page,
}) => {
  const open = async (request: string) => {
    await openApp({as: 'pro@example.com', link: `vakopro://requests/${request}`})
    await page.getByRole('tab', {name: '寫報價'}).click()
    await expect(comment(page)).toBeVisible()
  }
  const onDevice = () => page.evaluate(() => localStorage.getItem('formDrafts'))
  await open('R24050101')
  await choose(page, '報價 參考總價', '參考範圍')
  await price(page).fill('1200')
  await page.getByRole('textbox', {name: '報價 至'}).fill('1500')
  await comment(page).fill('我星期六可以幫手啊。')
  await expect.poll(onDevice).toContain('幫手啊')

  await open('R24050103')
  await expect(price(page)).toHaveValue('')
  await expect(comment(page)).toHaveValue('')

  await open('R24050101')
  await expect(comment(page)).toHaveValue('我星期六可以幫手啊。')
  await expect(price(page)).toHaveValue('1200')
  await expect(page.getByRole('textbox', {name: '報價 至'})).toHaveValue('1500')
  await sendButton(page).click()
  await answer(page, '確認')
  await expect(page.getByText('我星期六可以幫手啊。')).toBeVisible()
  expect(await onDevice()).toBeNull()
})

test('an unfinished quote survives a top-up and a notification, but not going back', async ({openApp, page}) => {
  const lead = button(page, /搬屋服務.*陳美玲/)
  const open = async () => {
    const form = page.getByRole('tab', {name: '寫報價'})
    await pressAgain(lead, form)
    await form.click()
    await expect(comment(page)).toBeVisible()
  }
  const text = '我星期六可以幫手啊。'
  await openApp({as: 'pro@example.com', state: {wallet: {purses: {[PRO]: {credits: 1}}}}})
  await open()
  await price(page).fill('1200')
  await comment(page).fill(text)
  await sendButton(page).click()
  await answer(page, '確認')
  await answer(page, '充值')
  await expect(sendButton(page)).toBeHidden()
  await page.goBack()
  await expect(comment(page)).toHaveValue(text)

  await page.evaluate(() => window.phone.push('vakopro://requests'))
  await pressAgain(lead, page.getByText('聯絡語言'))
  // The form was not open, so going back does not discard its text.
  await button(page, '返回').click()
  await open()
  await expect(comment(page)).toHaveValue(text)
  await expect(price(page)).toHaveValue('1200')

  await button(page, '返回').click()
  await open()
  await expect(comment(page)).toHaveValue('')
  await expect(price(page)).toHaveValue('')
  await comment(page).fill(text)
  await button(page, '重設').click()
  await expect(comment(page)).toHaveValue('')
  await expect.poll(() => page.evaluate(() => localStorage.getItem('formDrafts'))).toBeNull()
})

test('a failed payment interrupts an unfinished quote, but does not discard it', async ({openApp, page}) => {
  const follow = (link: string) => page.evaluate(address => window.phone.push(address), link)
  await openApp({
    as: 'pro@example.com',
    link: 'vakopro://payment-screen/B1',
    state: {bills: {bills: {B1: {status: 'FAIL'}}, next: {failReason: ''}}},
  })
  await expect(button(page, '確認付款')).toBeVisible()
  await follow('vakopro://requests/R24050101')
  await page.getByRole('tab', {name: '寫報價'}).click()
  await comment(page).fill('我星期六可以幫手啊。')
  await follow('vakopro://receipt-dashboard/B1/stripe-3ds')
  await dialog(page).filter({hasText: '驗證失敗'}).getByRole('button', {name: '關閉'}).click()
  await follow('vakopro://requests/R24050101')
  await page.getByRole('tab', {name: '寫報價'}).click()
  await expect(comment(page)).toHaveValue('我星期六可以幫手啊。')
})

test('a request cannot be quoted again if its quote was sent while the pro was elsewhere', async ({openApp, page}) => {
  await openApp({as: 'pro@example.com', link: 'vakopro://requests/R24050101'})
  await page.getByRole('tab', {name: '寫報價'}).click()
  await price(page).fill('1200')
  await comment(page).fill('我星期六可以幫手啊。')
  await sendButton(page).click()
  const letQuoteThrough = await holdRequest(page, '**/api/quote')
  await answer(page, '確認')
  await page.evaluate(() => window.phone.push('vakopro://requests'))
  letQuoteThrough()
  await expect(heading(page, '服務需求')).toBeVisible()
  const letRequestThrough = await holdRequest(page, '**/api/projectdetail/R24050101')
  await page.evaluate(() => window.phone.push('vakopro://requests/R24050101'))
  await expect(heading(page, '服務需求')).toBeHidden()
  await expect(page.getByRole('button', {name: /發起報價/})).toBeHidden()
  letRequestThrough()
  await expect(button(page, '即時線上對話')).toBeVisible()
})

test('a new template that was closed without saving starts empty again', async ({openApp, page}) => {
  await openApp({as: 'pro@example.com', link: 'vakopro://settings'})
  await expect(button(page, '編輯專家檔案')).toBeVisible()
  await page.evaluate(() => window.phone.screen('QuoteTemplateList'))
  const sheet = dialog(page)
  const name = sheet.getByRole('textbox').first()
  for (const close of [() => button(sheet, '關閉').click(), () => page.goBack()]) {
    await button(page, '新增報價模本').click()
    await expect(name).toHaveValue('')
    await name.fill('補習')
    await close()
    await expect(sheet).toBeHidden()
  }
})

test('a failed picture upload leaves the quote as it was', async ({openApp, page, sandbox}) => {
  await openApp({as: 'pro@example.com', link: 'vakopro://requests/R24050101'})
  await page.getByRole('tab', {name: '寫報價'}).click()
  await price(page).fill('1200')
  await sandbox.fail({path: '/api/uploadfile', errorMessage: '檔案太大'})
  const choosing = page.waitForEvent('filechooser')
  await page.getByRole('button', {name: '上傳圖片'}).click()
  await pressInSheet(page.getByText('從照片庫選擇'))
  await (await choosing).setFiles('assets/icon.png')
  await expect(page.getByRole('alertdialog')).toContainText('上傳失敗')
  await page.keyboard.press('Escape')
  await expect(price(page)).toHaveValue('1200')
})
