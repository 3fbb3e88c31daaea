import type {Page} from '@playwright/test'
import {button, expect, holdRequest, pressAgain, test} from './app'
import type {Sandbox} from './app'

/** Five lessons, two of them used. The codes of the others are 50020320, 50020420 and 50020520. */
const ORDER = 'vakopro://dealTrans/DT5002'
const USAGE = '/api/supplier/deal/trans/usage'
const REDEEM = '/api/deal/trans/redeem'

const dialog = (page: Page) => page.getByRole('dialog').last()
const pressFor = (page: Page, name: string, text: string) =>
  pressAgain(button(page, name), page.getByRole('dialog').getByText(text).last())

/** The requests about codes, in order. */
const sent = async (sandbox: Sandbox) =>
  (await sandbox.requests())
    .filter(({path}) => path.startsWith(USAGE) || path === REDEEM)
    .map(
      ({method, path, body}) =>
        `${method} ${path.replace(USAGE, '…')}${method === 'POST' ? ` ${JSON.stringify(body)}` : ''}`,
    )

/** Goes from the open order to the field for a code. */
async function openEntry(page: Page) {
  await button(page, '兌換').click()
  await expect(dialog(page)).toContainText('輸入/掃兌換碼後將會即時兌換')
  await dialog(page).getByRole('button', {name: '繼續'}).click()
  await expect(dialog(page)).toContainText('選擇兌換方法')
  await dialog(page).getByRole('radio', {name: '輸入兌換碼'}).click()
}
async function typeCode(page: Page, code: string, outcome: string) {
  await page.getByRole('textbox', {name: '兌換碼'}).fill(code)
  await pressFor(page, '兌換', outcome)
}

test('typed codes redeem the sessions of an order until the last one is used', async ({openApp, page, sandbox}) => {
  await openApp({as: 'pro@example.com', link: 'vakopro://jobs'})
  await page.getByRole('tab', {name: '訂單'}).click()
  await page
    .getByRole('button', {name: /DSE 數學五堂套票/})
    .first()
    .click()
  await expect(page.getByRole('heading', {name: '服務資料'})).toBeVisible()
  await expect(page.getByText('顧客姓名')).toBeVisible()
  await expect(page.getByText('DT5002')).toBeVisible()

  await openEntry(page)
  // With spaces, as from a message or a phone's keyboard.
  await typeCode(page, '5002 0320 ', '成功兌換服務')
  expect(await sent(sandbox)).toEqual([
    'GET …/50020320',
    `POST ${REDEEM} {"redeemCode":"50020320","storeId":"P1"}`,
    'GET …/50020320',
  ])
  await dialog(page).getByRole('button', {name: '檢閱兌換內容'}).click()
  await expect(page.getByText('3/5')).toContainText('50020320')

  await button(page, '繼續兌換').click()
  await dialog(page).getByRole('radio', {name: '輸入兌換碼'}).click()
  await typeCode(page, '50020420', '成功兌換服務')
  await dialog(page).getByRole('button', {name: '繼續兌換'}).click()
  await dialog(page).getByRole('radio', {name: '輸入兌換碼'}).click()
  await typeCode(page, '50020520', '成功兌換服務')
  await dialog(page).getByRole('button', {name: '回到我的項目'}).click()
  // The list behind the order is up to date.
  await expect(page.getByRole('button', {name: /DSE 數學五堂套票/}).first()).toBeVisible()
  await expect(page.getByText('訂單狀態 : 已兌換').first()).toBeVisible()
})

test('a link to another order leaves nothing of the previous one on the screen', async ({openApp, page}) => {
  const follow = (order: string) => page.evaluate(id => window.phone.push(`vakopro://dealTrans/${id}`), order)
  await openApp({as: 'pro@example.com', link: ORDER})
  await openEntry(page)
  await typeCode(page, '50020320', '成功兌換服務')
  await dialog(page).getByRole('button', {name: '檢閱兌換內容'}).click()
  await expect(page.getByText('方太')).toBeVisible()

  await follow('DT5003')
  await expect(page.getByText('Ryan')).toBeVisible()
  await expect(page.getByText(/方太|9320 1310|50020320/)).toHaveCount(0)
  await expect(button(page, '兌換')).toBeEnabled()

  await follow('DT9999')
  await dialog(page).getByRole('button', {name: '關閉'}).click()
  await expect(button(page, '重試')).toBeVisible()
  await expect(page.getByText('Ryan')).toHaveCount(0)
  await expect(button(page, '兌換')).toBeHidden()
})

