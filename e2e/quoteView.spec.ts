import type {Page} from '@playwright/test'
import {button, expect, field, loseReply, pressAgain, pressInSheet, test} from './app'
import type {OpenOptions} from './app'

const QUOTE = 'Q24050129'
const REQUEST = 'R24050129'
/** The conversation with the customer of that quote. */
const CHAT = 'C7001'
const SEND = `/api/quote/${QUOTE}/chat/send`

const input = (page: Page) => page.getByRole('textbox', {name: '輸入你的訊息'})
const bubble = (page: Page, text: string) => page.getByLabel('對話').getByText(text, {exact: true})

type Open = (options: OpenOptions) => Promise<void>

/** Opens the screen directly, since no button of the app leads to it. */
async function openQuote(
  openApp: Open,
  page: Page,
  leads: {quote?: object; request?: object} = {},
  params: object = {reqId: REQUEST},
) {
  await openApp({
    as: 'pro@example.com',
    state: {leads: {quotes: {[QUOTE]: leads.quote ?? {}}, requests: {[REQUEST]: leads.request ?? {}}}},
  })
  await expect(page.getByRole('tab').first()).toBeVisible()
  await page.evaluate(given => window.phone.screen('QuoteView', given), {quoteId: QUOTE, ...params})
  await expect(page.getByText('還有，需要準備甚麼課本？')).toBeVisible()
}
const closeDialog = async (page: Page) => {
  await page.getByRole('dialog').last().getByRole('button', {name: '關閉'}).click()
  await expect(page.getByRole('dialog')).toBeHidden()
}

test('the pro can chat, change the price and tag the customer', async ({openApp, page, sandbox}) => {
  await openQuote(openApp, page)
  await expect(page.getByRole('tab', {name: '聊天室'})).toHaveAttribute('aria-selected', 'true')
  await input(page).fill('課本由我準備。')
  await button(page, '傳送').click()
  await expect(bubble(page, '課本由我準備。')).toBeInViewport()
  await expect(input(page)).toHaveValue('')
  expect(await sandbox.bodies(SEND)).toEqual([{message: '課本由我準備。'}])

  // A reply within seconds of the pro's own message must not be missed.
  await sandbox.call('/sandbox/chat', {conversationId: CHAT, message: '太好了！'})
  await expect(bubble(page, '太好了！')).toBeInViewport()
  const reads = await sandbox.requests({path: `/api/quote/${QUOTE}/chat/messages`})
  expect(Number(reads.at(-1)?.query.startts)).toBeGreaterThan(0)

  await button(page, '更新價錢').click()
  const sheet = page.getByRole('dialog', {name: '更新報價'})
  await sheet.getByRole('textbox', {name: '報價', exact: true}).fill('260')
  const comment = sheet.getByRole('textbox', {name: '報價說明'})
  await comment.fill('包括所有課本費用。')
  await button(page, '確認').click()
  await expect(sheet.getByText('需要最少: 10個字')).toBeVisible()
  expect(await sandbox.requests({path: '/api/updatequote'})).toEqual([])
  await comment.fill('包括所有課本及筆記的費用。')
  await pressAgain(button(page, '確認'), page.getByText('參考總價: $260'))
  await expect(sheet).toBeHidden()
  expect(await sandbox.bodies('/api/updatequote')).toEqual([
    {quoteId: QUOTE, priceType: 'FIXED', price: 260, priceUnit: 'HOUR', comment: '包括所有課本及筆記的費用。'},
  ])

  await button(page, '加標籤').click()
  await button(page, '已聯絡').click()
  await expect(page.getByRole('dialog').getByRole('button', {name: '刪除 已聯絡'})).toBeVisible()
  await button(page, '確認').click()
  await expect(page.getByRole('dialog')).toBeHidden()
  await button(page, '刪除 已聯絡').click()
  await button(page, '確定').click()
  await expect(button(page, '刪除 已聯絡')).toBeHidden()
  expect((await sandbox.state()).leads.quotes[QUOTE].quoteTags).toEqual([])
})

test('a failed message stays in its field, and one whose reply was lost is not sent twice', async ({
  openApp,
  page,
  sandbox,
}) => {
  await openQuote(openApp, page)
  await sandbox.fail({path: SEND, errorMessage: '系統繁忙'})
  await input(page).fill('星期四見')
  await button(page, '傳送').click()
  await expect(page.getByText('系統繁忙')).toBeVisible()
  await closeDialog(page)
  await expect(input(page)).toHaveValue('星期四見')

  // A suggested message is sent on its own, and leaves the field as it is.
  await button(page, '你好，請問你想何時開始？').click()
  await expect(bubble(page, '你好，請問你想何時開始？')).toBeVisible()
  await expect(input(page)).toHaveValue('星期四見')

  await loseReply(page, `**${SEND}*`)
  await pressAgain(button(page, '傳送'), page.getByRole('dialog'))
  await closeDialog(page)
  await expect(input(page)).toHaveValue('星期四見')
  const before = (await sandbox.requests({path: SEND})).length
  await pressAgain(button(page, '傳送'), bubble(page, '星期四見'))
  await expect(input(page)).toHaveValue('')
  await expect(bubble(page, '星期四見')).toHaveCount(1)
  expect(await sandbox.requests({path: SEND})).toHaveLength(before)
})

