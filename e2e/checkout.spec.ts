import type {Page} from '@playwright/test'
import {button, dialog, expect, holdRequest, loseReply, pressAgain, signInByPassword, test} from './app'
import type {Sandbox} from './app'

const payButton = (page: Page) => page.getByRole('button', {name: '確認付款'})
const closeError = (page: Page) => dialog(page).getByRole('button', {name: '關閉'}).last().click()

const payments = (sandbox: Sandbox) => sandbox.bodies('/api/payment/pay')
const billQueries = async (sandbox: Sandbox) => (await sandbox.requests({path: '/api/bill/B1'})).map(({query}) => query)

const bill = {as: 'pro@example.com', link: 'vakopro://payment-screen/B1'}

async function choose(page: Page, method: string | RegExp) {
  await button(page, /^付款方式/).click()
  await dialog(page).getByRole('radio', {name: method}).click()
  await expect(dialog(page)).toBeHidden()
}

async function chooseCoupon(page: Page, name: string) {
  await button(page, /^兌換\/選擇優惠碼/).click()
  const option = dialog(page).getByRole('radio', {name})
  await option.click()
  await expect(option).toBeHidden()
}

/** The payment arrives, and the connection drops while the payment service is still charging. */
const dropConnection = (page: Page, sandbox: Sandbox) =>
  page.route(
    '**/api/payment/pay',
    async route => {
      // Not awaited, since the connection is cut before the reply.
      void route.fetch().catch(() => {})
      await expect.poll(() => payments(sandbox)).toHaveLength(1)
      await route.abort()
    },
    {times: 1},
  )

test('credits can be bought with the saved card, and raise the balance', async ({openApp, page, sandbox}) => {
  await openApp({as: 'pro@example.com', link: 'vakopro://settings'})
  await button(page, '管理Vako銀包').click()
  await button(page, '增值金幣').click()
  await button(page, /^100金幣/).click()
  await expect(page.getByRole('heading', {name: '收費詳情'}).first()).toBeVisible()
  await expect(page.getByRole('heading', {name: /100 ?金幣/})).toBeVisible()
  await expect(page.getByText('···· 4242')).toBeVisible()
  await expect(page.getByText('$380')).toBeVisible()
  const asked = (await sandbox.requests()).filter(({path}) =>
    /^\/api\/(bill\/|payment\/setting|consumer\/coupon)/.test(path),
  )
  expect(
    asked.filter(({query}) => !query.locale).map(({path, query}) => [path.replace(/B\d+/, 'B'), query.voucherId]),
  ).toEqual([
    ['/api/bill/B', undefined],
    ['/api/payment/setting', undefined],
    ['/api/consumer/coupon', undefined],
    ['/api/bill/B', 'C1'],
  ])

  // Of two presses only the first one pays.
  await payButton(page).dblclick()
  await expect(dialog(page)).toContainText('SUCCESS')
  await expect(dialog(page)).toContainText('購買成功')
  expect(await payments(sandbox)).toEqual([
    {billId: expect.any(String), coupon: 'C1', paymentMethod: 'STRIPE', paymentCardId: 'card_1visa', version: 2},
  ])
  await closeError(page)
  await expect(page.getByRole('heading', {name: '充值 Vako 金幣'})).toBeVisible()
  await page.goBack()
  await page.getByRole('tab', {name: '賬戶'}).click()
  await button(page, '管理Vako銀包').click()
  await expect(page.getByText('420', {exact: true})).toBeVisible()
})

test('a sheet ignores a second choice while it is closing', async ({openApp, page}) => {
  await openApp(bill)
  await button(page, /^付款方式/).click()
  await dialog(page).getByRole('radio').first().click({trial: true})
  // Pressed from inside the page, so that the second press is quick enough.
  await dialog(page)
    .getByRole('radio')
    .evaluateAll(async options => {
      for (const name of ['4444', 'PayMe']) {
        const {x = 0, y = 0} =
          options.find(({textContent}) => textContent?.includes(name))?.getBoundingClientRect() ?? {}
        const found = document.elementFromPoint(x + 100, y + 20)
        if (found instanceof HTMLElement) found.click()
        await new Promise(resolve => {
          setTimeout(resolve, 100)
        })
      }
    })
  await expect(dialog(page)).toBeHidden()
  await expect(button(page, /^付款方式/)).toHaveAccessibleName(/4444/)
})