test('a notification opens its screen above the sheet, which is still there on going back', async ({openApp, page}) => {
  await openApp({as: 'pro@example.com', link: ORDER})
  await openEntry(page)
  const code = page.getByRole('textbox', {name: '兌換碼'})
  await code.fill('5002')
  await page.evaluate(() => window.phone.push('vakopro://requests/R24050101'))
  const quote = page.getByRole('button', {name: /發起報價/})
  await quote.click()
  await expect(page.getByRole('textbox', {name: '報價說明'})).toBeVisible()
  await expect(page.getByRole('dialog')).toHaveCount(0)

  await page.goBack()
  await expect(code).toHaveValue('5002')
  await expect(code).toBeFocused()
  await page.goBack()
  await expect(page.getByRole('dialog')).toHaveCount(0)
  await expect(page.getByText('顧客姓名')).toBeVisible()
})

test('a scanned code opens its order, and is redeemed once with the first press', async ({openApp, page, sandbox}) => {
  await openApp({as: 'pro@example.com', link: 'vakopro://jobs'})
  await page.getByRole('tab', {name: '訂單'}).click()
  await button(page, '兌換').click()
  await expect(page.getByRole('heading', {name: '兌換服務'})).toBeVisible()
  const scan = (text: string) => page.evaluate(code => window.phone.scan(code), text)

  await expect(async () => {
    await scan('https://elsewhere.example/menu')
    await expect(dialog(page)).toContainText('掃描不成功', {timeout: 500})
  }).toPass()
  await dialog(page).getByRole('button', {name: '重新掃描'}).click()
  const origin = new URL(page.url()).origin
  // The scanner ignores a link without a code, and a malformed one.
  await scan(`${origin}/zh-hk`)
  await scan(`看 ${origin} %E0%A4%A`)
  await scan(`${origin}/r?redeemCode=..%2F50020320`)
  await expect(dialog(page)).toContainText('找不到此兌換碼')
  await dialog(page).getByRole('button', {name: '關閉'}).click()
  await expect(async () => {
    await scan(`${origin}/r?redeemCode=50020320`)
    await expect(page.getByText('顧客姓名')).toBeVisible({timeout: 500})
  }).toPass()
  expect(await sent(sandbox)).toEqual(['GET …/..%2F50020320', 'GET …/50020320'])

  await button(page, '兌換').click()
  await dialog(page).getByRole('button', {name: '繼續兌換'}).click()
  await dialog(page).getByRole('button', {name: '取消'}).click()
  await pressFor(page, '繼續兌換', '注意')
  await dialog(page).getByRole('button', {name: '取消'}).click()
  expect((await sandbox.requests({path: REDEEM})).length).toBe(1)

  // A refused code must not close the order.
  await pressFor(page, '繼續兌換', '注意')
  await dialog(page).getByRole('button', {name: '繼續'}).click()
  await dialog(page).getByRole('radio', {name: '輸入兌換碼'}).click()
  await typeCode(page, '50020320', '兌換碼已使用')
  await dialog(page).getByRole('button', {name: '關閉'}).click()
  await dialog(page).getByRole('button', {name: '關閉'}).click()
  await expect(page.getByText('顧客姓名')).toBeVisible()
  await button(page, '關閉').click()
  await expect(page.getByRole('heading', {name: '我的項目'})).toBeVisible()
})

test('a slow reply to a scanned code does not replace the screen that a notification opened', async ({
  openApp,
  page,
}) => {
  await openApp({as: 'pro@example.com', link: 'vakopro://jobs'})
  await page.getByRole('tab', {name: '訂單'}).click()
  await button(page, '兌換').click()
  const order = `**${USAGE}/50020320*`
  const letThrough = await holdRequest(page, order)
  let isAsked = false
  void page.waitForRequest(order).then(() => {
    isAsked = true
  })
  await expect(page.getByRole('heading', {name: '兌換服務'})).toBeVisible()
  const link = `${new URL(page.url()).origin}/r?redeemCode=50020320`
  await expect(async () => {
    await page.evaluate(text => window.phone.scan(text), link)
    expect(isAsked).toBe(true)
  }).toPass()
  await page.evaluate(() => window.phone.push('vakopro://requests/R24050101'))
  const quote = page.getByRole('button', {name: /發起報價/})
  await expect(quote).toBeVisible()

  const reply = page.waitForResponse(order)
  letThrough()
  await reply
  await quote.click()
  await expect(page.getByRole('textbox', {name: '報價說明'})).toBeVisible()
  await page.goBack()
  await expect(page.getByText('顧客姓名')).toBeVisible()
})

