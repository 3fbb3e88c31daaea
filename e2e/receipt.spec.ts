import type {Page} from '@playwright/test'
import {button, dialog, expect, pressAgain, test} from './app'

const payButton = (page: Page) => page.getByRole('button', {name: '確認付款'})

const bill = {as: 'pro@example.com', link: 'vakopro://payment-screen/B1'}

async function choose(page: Page, method: string | RegExp) {
  await button(page, /^付款方式/).click()
  await dialog(page).getByRole('radio', {name: method}).click()
  await expect(dialog(page)).toBeHidden()
}

test('a card payment completes by itself after it was confirmed with the bank', async ({openApp, page, sandbox}) => {
  await openApp({...bill, state: {wallet: {cards: {card_1visa: {last4: '3155'}}}}})
  const bank = page.frameLocator('iframe[title="3-D Secure"]')
  await payButton(page).click()
  await expect(bank.getByRole('button', {name: '確認 Confirm'})).toBeVisible()
  await button(page, '返回').click()
  await expect(payButton(page)).toBeVisible()

  await pressAgain(payButton(page), bank.getByRole('button', {name: '確認 Confirm'}))
  await bank.getByRole('button', {name: '確認 Confirm'}).click()
  await expect(page.getByRole('progressbar')).toBeVisible()
  await expect(dialog(page)).toContainText('購買成功', {timeout: 30_000})
  // The first check still found the bill "PAYING", so the app waited before the next one.
  const checks = (await sandbox.requests({path: '/api/bill/B1'})).slice(-2)
  expect(checks[1]!.at - checks[0]!.at).toBeGreaterThan(2900)
})

test('a card payment in progress is not repeated, and a paid bill cannot be paid again', async ({
  openApp,
  page,
  sandbox,
}) => {
  const attempt = {paymentMethod: 'STRIPE', amount: 38_000, bankAnswer: 'agreed'}
  await openApp({...bill, state: {bills: {next: {payingAnswers: 4}, bills: {B1: {status: 'PAYING', attempt}}}}})
  await payButton(page).click()
  await expect(dialog(page)).toContainText('購買成功', {timeout: 30_000})
  expect(await sandbox.requests({path: '/api/payment/pay'})).toEqual([])
  await page.reload()
  await expect(page.getByText('已付款')).toBeVisible()
  await expect(payButton(page)).toBeHidden()
})

test('a PayMe payment is checked until it has arrived', async ({openApp, page, context, sandbox}) => {
  await openApp({...bill, state: {bills: {next: {unpaidAnswers: 1}}}})
  await choose(page, 'PayMe')
  await payButton(page).click()
  await expect.poll(() => page.evaluate(() => window.phone.opened.length)).toBe(1)
  const done = button(page, '已完成PayMe付款')
  await done.click()
  await expect(dialog(page).last()).toContainText('付款未完成')
  await dialog(page).last().getByRole('button', {name: '關閉'}).click()

  const app = await context.newPage()
  await app.goto(await page.evaluate(() => window.phone.opened[0]!))
  await app.getByRole('button', {name: '付款 Pay'}).click()
  await expect(app.getByText('付款完成')).toBeVisible()
  await sandbox.patch({bills: {next: {unpaidAnswers: 0}}})
  // The app may have noticed the payment before the press.
  await pressAgain(done, dialog(page).filter({hasText: '購買成功'}))
  expect(await sandbox.requests({path: '/api/payme/payment/create'})).toHaveLength(1)
})

test.describe('the receipt of an unpaid bill leads to the bill, and from there home:', () => {
  for (const [payType, failure, statusChecks] of [
    ['payme', '付款失敗', 5],
    ['stripe-3ds', '驗證失敗', 0],
  ] as const) {
    test(payType, async ({openApp, page, sandbox}) => {
      const state = payType === 'payme' ? undefined : {bills: {bills: {B1: {status: 'FAIL'}}, next: {failReason: ''}}}
      await openApp({as: 'pro@example.com', link: `vakopro://receipt-dashboard/B1/${payType}`, state})
      await expect(dialog(page)).toContainText(failure, {timeout: 30_000})
      expect(await sandbox.requests({path: '/api/payme/payment/status'})).toHaveLength(statusChecks)
      await dialog(page).getByRole('button', {name: '關閉'}).click()
      await expect(payButton(page)).toBeVisible()
      await button(page, '返回').click()
      await dialog(page).getByRole('button', {name: '離開'}).click()
      await expect(page.getByRole('heading', {name: '服務需求'})).toBeVisible()
    })
  }
})

test('AlipayHK reports the result by itself, even if the pro cancels', async ({openApp, page}) => {
  await openApp(bill)
  await choose(page, 'AlipayHK')
  await payButton(page).click()
  const app = page.getByRole('alertdialog')
  await app.getByRole('button', {name: '取消'}).click()
  await expect(button(page, '已完成 AlipayHK 付款')).toBeDisabled()
  await pressAgain(button(page, /以 AlipayHK 付款/), app)
  await app.getByRole('button', {name: '付款'}).click()
  await expect(dialog(page)).toContainText('購買成功', {timeout: 30_000})
})

test('a lost connection does not count as a failed payment', async ({openApp, page, context, sandbox}) => {
  const link = 'vakopro://receipt-dashboard/B1/card-verify'
  await openApp({...bill, link, state: {bills: {bills: {B1: {status: 'PAYING'}}}}})
  await expect.poll(async () => (await sandbox.requests({path: '/api/bill/B1'})).length).toBeGreaterThan(0)
  await context.setOffline(true)
  await expect(page.getByRole('alert')).toContainText('請勿重複付款')
  await sandbox.call('/sandbox/bills', {pay: 'B1'})
  await context.setOffline(false)
  await expect(dialog(page)).toContainText('購買成功', {timeout: 30_000})
})