test('a new card is saved and chosen', async ({openApp, page, sandbox}) => {
  const enter = async (number: string, cvc: string) => {
    for (const [name, text] of [
      ['Card number', number],
      ['Expiry', '1230'],
      ['CVC', cvc],
    ]) {
      await page.getByRole('textbox', {name}).fill(text!)
    }
  }
  const complete = dialog(page).getByRole('button', {name: '完成'})
  await openApp(bill)
  await button(page, /^付款方式/).click()
  await dialog(page).getByRole('button', {name: '使用新信用卡'}).click()
  await expect(dialog(page)).toContainText('新增信用卡')
  await enter('5555555555554444', '12')
  await page.getByRole('textbox', {name: 'CVC'}).blur()
  await expect(page.getByText('無效CVC')).toBeVisible()
  await expect(complete).toBeDisabled()

  await enter('4000002500003155', '123')
  await sandbox.fail({path: '/api/payment/paymentcard/add', errorMessage: '信用卡被拒絕'})
  await complete.click()
  await expect(page.getByText('信用卡被拒絕')).toBeVisible()
  await closeError(page)
  await expect(page.getByRole('textbox', {name: 'Card number'})).toHaveValue('4000 0025 0000 3155')
  await pressAgain(complete, page.getByText('···· 3155'))
  await expect(dialog(page)).toBeHidden()
  await expect(payButton(page)).toBeEnabled()
})

test('coupons and promo codes lower the price, down to zero', async ({openApp, page, sandbox}) => {
  await openApp(bill)
  await expect(page.getByText('$380')).toBeVisible()
  await chooseCoupon(page, '不使用優惠券')
  await expect(page.getByText('$380')).toBeHidden()
  expect((await billQueries(sandbox)).at(-1)).toEqual({})

  const code = page.getByRole('textbox', {name: '請輸入你的優惠碼'})
  const use = page.getByRole('button', {name: '使用', exact: true})
  await chooseCoupon(page, '輸入優惠碼')
  await use.click()
  await expect(page.getByText('必須填寫')).toBeVisible()
  await code.fill('OLD')
  await pressAgain(use, page.getByText('優惠碼無效或已過期。'))
  await code.fill('PRO50')
  await pressAgain(use, page.getByText('已成功兌換“PRO50”優惠碼'))
  await expect(page.getByText('$350')).toBeVisible()
  await expect(button(page, /^兌換\/選擇優惠碼.*專家優惠碼/)).toBeVisible()

  await chooseCoupon(page, '輸入優惠碼')
  await code.fill('FREE')
  await sandbox.fail({path: '/api/bill/B1', delay: 1500})
  await use.click()
  await expect(page.getByTestId(/payment_submit/)).toBeDisabled()
  await expect(page.getByText('$0', {exact: true})).toBeVisible()
  await payButton(page).click()
  await expect(dialog(page)).toContainText('購買成功')
  expect(await payments(sandbox)).toMatchObject([{coupon: 'C4', paymentMethod: 'FREE'}])
})

test('a price that failed to load is shown before it is charged', async ({openApp, page, sandbox}) => {
  await openApp(bill)
  await expect(page.getByText('$380')).toBeVisible()
  await page.route('**/api/bill/B1*', route => route.abort(), {times: 1})
  await chooseCoupon(page, '夏日優惠')
  await expect(dialog(page)).toContainText('網絡錯誤')
  await closeError(page)
  await payButton(page).click()
  await expect(page.getByText('$387.5')).toBeVisible()
  expect(await payments(sandbox)).toEqual([])
  await pressAgain(payButton(page), dialog(page).getByText('購買成功'))
  expect(await payments(sandbox)).toMatchObject([{coupon: 'C2'}])
})