test('contacting a customer found by the marketplace costs credits only once confirmed', async ({
  openApp,
  page,
  sandbox,
}) => {
  await openQuote(openApp, page, {quote: {assistMatch: true, status: 'WAIT_FOR_PRO'}, request: {requireCredit: 12}})
  await button(page, '更新價錢').click()
  const comment = page.getByRole('textbox', {name: '報價說明'})
  await comment.fill('第一個月可以打九折。')
  await button(page, '確認').click()
  await expect(page.getByText('本次聯繫客人需要12個金幣')).toBeVisible()
  await button(page, '取消').click()
  await expect(page.getByRole('dialog')).toBeHidden()
  expect(await sandbox.requests({path: '/api/updatequote'})).toEqual([])

  // If saving fails after the sheet has closed, its text is there again when it is reopened.
  await pressAgain(button(page, '更新價錢'), comment)
  await expect(comment).toHaveValue('')
  await comment.fill('第一個月可以打九折。')
  await sandbox.fail({path: '/api/updatequote', errorMessage: '系統繁忙'})
  await button(page, '確認').click()
  await page.getByText('本次聯繫客人需要12個金幣').waitFor()
  await pressAgain(button(page, '確認'), page.getByText('系統繁忙'))
  await closeDialog(page)
  await pressAgain(button(page, '更新價錢'), comment)
  await expect(comment).toHaveValue('第一個月可以打九折。')
  await page.keyboard.press('Escape')
  await expect(page.getByRole('dialog')).toBeHidden()

  await input(page).fill('你好，我可以幫忙。')
  await button(page, '傳送').click()
  await expect(page.getByText('聯繫客人需支付金幣')).toBeVisible()
  expect(await sandbox.requests({path: SEND})).toEqual([])
  await button(page, '確認').click()
  await expect(bubble(page, '你好，我可以幫忙。')).toBeVisible()

  // The customer is paid for, so further messages need no confirmation.
  await input(page).fill('何時方便？')
  await pressAgain(button(page, '傳送'), bubble(page, '何時方便？'))
  await expect(page.getByText('聯繫客人需支付金幣')).toBeHidden()
})

test('a request by instant message is accepted only once, and opens the chat', async ({openApp, page, sandbox}) => {
  await openQuote(
    openApp,
    page,
    {
      quote: {status: 'WAIT_FOR_PRO'},
      request: {type: 'IM', quoteStatus: 'WAIT_FOR_PRO', chargeVersion: 1},
    },
    {isIM: true},
  )
  await expect(input(page)).toBeHidden()
  await loseReply(page, '**/api/supplier/quoteinvitation/accept*')
  await button(page, '立即聯繫').click()
  await closeDialog(page)
  await pressAgain(button(page, '立即聯繫'), input(page))
  expect(await sandbox.bodies('/api/supplier/quoteinvitation/accept')).toEqual([{reqId: REQUEST}])
  await button(page, '返回').click()
  await expect(page.getByRole('tab', {name: '聊天室'})).toBeHidden()
})

test('accepted changes show even if the quote cannot be fetched again', async ({openApp, page, sandbox}) => {
  await openQuote(openApp, page, {
    quote: {status: 'WAIT_FOR_PRO', quoteTags: ['熟客']},
    request: {type: 'IM', quoteStatus: 'WAIT_FOR_PRO', chargeVersion: 1},
  })
  for (const path of [`/api/quote/${QUOTE}`, `/api/projectdetail/${REQUEST}`])
    await sandbox.fail({path, method: 'GET', status: 502, times: 99})
  await button(page, '立即聯繫').click()
  await expect(input(page)).toBeVisible()

  await button(page, '刪除 熟客').click()
  await button(page, '確定').click()
  await expect(button(page, '刪除 熟客')).toBeHidden()
  await button(page, '加標籤').click()
  await button(page, '已聯絡').click()
  await expect(page.getByRole('dialog').getByRole('button', {name: '刪除 已聯絡'})).toBeVisible()
  await button(page, '確認').click()
  await expect(page.getByRole('dialog')).toBeHidden()

  await button(page, '更新價錢').click()
  await field(page, '報價').fill('260')
  await field(page, '報價說明').fill('包括所有課本及筆記的費用。')
  await button(page, '確認').click()
  await expect(page.getByText('參考總價: $260')).toBeVisible()
  await expect(page.getByRole('dialog')).toBeHidden()
})

