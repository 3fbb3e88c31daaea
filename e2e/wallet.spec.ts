import type {Page} from '@playwright/test'
import {expect, test} from './app'
import type {Sandbox} from './app'

const button = (page: Page, name: string | RegExp) => page.getByRole('button', {name})
const dialog = (page: Page) => page.getByRole('dialog')
const promoCode = (page: Page) => page.getByRole('textbox', {name: '請輸入優惠代碼'})
const pack = (page: Page, name: RegExp) => button(page, name)

const bills = async (sandbox: Sandbox) => (await sandbox.requests({path: '/api/bill', method: 'POST'})).map(({body}) => body)

async function applyCode(page: Page, code: string) {
  await promoCode(page).fill(code)
  await page.getByRole('button', {name: '使用', exact: true}).click()
}

test('a package becomes a bill, at the price that shows', async ({openApp, page, sandbox}) => {
  await openApp({as: 'pro@example.com', link: 'vakopro://buyCredit'})
  await expect(pack(page, /100金幣.*HK\$400/)).toBeVisible()
  // Of two quick presses the last one is meant.
  await pack(page, /100金幣/).click()
  await pack(page, /300金幣/).click()
  await expect.poll(() => bills(sandbox)).toEqual([{itemId: 'I300', coupon: ''}])
  await expect(pack(page, /300金幣/)).toBeHidden()
  expect((await sandbox.requests({path: '/api/items'})).map(({query}) => query.coupon)).toEqual([''])
})

test('a promo code lowers the prices until another one is refused', async ({openApp, page, sandbox}) => {
  await openApp({as: 'pro@example.com', link: 'vakopro://buyCredit'})
  await applyCode(page, 'VAKO10')
  await expect(page.getByText('優惠代碼輸入成功！')).toBeVisible()
  await expect(pack(page, /100金幣.*HK\$360/)).toBeVisible()
  await pack(page, /100金幣/).click()
  await expect.poll(() => bills(sandbox)).toEqual([{itemId: 'I100', coupon: 'VAKO10'}])
  await page.goBack()

  await applyCode(page, 'OLD')
  await expect(page.getByText('優惠代碼錯誤或已失效，請重新輸入')).toBeVisible()
  await expect(dialog(page)).toBeHidden()
  await expect(page.getByText('優惠代碼輸入成功！')).toBeHidden()
  await expect(promoCode(page)).toHaveValue('OLD')
  await expect(pack(page, /100金幣.*HK\$400/)).toBeVisible()
  await pack(page, /100金幣/).click()
  await expect.poll(async () => (await bills(sandbox)).at(-1)).toEqual({itemId: 'I100', coupon: ''})
})

test('packages that did not come can be asked for again, and a code given meanwhile is not lost', async ({openApp, page, sandbox}) => {
  await sandbox.fail({path: '/api/items', errorMessage: '系統繁忙'})
  await openApp({as: 'pro@example.com', link: 'vakopro://buyCredit'})
  await expect(dialog(page)).toContainText('系統繁忙')
  await dialog(page).getByRole('button', {name: '關閉'}).click()
  await button(page, '重試').click()
  await expect(pack(page, /100金幣.*HK\$400/)).toBeVisible()

  await sandbox.fail({path: '/api/items', delay: 1500})
  await page.mouse.move(200, 200)
  await page.mouse.down()
  await page.mouse.move(200, 330, {steps: 5})
  await page.mouse.up()
  await applyCode(page, 'VAKO10')
  await expect(pack(page, /100金幣.*HK\$360/)).toBeVisible()
})
