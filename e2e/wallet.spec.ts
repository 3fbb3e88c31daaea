import type {Page} from '@playwright/test'
import {button, dialog, expect, loseReply, pressAgain, pullToRefresh, test} from './app'
import type {Sandbox} from './app'

const promoCode = (page: Page) => page.getByRole('textbox', {name: '請輸入優惠代碼'})
const pack = (page: Page, name: RegExp) => button(page, name)

const bills = (sandbox: Sandbox) => sandbox.bodies('/api/bill', 'POST')

async function applyCode(page: Page, code: string) {
  await promoCode(page).fill(code)
  await page.getByRole('button', {name: '使用', exact: true}).click()
}

test('buying a package creates a bill with the price on the screen', async ({openApp, page, sandbox}) => {
  await openApp({as: 'pro@example.com', link: 'vakopro://buyCredit'})
  await expect(pack(page, /100金幣.*HK\$400/)).toBeVisible()
  // Of two packages pressed quickly, the last one counts.
  const pressed = await Promise.all([/100金幣/, /300金幣/].map(name => pack(page, name).elementHandle()))
  await page.evaluate(packs => packs.forEach(each => (each as HTMLElement).click()), pressed)
  await expect.poll(() => bills(sandbox)).toEqual([{itemId: 'I300', coupon: ''}])
  await expect(pack(page, /300金幣/)).toBeHidden()
  expect((await sandbox.requests({path: '/api/items'})).map(({query}) => query.coupon)).toEqual([''])

  const {bills: made} = (await sandbox.state()).bills
  const billId = Object.keys(made).at(-1)
  expect(made[billId!]).toMatchObject({type: 'BC', price: 114_000, quantity: 300})
  await sandbox.call('/sandbox/bills', {pay: billId})
  await page.evaluate(() => window.phone.screen('WalletManagement'))
  await expect(page.getByText('620', {exact: true})).toBeVisible()
})

test('a promo code lowers the prices until another one is refused', async ({openApp, page, sandbox}) => {
  await openApp({as: 'pro@example.com', link: 'vakopro://buyCredit'})
  await applyCode(page, 'VAKO10')
  await expect(page.getByText('優惠代碼輸入成功！')).toBeVisible()
  await expect(pack(page, /100金幣.*HK\$360/)).toBeVisible()
  await pack(page, /100金幣/).click()
  await expect.poll(() => bills(sandbox)).toEqual([{itemId: 'I100', coupon: 'VAKO10'}])
  await expect(button(page, '確認付款')).toBeVisible()
  await page.goBack()
  await dialog(page).getByRole('button', {name: '離開'}).click()

  await applyCode(page, 'OLD')
  await expect(page.getByText('優惠代碼錯誤或已失效，請重新輸入')).toBeVisible()
  await expect(dialog(page)).toBeHidden()
  await expect(page.getByText('優惠代碼輸入成功！')).toBeHidden()
  await expect(promoCode(page)).toHaveValue('OLD')
  await expect(pack(page, /100金幣.*HK\$400/)).toBeVisible()
  await pack(page, /100金幣/).click()
  await expect.poll(async () => (await bills(sandbox)).at(-1)).toEqual({itemId: 'I100', coupon: ''})
})

test('a promo code that expires before the purchase restores the usual prices', async ({openApp, page, sandbox}) => {
  await openApp({as: 'pro@example.com', link: 'vakopro://buyCredit'})
  await applyCode(page, 'VAKO10')
  await expect(pack(page, /100金幣.*HK\$360/)).toBeVisible()
  await sandbox.patch({wallet: {promoCodes: {VAKO10: null}}})
  await pack(page, /100金幣/).click()
  await expect(dialog(page)).toContainText('優惠代碼已失效。')
  await dialog(page).getByRole('button', {name: '關閉'}).click()
  await expect(page.getByText('優惠代碼錯誤或已失效，請重新輸入')).toBeVisible()
  await pressAgain(pack(page, /100金幣.*HK\$400/), button(page, '確認付款'))
})