test('the price depends on the payment method, even on a preselected one', async ({openApp, page, sandbox}) => {
  await openApp(bill)
  await expect(page.getByText('$380')).toBeVisible()
  await choose(page, 'PayMe')
  await expect.poll(async () => (await billQueries(sandbox)).at(-1)).toEqual({voucherId: 'C1', paymentMethod: 'PAYME'})
  const letThrough = await holdRequest(page, '**/api/bill/B1*')
  await choose(page, /4242/)
  await expect(page.getByTestId(/payment_submit/)).toBeDisabled()
  letThrough()
  await expect(payButton(page)).toBeEnabled()
  expect((await billQueries(sandbox)).at(-1)).toEqual({voucherId: 'C1'})

  // A payment method that accepts no coupon also removes the chosen one.
  await choose(page, '銀行轉帳')
  await expect(page.getByText('$380')).toBeHidden()
  await choose(page, /4242/)
  await expect(button(page, /^兌換\/選擇優惠碼.*不使用優惠券/)).toBeEnabled()

  const cards = {card_1visa: null, card_2master: null}
  await openApp({
    ...bill,
    state: {wallet: {cards}, bills: {bills: {B1: {paymentMethods: ['STRIPE', 'BANK_TRANSFER']}}}},
  })
  await expect(button(page, /^兌換\/選擇優惠碼.*不使用優惠券/)).toBeDisabled()
  await payButton(page).click()
  await expect(dialog(page)).toContainText('HK$400')
  expect(await payments(sandbox)).toMatchObject([{paymentMethod: 'BANK_TRANSFER', coupon: ''}])
})

test('a preselected coupon that the back end refuses does not prevent the payment', async ({
  openApp,
  page,
  sandbox,
}) => {
  await page.route(/bill\/B1\?.*voucherId=C1/, route =>
    route.fulfill({json: {success: false, errorCode: '00121', errorMessage: '優惠券已過期。'}}),
  )
  await openApp(bill)
  await expect(page.getByRole('dialog', {name: '未能使用優惠券'})).toContainText('優惠券已過期。')
  await closeError(page)
  await expect(page.getByText('$400', {exact: true}).last()).toBeVisible()
  await payButton(page).click()
  await expect(dialog(page)).toContainText('購買成功')
  expect((await payments(sandbox))[0]).not.toHaveProperty('coupon')
})

test('a coupon that is used up while the bill is open does not prevent the payment', async ({
  openApp,
  page,
  sandbox,
}) => {
  const refusal = {json: {success: false, errorCode: '00121', errorMessage: '優惠券已被使用。'}}
  await openApp(bill)
  await expect(payButton(page)).toBeEnabled()
  await page.route(/bill\/B1\?.*voucherId=C1/, route => route.fulfill(refusal))
  await page.route('**/api/payment/pay', route => route.fulfill(refusal), {times: 1})
  await payButton(page).click()
  await expect(page.getByRole('dialog', {name: '錯誤'})).toContainText('優惠券已被使用。')
  await closeError(page)
  await pressAgain(payButton(page), page.getByRole('dialog', {name: '未能使用優惠券'}))
  await closeError(page)
  await pressAgain(payButton(page), dialog(page).getByText('購買成功'))
  expect((await payments(sandbox)).map(body => (body as {coupon?: string}).coupon)).toEqual([undefined])
})

test('a free order needs no payment method', async ({openApp, page, sandbox}) => {
  const cards = {card_1visa: null, card_2master: null}
  await openApp({...bill, state: {wallet: {cards}, bills: {bills: {B1: {price: 0, paymentMethods: ['STRIPE']}}}}})
  await expect(page.getByText('$0', {exact: true})).toBeVisible()
  await payButton(page).click()
  await expect(dialog(page)).toContainText('購買成功')
  expect(await payments(sandbox)).toMatchObject([{paymentMethod: 'FREE', coupon: ''}])
})

test('an order that a promo code makes free needs no payment method either', async ({openApp, page, sandbox}) => {
  const cards = {card_1visa: null, card_2master: null}
  await openApp({...bill, state: {wallet: {cards}, bills: {bills: {B1: {paymentMethods: ['STRIPE']}}}}})
  await chooseCoupon(page, '輸入優惠碼')
  await page.getByRole('textbox', {name: '請輸入你的優惠碼'}).fill('FREE')
  await pressAgain(page.getByRole('button', {name: '使用', exact: true}), page.getByText('$0', {exact: true}))
  await payButton(page).click()
  await expect(dialog(page)).toContainText('購買成功')
  expect(await payments(sandbox)).toMatchObject([{paymentMethod: 'FREE', coupon: 'C4'}])
})

