import type {Page} from '@playwright/test'
import {expect, test} from './app'
import type {Sandbox} from './app'

const button = (page: Page, name: string | RegExp) => page.getByRole('button', {name})
const dialog = (page: Page) => page.getByRole('dialog')
const payButton = (page: Page) => page.getByRole('button', {name: '確認付款'})

const paid = async (sandbox: Sandbox) => (await sandbox.requests({path: '/api/payment/pay'})).map(({body}) => body)

test('credits are bought with the saved card, from the wallet to the new balance', async ({openApp, page, sandbox}) => {
  await openApp({as: 'pro@example.com', link: 'vakopro://settings'})
  await button(page, '管理Vako銀包').click()
  await button(page, '增值金幣').click()
  await button(page, /^100金幣/).click()
  await expect(page.getByRole('heading', {name: '收費詳情'}).first()).toBeVisible()
  await expect(page.getByRole('heading', {name: /100 ?金幣/})).toBeVisible()
  await expect(page.getByText('···· 4242')).toBeVisible()
  await expect(page.getByText('$380')).toBeVisible()
  const asked = (await sandbox.requests()).filter(({path}) => /^\/api\/(bill\/|payment\/setting|consumer\/coupon)/.test(path))
  expect(asked.filter(({query}) => !query.locale).map(({path, query}) => [path.replace(/B\d+/, 'B'), query.voucherId])).toEqual([
    ['/api/bill/B', undefined],
    ['/api/payment/setting', undefined],
    ['/api/consumer/coupon', undefined],
    ['/api/bill/B', 'C1'],
  ])

  // Of two presses only the first one pays.
  await payButton(page).dblclick()
  await expect(dialog(page)).toContainText('SUCCESS')
  await expect(dialog(page)).toContainText('購買成功')
  expect(await paid(sandbox)).toEqual([
    {billId: expect.any(String), coupon: 'C1', paymentMethod: 'STRIPE', paymentCardId: 'card_1visa', version: 2},
  ])
  await dialog(page).getByRole('button', {name: '關閉'}).click()
  await expect(page.getByRole('heading', {name: '充值 Vako 金幣'})).toBeVisible()
  await page.goBack()
  await page.getByRole('tab', {name: '賬戶'}).click()
  await button(page, '管理Vako銀包').click()
  await expect(page.getByText('420', {exact: true})).toBeVisible()
})