test('returning from X Wallet shows only the receipt', async ({openApp, page, context}) => {
  await openApp(bill)
  await choose(page, 'X Wallet')
  await payButton(page).click()
  await expect.poll(() => page.evaluate(() => window.phone.opened.length)).toBe(1)
  const done = button(page, '已完成 X Pay 付款')
  await expect(done).toBeVisible()
  const app = await context.newPage()
  await app.goto(await page.evaluate(() => window.phone.opened[0]!))
  await app.getByRole('button', {name: '付款 Pay'}).click()
  await page.evaluate(() => window.phone.link('vakopro://receipt-dashboard/B1/xpay'))
  await expect(done).toBeHidden()
  await expect(dialog(page)).toContainText('購買成功')
})

test('a bill that a wallet is still processing is not reported as failed', async ({openApp, page, sandbox}) => {
  await page.clock.install()
  const attempt = {paymentMethod: 'PAYME', amount: 38_000}
  await openApp({
    ...bill,
    link: 'vakopro://receipt-dashboard/B1/payme',
    state: {bills: {bills: {B1: {status: 'PAYING', attempt}}}},
  })
  await expect(async () => {
    await page.clock.fastForward(3000)
    expect((await sandbox.requests({path: '/api/payme/payment/status'})).length).toBeGreaterThan(5)
  }).toPass()
  await page.clock.fastForward('05:00')
  await expect(page.getByRole('alert')).toContainText('請勿重複付款')
  await expect(dialog(page)).toBeHidden()
})

for (const isPaid of [true, false]) {
  test(`a wallet that was opened is checked before a card is charged: ${isPaid ? 'paid' : 'not paid'}`, async ({
    openApp,
    page,
    context,
    sandbox,
  }) => {
    await openApp(bill)
    await choose(page, 'PayMe')
    await payButton(page).click()
    await expect.poll(() => page.evaluate(() => window.phone.opened.length)).toBe(1)
    await dialog(page).getByRole('button', {name: '關閉'}).click()
    await expect(dialog(page)).toBeHidden()
    await choose(page, /4242/)
    if (isPaid) {
      const app = await context.newPage()
      await app.goto(await page.evaluate(() => window.phone.opened[0]!))
      await app.getByRole('button', {name: '付款 Pay'}).click()
      await expect(app.getByText('付款完成')).toBeVisible()
      // The bill itself does not show the payment yet.
      await page.route('**/api/bill/B1', async route => {
        const response = await route.fetch()
        const {data} = (await response.json()) as {data: object}
        await route.fulfill({response, json: {success: true, data: {...data, status: 'OPEN', payment: null}}})
      })
    }
    await payButton(page).click()
    await expect(dialog(page)).toContainText('購買成功')
    expect(await sandbox.bodies('/api/payment/pay')).toHaveLength(isPaid ? 0 : 1)
  })
}

test('a receipt under another screen reports the outcome, and the pro stays on that screen', async ({
  openApp,
  page,
  sandbox,
}) => {
  await openApp({
    ...bill,
    link: 'vakopro://receipt-dashboard/B1/payme',
    state: {bills: {bills: {B1: {status: 'PAYING'}}}},
  })
  await expect(page.getByRole('progressbar')).toBeVisible()
  await page.evaluate(() => window.phone.screen('ChangePassword'))
  const typed = page.getByRole('textbox').first()
  await typed.fill('vako1234')
  await sandbox.call('/sandbox/bills', {pay: 'B1'})
  await expect(dialog(page)).toContainText('金幣已到賬')
  await dialog(page).getByRole('button', {name: '關閉'}).click()
  await expect(typed).toHaveValue('vako1234')
  await page.goBack()
  await expect(page.getByText('已付款')).toBeVisible()
})

test.describe('a payment in another app, while this one was closed, is reported after the restart:', () => {
  test('by PayMe', async ({openApp, page, context}) => {
    await openApp(bill)
    await choose(page, 'PayMe')
    await payButton(page).click()
    await expect.poll(() => page.evaluate(() => window.phone.opened.length)).toBe(1)
    const app = await context.newPage()
    await app.goto(await page.evaluate(() => window.phone.opened[0]!))
    await openApp({as: 'pro@example.com', link: 'vakopro://notifications'})
    await app.getByRole('button', {name: '付款 Pay'}).click()
    await expect(dialog(page)).toContainText('金幣已到賬', {timeout: 30_000})
  })

  test("by a card confirmed in the bank's app; until then another card can be used", async ({
    openApp,
    page,
    context,
    sandbox,
  }) => {
    await openApp({...bill, state: {wallet: {cards: {card_1visa: {last4: '3155'}}}}})
    await payButton(page).click()
    const frame = page.locator('iframe[title="3-D Secure"]')
    await expect(frame).toBeVisible()
    const app = await context.newPage()
    await app.goto((await frame.getAttribute('src')) ?? '')
    await openApp(bill)
    await choose(page, /4444/)
    await expect(payButton(page)).toBeEnabled()
    await app.getByRole('button', {name: '確認 Confirm'}).click()
    await expect(dialog(page)).toContainText('購買成功', {timeout: 30_000})
    expect(await sandbox.bodies('/api/payment/pay')).toHaveLength(1)
  })
})