test('a promo code that was typed but not applied does not change the price', async ({openApp, page, sandbox}) => {
  await openApp({...bill, link: 'vakopro://payment-screen/B2'})
  await chooseCoupon(page, '輸入優惠碼')
  await page.getByRole('textbox', {name: '請輸入你的優惠碼'}).fill('PRO50')
  await expect(page.getByText('$200', {exact: true}).last()).toBeVisible()
  await payButton(page).click()
  await expect(page.getByRole('heading', {name: '服務需求'})).toBeVisible()
  expect((await payments(sandbox))[0]).not.toHaveProperty('coupon')
})

test('a refused payment keeps the form, and leaving it needs a confirmation', async ({openApp, page, sandbox}) => {
  await openApp({...bill, state: {bills: {next: {status: 'FAIL'}}}})
  await payButton(page).click()
  await expect(dialog(page)).toContainText('錯誤')
  await expect(dialog(page)).toContainText('信用卡被拒絕，請聯絡發卡銀行。')
  await closeError(page)
  await expect(page.getByText('···· 4242')).toBeVisible()

  await button(page, '返回').click()
  await expect(dialog(page)).toContainText('真的要離開？')
  await dialog(page).getByRole('button', {name: '繼續付款'}).click()
  await expect(dialog(page)).toBeHidden()
  await expect(payButton(page)).toBeVisible()
  await page.goBack()
  await dialog(page).getByRole('button', {name: '離開'}).click()
  await expect(page.getByRole('heading', {name: '服務需求'})).toBeVisible()
  expect(await payments(sandbox)).toHaveLength(1)
})

test.describe('a payment whose reply is lost', () => {
  const path = '/api/payment/pay'

  const confirming = (page: Page) => page.getByRole('alert').filter({hasText: '正在確認付款結果'})
  const pendingPayment = (page: Page) => button(page, '付款確認中')
  const openNotifications = (page: Page) => page.evaluate(() => window.phone.link('vakopro://notifications'))

  test('is complete if it arrived', async ({openApp, page, sandbox}) => {
    await openApp(bill)
    await loseReply(page, `**${path}`)
    await payButton(page).click()
    await expect(dialog(page)).toContainText('購買成功')
    expect(await payments(sandbox)).toHaveLength(1)
  })

  test('is only reported as not charged once it can no longer be in progress', async ({openApp, page, sandbox}) => {
    await page.clock.install()
    await openApp(bill)
    await page.route(`**${path}`, route => route.abort(), {times: 1})
    await payButton(page).click()
    await expect(confirming(page)).toBeVisible()
    await expect(dialog(page)).toBeHidden()
    await page.clock.fastForward('02:00')
    await expect(dialog(page)).toContainText('網絡連接錯誤')
    await expect(dialog(page)).toContainText('是次交易並沒有收取任何款項')
    await closeError(page)
    await pressAgain(payButton(page), dialog(page).getByText('購買成功'))
    expect(await payments(sandbox)).toHaveLength(1)
  })

  test('cannot be repeated while it runs, even after a restart, and reports its end on any screen', async ({
    openApp,
    page,
    sandbox,
  }) => {
    await openApp({...bill, state: {bills: {next: {takesMs: 600_000}}}})
    await dropConnection(page, sandbox)
    await payButton(page).click()
    await expect(confirming(page)).toBeVisible()
    await button(page, '返回').click()
    await expect(confirming(page)).toBeHidden()
    await pendingPayment(page).click()
    await expect(confirming(page)).toBeVisible()
    await page.reload()
    await expect(confirming(page)).toBeVisible()
    await button(page, '返回').click()
    await expect(confirming(page)).toBeHidden()
    await expect(payButton(page)).toBeHidden()
    await openNotifications(page)
    await expect(confirming(page)).toBeHidden()
    await sandbox.patch({bills: {bills: {B1: {charge: {endsAt: 0}}}}})
    await expect(dialog(page)).toContainText('金幣已到賬')
    await closeError(page)
    await expect(page.getByRole('heading', {name: '通知'})).toBeVisible()
    await page.goBack()
    expect(await payments(sandbox)).toHaveLength(1)
  })

  test('prevents buying the same credits again, and needs a confirmation for others', async ({
    openApp,
    page,
    sandbox,
  }) => {
    await openApp({as: 'pro@example.com', link: 'vakopro://buyCredit', state: {bills: {next: {takesMs: 600_000}}}})
    await dropConnection(page, sandbox)
    await button(page, /^100金幣/).click()
    await payButton(page).click()
    await expect(confirming(page)).toBeVisible()
    await button(page, '返回').click()
    await expect(pendingPayment(page)).toBeVisible()
    // Leaving needs no confirmation, since the payment is already being processed.
    await button(page, '返回').click()
    await button(page, /^100金幣/).click()
    await expect(confirming(page)).toBeVisible()
    await button(page, '返回').click()
    await expect(pendingPayment(page)).toBeVisible()
    await button(page, '返回').click()

    await button(page, /^500金幣/).click()
    await payButton(page).click()
    await expect(dialog(page)).toContainText('另一筆付款仍在確認中')
    expect(await payments(sandbox)).toHaveLength(1)
    await sandbox.patch({bills: {next: {takesMs: 0}}})
    await dialog(page).getByRole('button', {name: '繼續付款'}).click()
    await expect(dialog(page)).toContainText('購買成功')
    expect(await payments(sandbox)).toHaveLength(2)
  })

  test('reports a refused card, after which another one can pay', async ({openApp, page, sandbox}) => {
    await openApp({...bill, state: {wallet: {cards: {card_1visa: {last4: '0002'}}}}})
    await loseReply(page, `**${path}`)
    await payButton(page).click()
    await expect(dialog(page)).toContainText('付款失敗')
    await closeError(page)
    await choose(page, /4444/)
    await payButton(page).click()
    await expect(dialog(page)).toContainText('購買成功')
    expect(await payments(sandbox)).toHaveLength(2)
  })
})