test('a promo code only counts once it is applied, whatever the field contains', async ({openApp, page, sandbox}) => {
  await openApp({as: 'pro@example.com', link: 'vakopro://buyCredit'})
  await promoCode(page).fill('VAKO10 ')
  await pack(page, /100金幣.*HK\$400/).click()
  await expect(button(page, '確認付款')).toBeVisible()
  await page.goBack()
  await dialog(page).getByRole('button', {name: '離開'}).click()
  await page.getByRole('button', {name: '使用', exact: true}).click()
  await expect(pack(page, /100金幣.*HK\$360/)).toBeVisible()
  await promoCode(page).fill('')
  await pack(page, /100金幣.*HK\$360/).click()
  await expect(button(page, '確認付款')).toBeVisible()
  expect(await bills(sandbox)).toEqual([
    {itemId: 'I100', coupon: ''},
    {itemId: 'I100', coupon: 'VAKO10'},
  ])
})

test('packages that failed to load can be tried again, and a code applied meanwhile is kept', async ({
  openApp,
  page,
  sandbox,
}) => {
  await sandbox.fail({path: '/api/items', errorMessage: '系統繁忙'})
  await openApp({as: 'pro@example.com', link: 'vakopro://buyCredit'})
  await expect(dialog(page)).toContainText('系統繁忙')
  await dialog(page).getByRole('button', {name: '關閉'}).click()
  await button(page, '重試').click()
  await expect(pack(page, /100金幣.*HK\$400/)).toBeVisible()

  await sandbox.fail({path: '/api/items', delay: 1500})
  await pullToRefresh(page, 200, 330)
  await applyCode(page, 'VAKO10')
  await expect(pack(page, /100金幣.*HK\$360/)).toBeVisible()
})

test('the credit history shows a month page by page, never with the rows of another page', async ({
  openApp,
  page,
  sandbox,
}) => {
  const asked = async () =>
    (await sandbox.requests({path: '/api/account/trans'})).map(({query}) => `${query.month} ${query.offset}`)
  const rows = page.getByText(/^\d{4}年\d+月\d+日 \d\d:\d\d$/)
  const move = (id: string, month: string, comment: string) => ({
    id,
    ownerId: '202405120317',
    date: `${month}-02 10:00:00`,
    comment: {zh: comment, en: comment},
    credit: -1,
  })
  await openApp({as: 'pro@example.com', link: 'vakopro://settings'})
  await button(page, '管理Vako銀包').click()
  await expect(page.getByText('320', {exact: true})).toBeVisible()
  await button(page, '金幣記錄').click()
  await expect(rows).toHaveCount(10)
  await expect(button(page, '上一個')).toBeHidden()
  expect(await asked()).toEqual([' 0'])

  const [month, before] = ['2026-11', '2026-10']
  const many = Array.from({length: 21}, (_, at) => move(`C${at}`, before, `第${at + 1}項`))
  await sandbox.patch({wallet: {moves: many}})
  await button(page, month).click()
  await page.getByRole('radio', {name: before}).click()
  await button(page, '決定').click()
  await expect(page.getByText('第10項')).toBeVisible()

  // The second press comes while the page of the first one is still loading.
  await sandbox.fail({path: '/api/account/trans', delay: 1000})
  await button(page, '下一個').click()
  await button(page, '下一個').click()
  await expect(page.getByText('第21項')).toBeVisible()
  await expect(rows).toHaveCount(1)
  await expect(page.getByText('3', {exact: true})).toBeVisible()
  await expect(button(page, '下一個')).toBeHidden()
  expect(await asked()).toEqual([' 0', `${before} 0`, `${before} 10`, `${before} 20`])

  // If a month fails to load, the rows of the previous one must not stay.
  await sandbox.fail({path: '/api/account/trans', status: 500})
  await button(page, before).click()
  await page.getByRole('radio', {name: month}).click()
  await button(page, '決定').click()
  await expect(button(page, month)).toBeVisible()
  await expect(button(page, '重試')).toBeVisible()
  await expect(rows).toHaveCount(0)
  await sandbox.patch({wallet: {moves: [move('C1', month, '報價')]}})
  await button(page, '重試').click()
  await expect(rows).toHaveCount(1)
  await expect(button(page, '重試')).toBeHidden()
})