test('invalid codes are refused before anything is redeemed', async ({openApp, page, sandbox}) => {
  await openApp({as: 'pro@example.com', link: ORDER})
  await openEntry(page)
  const field = page.getByRole('textbox', {name: '兌換碼'})
  for (const [code, reason, note] of [
    ['50020120', '錯誤兌換碼已使用', '兌換碼已使用'],
    ['50040220', '兌換碼不適用此服務', '兌換碼與該服務的紀錄不匹配，請使用屬於該服務的兌換碼'],
    ['00000000', '找不到此兌換碼，請檢查後再輸入。', '找不到此兌換碼，請檢查後再輸入。'],
  ] as const) {
    await typeCode(page, code, reason)
    await dialog(page).getByRole('button', {name: '關閉'}).click()
    await expect(dialog(page).getByText(note)).toBeVisible()
    await field.press('End')
    await field.press('Backspace')
    await expect(dialog(page).getByText(note)).toBeHidden()
  }
  expect(await sandbox.requests({path: REDEEM})).toEqual([])

  // The error does not show again when the sheet is reopened.
  await typeCode(page, '00000000', '找不到此兌換碼')
  await dialog(page).getByRole('button', {name: '關閉'}).click()
  await dialog(page).getByRole('button', {name: '關閉'}).click()
  await expect(page.getByRole('dialog')).toHaveCount(0)
  await pressFor(page, '兌換', '選擇兌換方法')
  await dialog(page).getByRole('radio', {name: '輸入兌換碼'}).click()
  await expect(field).toHaveValue('')
  await expect(page.getByText('找不到此兌換碼')).toBeHidden()

  // The error also shows if the pro has closed the sheet before the reply.
  await sandbox.fail({path: `${USAGE}/00000000`, delay: 2000})
  await field.fill('00000000')
  await button(page, '兌換').click()
  await dialog(page).getByRole('button', {name: '關閉'}).click()
  await expect(dialog(page)).toContainText('找不到此兌換碼')
})

test('an order is fetched again after a redemption without a reply, and so is the list', async ({
  openApp,
  page,
  sandbox,
}) => {
  await openApp({as: 'pro@example.com', link: 'vakopro://dealTrans'})
  const refunded = page.getByText('訂單狀態 : 已退款')
  await page
    .getByRole('button', {name: /DSE 數學五堂套票/})
    .first()
    .click()
  await expect(page.getByText('2/5')).toBeVisible()
  await openEntry(page)
  await page.route(`**${REDEEM}*`, async route => {
    await route.fetch()
    await sandbox.fail({path: `${USAGE}/50020320`, status: 502})
    await route.abort('connectionreset')
  })
  await typeCode(page, '50020320', '錯誤')
  await dialog(page).getByRole('button', {name: '關閉'}).click()
  await dialog(page).getByRole('button', {name: '關閉'}).click()
  await expect(page.getByText('3/5')).toBeVisible()

  // The order is refunded in the meantime, and a notification links to it.
  await sandbox.patch({deals: {orders: {DT5002: {isRefunded: true}}}})
  await expect(button(page, '兌換')).toBeVisible()
  await page.evaluate(link => window.phone.push(link), ORDER)
  await expect(page.getByText('已退款', {exact: true})).toBeVisible()
  await expect(button(page, '兌換')).toBeHidden()
  await button(page, '關閉').click()
  await expect(refunded).toBeVisible()
})

test('a late error names its code if another order is open by then', async ({openApp, page, sandbox}) => {
  await openApp({as: 'pro@example.com', link: ORDER})
  await openEntry(page)
  await sandbox.fail({path: REDEEM, errorCode: '00092', errorMessage: '此訂單已退款，不能兌換。', delay: 3000})
  await page.getByRole('textbox', {name: '兌換碼'}).fill('50020320')
  await button(page, '兌換').click()
  await expect.poll(() => sandbox.requests({path: REDEEM})).toHaveLength(1)
  await page.evaluate(() => window.phone.push('vakopro://dealTrans/DT5004'))
  await expect(page.getByText('DT5004')).toBeVisible()
  await expect(page.getByRole('dialog', {name: '兌換碼 50020320'})).toContainText('此訂單已退款')
})

test('a code whose reply was lost is redeemed only once, and reported as redeemed', async ({
  openApp,
  page,
  sandbox,
}) => {
  await openApp({as: 'pro@example.com', link: ORDER})
  await openEntry(page)
  // The first request arrives, but its reply is lost.
  await page.route(`**${REDEEM}*`, async route => {
    await route.fetch()
    await route.fulfill({status: 504, contentType: 'text/html', body: '<h1>Gateway Timeout</h1>'})
  })
  await typeCode(page, '50020320', '成功兌換服務')
  expect((await sandbox.requests({path: REDEEM})).length).toBe(1)

  // The check of the code fails as well: the next press checks it again before it sends anything.
  await dialog(page).getByRole('button', {name: '繼續兌換'}).click()
  await dialog(page).getByRole('radio', {name: '輸入兌換碼'}).click()
  await page.route(`**${REDEEM}*`, async route => {
    await route.fetch()
    await sandbox.fail({path: `${USAGE}/50020420`, status: 502})
    await route.abort('connectionreset')
  })
  await typeCode(page, '50020420', '錯誤')
  await dialog(page).getByRole('button', {name: '關閉'}).click()
  await pressFor(page, '兌換', '成功兌換服務')
  expect((await sandbox.requests({path: REDEEM})).length).toBe(2)
})