test.describe('a pro who has left for another screen during a payment is told', () => {
  const backToBill = (page: Page) => dialog(page).getByRole('button', {name: '返回帳單'})

  for (const [what, last4, text, nextStep] of [
    ['that the card was refused', '0002', '信用卡被拒絕', (page: Page) => payButton(page)],
    [
      'that the bank asks for a confirmation',
      '3155',
      '付款尚未完成',
      (page: Page) => page.frameLocator('iframe[title="3-D Secure"]').getByRole('button', {name: '確認 Confirm'}),
    ],
  ] as const) {
    test(what, async ({openApp, page}) => {
      await openApp({...bill, state: {wallet: {cards: {card_1visa: {last4}}}}})
      const letThrough = await holdRequest(page, '**/api/payment/pay')
      const sent = page.waitForRequest('**/api/payment/pay')
      await payButton(page).click()
      await sent
      await page.evaluate(() => window.phone.link('vakopro://notifications'))
      await expect(page.getByRole('heading', {name: '通知'})).toBeVisible()
      letThrough()
      await expect(dialog(page)).toContainText(text)
      await backToBill(page).click()
      await expect(nextStep(page)).toBeVisible()
    })
  }

  test('that it succeeded, and another open bill stays as it is', async ({openApp, page, sandbox}) => {
    await openApp(bill)
    const letThrough = await holdRequest(page, '**/api/payment/pay')
    const sent = page.waitForRequest('**/api/payment/pay')
    await payButton(page).click()
    await sent
    await page.evaluate(() => window.phone.link('vakopro://payment-screen/B2'))
    const remarks = page.getByRole('textbox', {name: /額外要求/})
    await remarks.click()
    await remarks.fill('請自備梯子')
    letThrough()
    await expect(dialog(page)).toContainText('金幣已到賬')
    await closeError(page)
    await expect(remarks).toHaveValue('請自備梯子')
    await payButton(page).click()
    await expect(page.getByText('付款成功')).toBeVisible()
    expect(await payments(sandbox)).toMatchObject([{billId: 'B1'}, {billId: 'B2', comment: '請自備梯子'}])
  })
})

test('paying with an expired session shows one message per press, and works after the sign-in', async ({
  openApp,
  page,
  sandbox,
}) => {
  await openApp(bill)
  await expect(payButton(page)).toBeEnabled()
  await sandbox.patch({accounts: {users: {pro: {sessionEnded: true}}}})
  // On the second press the app has no session any more.
  for (const answer of ['關閉', '登入']) {
    const expired = dialog(page).filter({hasText: '登入已過期'})
    await pressAgain(payButton(page), expired)
    await button(expired, answer).click()
    await expect(page.getByText('登入已過期')).toHaveCount(0)
  }
  await signInByPassword(page, '91234567')
  await payButton(page).click()
  await expect(payButton(page)).toBeHidden()
  expect((await sandbox.state()).bills.bills.B1.status).toBe('SUCCESS')
})