test('purchases show their payment method and status, even next to a malformed one', async ({openApp, page}) => {
  await page.route('**/api/payment/history*', async route => {
    const response = await route.fetch()
    const {
      data: [first, ...others],
      ...envelope
    } = (await response.json()) as {data: object[]}
    await route.fulfill({response, json: {...envelope, data: [{...first, id: undefined}, null, ...others]}})
  })
  await openApp({as: 'pro@example.com'})
  await expect(page.getByRole('heading', {name: '服務需求'})).toBeVisible()
  await page.evaluate(() => window.phone.screen('PurchaseHistory'))
  await expect(page.getByRole('heading', {name: '購買記錄'})).toBeVisible()
  for (const text of ['付款處理中', '付款失敗', 'APPLE PAY', 'HK$ 1140.5'])
    await expect(page.getByText(text)).toBeVisible()
})

test.describe('saved cards', () => {
  const open = async (page: Page) => {
    await expect(page.getByRole('heading', {name: '服務需求'})).toBeVisible()
    await page.evaluate(() => window.phone.screen('CardManagement'))
  }
  const enter = async (page: Page, number: string, cvc = '123') => {
    for (const [name, text] of [
      ['Card number', number],
      ['Expiry', '1230'],
      ['CVC', cvc],
    ]) {
      await page.getByRole('textbox', {name}).fill(text!)
    }
  }
  const complete = (page: Page) => dialog(page).getByRole('button', {name: '完成'})

  test('a card is added only once, even if the reply is lost', async ({openApp, page, sandbox}) => {
    const path = '/api/payment/paymentcard/add'
    await openApp({as: 'pro@example.com', state: {wallet: {cards: {card_1visa: null, card_2master: null}}}})
    await open(page)
    await button(page, '新增信用卡').click()
    await enter(page, '5555555555554444', '12')
    await page.getByRole('textbox', {name: 'CVC'}).blur()
    await expect(page.getByText('無效CVC')).toBeVisible()
    await expect(complete(page)).toBeDisabled()

    await enter(page, '4000000000000069')
    await complete(page).click()
    await expect(page.getByText('驗證信用卡失敗')).toBeVisible()
    await page.getByRole('dialog', {name: '錯誤'}).getByRole('button', {name: '關閉'}).click()

    await enter(page, '5555555555554444')
    await sandbox.fail({path, errorMessage: '信用卡被拒絕'})
    await pressAgain(complete(page), page.getByText('信用卡被拒絕'))
    await page.getByRole('dialog', {name: '錯誤'}).getByRole('button', {name: '關閉'}).click()

    // This time the card arrives, but the reply is lost.
    const saveWithLostReply = async () => {
      await loseReply(page, `**${path}`)
      await pressAgain(complete(page), page.getByRole('dialog', {name: '錯誤'}))
      await page.getByRole('dialog', {name: '錯誤'}).getByRole('button', {name: '關閉'}).click()
    }
    await saveWithLostReply()
    await pressAgain(complete(page), page.getByText('已成功新增信用卡'))
    await expect(button(page, /4444 12\/30/)).toHaveCount(1)
    expect(await sandbox.requests({path})).toHaveLength(2)

    // If another card is entered after that, both are there.
    await pressAgain(button(page, '新增信用卡'), complete(page))
    await enter(page, '5555555555554444')
    await saveWithLostReply()
    await enter(page, '4111111111111111')
    await pressAgain(complete(page), button(page, /1111 12\/30/))
    expect(await sandbox.requests({path})).toHaveLength(4)
  })

  test('one card is the default, and each can be removed, whatever the name of its brand', async ({
    openApp,
    page,
    sandbox,
  }) => {
    await openApp({as: 'pro@example.com', state: {wallet: {cards: {card_2master: {brand: '__proto__'}}}}})
    await open(page)
    await button(page, /4444/).click()
    // The change shows even if the cards cannot be fetched again.
    await sandbox.fail({path: '/api/payment/setting', status: 502})
    await button(page, '設為預設信用卡').click()
    await expect(page.getByText('已成功設為預設信用卡')).toBeVisible()
    await expect(button(page, /4444.*預設/)).toBeVisible()
    await expect(button(page, /4242.*預設/)).toBeHidden()

    for (const last4 of ['4242', '4444']) {
      await pressAgain(button(page, new RegExp(last4)), button(page, '移除信用卡'))
      await button(page, '移除信用卡').click()
      await expect(dialog(page)).toContainText(`確定移除 ···· ${last4} 信用卡?`)
      await dialog(page).getByRole('button', {name: '確定'}).click()
      await expect(button(page, new RegExp(last4))).toBeHidden()
    }
    await expect(page.getByText('你還未有信用卡')).toBeVisible()
  })
})