test('a photo is uploaded only once, even if its message has to be sent again', async ({openApp, page, sandbox}) => {
  await openQuote(openApp, page)
  const choosePhoto = async () => {
    const choosing = page.waitForEvent('filechooser')
    await pressAgain(button(page, '相機'), page.getByText('從照片庫選擇'))
    await pressInSheet(page.getByText('從照片庫選擇'))
    await (await choosing).setFiles('assets/icon.png')
  }
  await sandbox.fail({path: '/api/uploadfile', errorMessage: '檔案太大'})
  await choosePhoto()
  await expect(page.getByRole('alertdialog').getByText('檔案太大')).toBeVisible()
  await page.keyboard.press('Escape')

  await sandbox.fail({path: SEND, status: 500})
  await choosePhoto()
  await closeDialog(page)
  await button(page, '重新傳送').click()
  await expect(page.getByLabel('對話').getByRole('button', {name: '放大圖片'})).toBeVisible()
  await expect(button(page, '重新傳送')).toBeHidden()
  expect(await sandbox.requests({path: '/api/uploadfile'})).toHaveLength(2)
})

test('the hired pro asks for a review, and documents only open from safe addresses', async ({
  openApp,
  page,
  sandbox,
}) => {
  await openQuote(openApp, page, {quote: {notice: {id: '64000'}}})
  const say = (message: object) => sandbox.call('/sandbox/chat', {conversationId: CHAT, message})
  await say({system: true, status: 'HIRED', message: '客戶已聘用你'})
  await sandbox.fail({path: `/api/quote/${QUOTE}/inviterate`, errorMessage: '今天已提醒'})
  await button(page, '提醒評價').click()
  await expect(page.getByText('今天已提醒')).toBeVisible()
  await page.keyboard.press('Escape')
  await loseReply(page, `**/api/quote/${QUOTE}/inviterate*`)
  await pressAgain(button(page, '提醒評價').first(), page.getByRole('alertdialog'))
  await page.keyboard.press('Escape')
  await pressAgain(button(page, '提醒評價').first(), page.getByText('已發送'))
  await page.keyboard.press('Escape')
  // The refused request, and the one that arrived.
  expect(await sandbox.requests({path: `/api/quote/${QUOTE}/inviterate`})).toHaveLength(2)

  await say({type: 'PDF', attachmentUrl: 'javascript:document.title="open"//.pdf'})
  await button(page, '開啟文件').click()
  await say({type: 'PDF', attachmentUrl: 'https://files.example.com/plan.pdf'})
  await expect(button(page, '開啟文件')).toHaveCount(2)
  await button(page, '開啟文件').last().click()
  await expect.poll(() => page.evaluate(() => window.phone.opened)).toEqual(['https://files.example.com/plan.pdf'])

  await button(page, '聖誕及新年假期客戶服務安排').click()
  await expect(page.getByRole('dialog').getByRole('heading', {name: '聖誕及新年假期客戶服務安排'})).toBeVisible()
})

test('a chat that failed to load can be tried again', async ({openApp, page, sandbox}) => {
  await openApp({as: 'pro@example.com'})
  await expect(page.getByRole('tab').first()).toBeVisible()
  await sandbox.fail({path: `/api/quote/${QUOTE}/chat/messages`, status: 502})
  await page.evaluate(quoteId => window.phone.screen('QuoteView', {quoteId}), QUOTE)
  await closeDialog(page)
  await button(page, '重試').click()
  await expect(page.getByText('還有，需要準備甚麼課本？')).toBeVisible()
  // The request's id was not given: it comes with the quote.
  await page.getByRole('tab', {name: '服務資料'}).click()
  await expect(page.getByText(`ID:${REQUEST}`)).toBeInViewport()
})

test('the chat stays connected after another conversation was opened on top and closed', async ({
  openApp,
  page,
  sandbox,
}) => {
  await openQuote(openApp, page)
  await page.evaluate(() => window.phone.link('vakopro://chat/C7002'))
  await expect(page.getByText('這個位置可以嗎？')).toBeVisible()
  await page.goBack()
  await expect(input(page)).toBeVisible()
  await expect(page.getByText('這個位置可以嗎？')).toBeHidden()
  await sandbox.call('/sandbox/chat', {conversationId: CHAT, message: '在嗎？'})
  await expect(bubble(page, '在嗎？')).toBeVisible()
})