test('a bank transfer accepts no coupon, and shows where to send the money', async ({
  openApp,
  page,
  context,
  sandbox,
}) => {
  await context.grantPermissions(['clipboard-read', 'clipboard-write'])
  await openApp(bill)
  await expect(page.getByText('$380')).toBeVisible()
  await choose(page, '銀行轉帳')
  await expect(button(page, /^兌換\/選擇優惠碼.*不使用優惠券/)).toBeDisabled()
  await expect(page.getByText('$380')).toBeHidden()
  expect((await billQueries(sandbox)).at(-1)).toEqual({paymentMethod: 'BANK_TRANSFER'})
  await payButton(page).click()
  await expect(dialog(page)).toContainText('請於24小時內透過銀行轉賬方式將 HK$400 轉賬至以下賬號')
  await page.goBack()
  await button(page, '複製全部').click()
  await expect(page.getByText('已複製')).toBeVisible()
  expect(await page.evaluate(() => navigator.clipboard.readText())).toContain('金額：HK400')
  await dialog(page).getByRole('button', {name: '明白'}).click()
  await expect(page.getByRole('heading', {name: '服務需求'})).toBeVisible()
})

test('paying at the store needs a captcha and a confirmation first', async ({openApp, page, sandbox}) => {
  const toStore = button(page, '確認到店支付')
  await openApp({...bill, link: 'vakopro://payment-screen/B2'})
  await choose(page, '現場付款')
  await toStore.click()
  const captcha = page.frameLocator('iframe[title="reCAPTCHA"]').getByText('我不是機械人')
  await expect(captcha).toBeVisible()
  await page.goBack()
  await expect(captcha).toBeHidden()
  await pressAgain(toStore, captcha)
  // A press outside its box closes the captcha, too.
  await page.mouse.click(20, 800)
  await expect(captcha).toBeHidden()
  await pressAgain(toStore, captcha)
  await captcha.click()
  await expect(dialog(page)).toContainText('提提你：如果選擇現場付款')
  expect(await payments(sandbox)).toEqual([])
  await dialog(page).getByRole('button', {name: '明白'}).click()
  // The booking is confirmed, but nothing is paid yet.
  await expect(page.getByRole('status')).toContainText('已確認')
  expect(await payments(sandbox)).toEqual([{billId: 'B2', paymentMethod: 'TO_STORE', version: 2}])
})