test.describe('on an iPhone', () => {
  const ios = {as: 'pro@example.com', os: 'ios', link: 'vakopro://buyCredit'} as const
  const close = (page: Page) => dialog(page).getByRole('button', {name: '關閉'}).click()

  /** Goes from the package to the App Store's sheet. */
  async function order(page: Page) {
    await pressAgain(pack(page, /100金幣.*HK\$408/), dialog(page).getByText('並請確保網絡連接穩定'))
    await dialog(page).getByRole('button', {name: '確認'}).click()
    await expect(page.getByRole('alertdialog')).toContainText('HK$408')
  }
  const answerStore = (page: Page, name: string) => page.getByRole('alertdialog').getByRole('button', {name}).click()

  async function openWallet(page: Page) {
    await page.getByRole('tab', {name: '賬戶'}).click()
    await button(page, '管理Vako銀包').click()
  }

  test('credits are bought in the App Store, and closing its sheet buys nothing', async ({openApp, page, sandbox}) => {
    await openApp(ios)
    await order(page)
    await answerStore(page, '取消')
    await order(page)
    await answerStore(page, '購買')
    await expect(dialog(page)).toContainText('購買成功')
    await close(page)
    expect(await sandbox.requests({path: '/api/payment/pay'})).toHaveLength(1)
    await openWallet(page)
    await expect(page.getByText('420', {exact: true})).toBeVisible()
  })

  test('a purchase that completes late does not close the conversation opened since then', async ({
    openApp,
    page,
    sandbox,
  }) => {
    await openApp(ios)
    await order(page)
    await sandbox.fail({path: '/api/payment/pay', delay: 4000})
    await answerStore(page, '購買')
    await expect.poll(() => sandbox.requests({path: '/api/payment/pay'})).toHaveLength(1)
    await page.evaluate(() => window.phone.push('vakopro://chat/C7001'))
    await expect(dialog(page)).toContainText('購買成功')
    await close(page)
    await expect(button(page, '查詢客戶電話')).toBeVisible()
  })

  test('a refused purchase shows the error, even if there is an older receipt', async ({openApp, page}) => {
    await openApp(ios)
    await expect(pack(page, /100金幣/)).toBeVisible()
    await page.evaluate(() => void (window.phone.store.error = '未能付款'))
    await order(page)
    await answerStore(page, '購買')
    await expect(dialog(page)).toContainText('未能付款')
    await close(page)

    await page.evaluate(() => void (window.phone.store.error = ''))
    await order(page)
    await answerStore(page, '購買')
    await expect(dialog(page)).toContainText('購買成功')
    await close(page)
    await page.evaluate(() => {
      window.phone.store.error = '未能付款'
      window.phone.link('vakopro://buyCredit')
    })
    await order(page)
    await answerStore(page, '購買')
    await expect(dialog(page)).toContainText('未能付款')
  })

  test('paid credits that did not arrive are added on the next visit, or on request', async ({
    openApp,
    page,
    sandbox,
  }) => {
    const buyWithoutDelivery = async () => {
      await order(page)
      await answerStore(page, '購買')
      const told = page.getByRole('dialog', {name: '已付款'})
      await expect(told).toContainText('請勿再次購買')
      await told.getByRole('button', {name: '關閉'}).click()
    }
    await openApp(ios)
    await page.route('**/api/payment/pay/**', route => route.abort())
    await buyWithoutDelivery()
    await page.evaluate(() => window.phone.link('vakopro://buyCredit'))
    await expect(page.getByText('金幣會自動存入你的賬戶')).toBeVisible()
    await expect(pack(page, /100金幣/)).toBeHidden()
    await page.unroute('**/api/payment/pay/**')
    await pressAgain(button(page, '立即查核'), dialog(page).getByText('已成功還原上一次購買記錄'))
    await close(page)

    await sandbox.fail({path: '/api/payment/pay', errorMessage: '系統繁忙'})
    await buyWithoutDelivery()
    await openWallet(page)
    await expect(page.getByText('420', {exact: true})).toBeVisible()
    await button(page, '還原購買記錄').click()
    await expect(dialog(page)).toContainText('已成功還原購買記錄')
    await close(page)
    await expect(page.getByText('520', {exact: true})).toBeVisible()
    await pressAgain(button(page, '還原購買記錄'), dialog(page).getByText('沒有相關購買記錄'))
  })

  test('credits whose receipt is late are not sold again, and arrive with the receipt', async ({
    openApp,
    page,
    sandbox,
  }) => {
    await openApp(ios)
    await expect(pack(page, /100金幣/)).toBeVisible()
    await page.evaluate(() => void (window.phone.store.isReceiptLate = true))
    await order(page)
    await answerStore(page, '購買')
    await expect(page.getByText('你已付款，金幣會自動存入你的賬戶')).toBeVisible()
    await expect(pack(page, /100金幣/)).toBeHidden()
    expect(await sandbox.requests({path: '/api/payment/pay'})).toEqual([])
    await page.evaluate(() => void (window.phone.store.isReceiptLate = false))
    await pressAgain(button(page, '立即查核'), dialog(page).getByText('已成功還原上一次購買記錄'))
    await close(page)
    await expect(pack(page, /100金幣/)).toBeVisible()
  })

  test('a paid purchase whose receipt is refused stays visible, with the reason and a contact', async ({
    openApp,
    page,
    sandbox,
  }) => {
    await openApp(ios)
    await sandbox.fail({path: '/api/payment/pay/', errorCode: '00049', errorMessage: '購買收據無效。', times: 9})
    await order(page)
    await answerStore(page, '購買')
    await expect(dialog(page)).toContainText(/你已付款.*購買收據無效。.*客戶服務員/s)
    await close(page)
    await page.evaluate(() => window.phone.link('vakopro://buyCredit'))
    await expect(page.getByText(/你已付款.*購買收據無效。/)).toBeVisible()
    await expect(pack(page, /100金幣/)).toBeHidden()

    // Buying again needs a confirmation, but stays possible.
    await pressAgain(button(page, '仍要再次購買'), dialog(page).getByText('再次購買會另外收費'))
    await dialog(page).getByRole('button', {name: '再次購買'}).click()
    await expect(pack(page, /100金幣/)).toBeVisible()
  })

  test('a phone with in-app purchases turned off says so once', async ({openApp, page}) => {
    await openApp({...ios, link: undefined})
    await expect(page.getByRole('heading', {name: '服務需求'})).toBeVisible()
    await page.evaluate(() => {
      window.phone.store.mayPay = false
      window.phone.link('vakopro://buyCredit')
    })
    await expect(dialog(page)).toContainText('App內購買功能已關閉')
    await dialog(page).getByRole('button', {name: '了解'}).click()
    await expect(page.getByText('你手機上的「App內購買」功能已被關閉')).toBeVisible()
  })
})