test.describe('a booking', () => {
  const booking = {as: 'pro@example.com', link: 'vakopro://payment-screen/B2'}
  const edit = (page: Page, name: string) => button(page, `編輯 ${name}`)

  test('can be changed to another time and more people, which updates its price', async ({openApp, page, sandbox}) => {
    const day = '2026-11-20'
    const appointment = {serviceName: '搬屋服務', startDate: `${day} 14:00:00`, endDate: `${day} 16:00:00`}
    await openApp({...booking, state: {bills: {appointments: {[day]: [appointment]}}}})
    await page.getByRole('textbox', {name: /額外要求/}).fill('請自備梯子')
    await button(page, '預約詳情').click()
    await edit(page, '日期').click()
    await dialog(page)
      .getByTestId(/dateList_option_1$/)
      .click()
    await button(page, '確認').click()
    await expect(page.getByText('請選擇服務時間')).toBeVisible()
    await button(page, '15:00').click()
    // The phone's back button closes the calendar, but not the sheet with the chosen time.
    await pressAgain(
      dialog(page).getByTestId(/dateList_option_custom_btn$/),
      dialog(page)
        .getByTestId(/calendarPicker_day_/)
        .first(),
    )
    await expect(button(page, '15:00')).toBeHidden()
    await page.keyboard.press('Escape')
    await expect(button(page, '15:00')).toHaveAttribute('aria-pressed', 'true')
    await pressAgain(button(page, '確認'), page.getByText('服務時間重疊'))
    await expect(page.getByText('搬屋服務').last()).toBeVisible()
    await button(page, '明白').click()
    await expect(dialog(page)).toBeHidden()
    await expect(page.getByText(/星期. 15:00/).first()).toBeVisible()

    await edit(page, '人數').click()
    await button(page, '增加').click()
    await button(page, '增加').click()
    await button(page, '確認').click()
    await button(page, '明白').click()
    await expect(dialog(page)).toBeHidden()
    await expect(page.getByText('總金額 $1,646.67')).toBeVisible()
    await expect(page.getByRole('textbox', {name: /額外要求/})).toHaveValue('請自備梯子')
    const booked = await sandbox.bodies('/api/deal/book')
    expect(booked).toMatchObject([
      {quantity: 3, bookDate: `${day} 15:00`},
      {quantity: 5, bookDate: `${day} 15:00`},
    ])

    await payButton(page).click()
    await expect(page.getByText('付款成功')).toBeVisible()
    await expect(page.getByRole('heading', {name: '服務需求'})).toBeVisible()
    expect(await payments(sandbox)).toMatchObject([{billId: 'B202', comment: '請自備梯子'}])
  })

  test('cannot be paid at its old price if the bill for a change failed to load', async ({openApp, page}) => {
    await openApp(booking)
    await page.getByRole('textbox', {name: /額外要求/}).fill('請自備梯子')
    await button(page, '預約詳情').click()
    await edit(page, '人數').click()
    await button(page, '增加').click()
    await page.route('**/api/bill/B201*', route => route.abort(), {times: 1})
    await button(page, '確認').click()
    await expect(dialog(page)).toContainText('網絡錯誤')
    await closeError(page)
    await expect(payButton(page)).toBeHidden()
    await pressAgain(button(page, '重試'), page.getByText('4', {exact: true}))
    await expect(page.getByRole('textbox', {name: /額外要求/})).toHaveValue('請自備梯子')
  })

  test.describe('with a payment in progress for its changed bill', () => {
    const ended = {endsAt: 0}

    test.beforeEach(async ({openApp, page, sandbox}) => {
      await openApp({...booking, state: {bills: {next: {takesMs: 600_000}}}})
      await page.getByRole('textbox', {name: /額外要求/}).fill('請自備梯子')
      await button(page, '預約詳情').click()
      await edit(page, '人數').click()
      await button(page, '增加').click()
      await button(page, '確認').click()
      await expect(dialog(page)).toBeHidden()
      await dropConnection(page, sandbox)
      await payButton(page).click()
      await expect(page.getByRole('alert')).toContainText('正在確認付款結果')
    })

    test('is complete once it is paid, even if its form is open', async ({page, sandbox}) => {
      await button(page, '返回').click()
      await expect(button(page, '付款確認中')).toBeVisible()
      await sandbox.patch({bills: {bills: {B201: {charge: ended}}}})
      await expect(page.getByText('付款成功')).toBeVisible()
      await expect(page.getByRole('heading', {name: '服務需求'})).toBeVisible()
    })

    test('keeps the typed text if the payment is refused', async ({page, sandbox}) => {
      await sandbox.patch({bills: {bills: {B201: {charge: {...ended, outcome: 'DECLINED'}}}}})
      await expect(dialog(page)).toContainText('付款失敗')
      await closeError(page)
      await expect(payButton(page)).toBeVisible()
      await expect(page.getByRole('textbox', {name: /額外要求/})).toHaveValue('請自備梯子')
    })
  })

  test('can get another contact, and keeps the full phone number', async ({openApp, page, sandbox}) => {
    await openApp({...booking, state: {bills: {bills: {B2: {contact: {phone: '+852 9123 4567'}}}}}})
    await expect(page.getByText('$180', {exact: true}).last()).toBeVisible()
    await button(page, '預約詳情').click()
    await edit(page, '聯絡人').click()
    await expect(dialog(page).getByRole('textbox', {name: '電話'})).toHaveValue('91234567')
    await dialog(page).getByRole('textbox', {name: '姓名'}).fill('李小明')
    await button(page, '確認').click()
    await expect(dialog(page)).toBeHidden()
    await expect(page.getByText('李小明')).toBeVisible()
    await expect(page.getByText('+852 91234567')).toBeVisible()
    // The coupon still applies.
    await expect(page.getByText('$180', {exact: true}).last()).toBeVisible()
    expect(await sandbox.bodies('/api/bill/B2/checkoutinfo')).toEqual([
      {name: '李小明', email: 'pro@example.com', phone: '91234567', countryCode: '+852'},
    ])
  })
})
