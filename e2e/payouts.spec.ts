import type {Locator, Page} from '@playwright/test'
import {expect, test} from './app'

const button = (page: Page, name: string | RegExp) => page.getByRole('button', {name, exact: true})
const dialog = (page: Page) => page.getByRole('dialog')
const field = (page: Page, name: string) => page.getByRole('textbox', {name})
/** Of quick presses on one button only the first counts; no person is back that soon. */
const pressAgain = (pressed: Locator, result: Locator) =>
  expect(async () => {
    await pressed.click({timeout: 1000})
    await expect(result).toBeVisible({timeout: 1000})
  }).toPass()

const noAccount = {payouts: {accounts: {BA1: null}}}

const hangSeng = {bankName: '恒生銀行', bankCode: '024', bankAccountNumber: '123456789', holdName: 'CHAN LOK YI', cardType: 'BA'}

async function fillAccount(page: Page) {
  await button(page, '銀行名稱').click()
  await page.getByRole('searchbox').fill('恒生')
  await button(page, '(024) - 恒生銀行').click()
  await field(page, '戶口號碼').fill(hangSeng.bankAccountNumber)
  await field(page, '銀行賬戶持有人名稱').fill(hangSeng.holdName)
}

test('a pro gives the account for transfers, and it shows at once', async ({openApp, page, sandbox}) => {
  await openApp({as: 'pro@example.com', link: 'vakopro://settings', state: noAccount})
  await button(page, '管理轉賬資料').click()
  await expect(page.getByText('抱歉！你還沒有提供轉賬資料！')).toBeVisible()
  await button(page, '新增帳戶').click()
  await fillAccount(page)
  await field(page, '戶口號碼').fill('12345678')
  await field(page, '銀行賬戶持有人名稱').fill('陳樂怡')
  await button(page, '確定').click()
  await expect(page.getByText('請輸入9-12位銀行户口數字')).toBeVisible()
  await expect(page.getByText('只能輸入英文')).toBeVisible()

  await field(page, '戶口號碼').fill(hangSeng.bankAccountNumber)
  await field(page, '銀行賬戶持有人名稱').fill(hangSeng.holdName)
  await pressAgain(button(page, '確定'), dialog(page).getByText('確定轉賬資料'))
  await dialog(page).getByRole('button', {name: '確定'}).click()
  await expect(dialog(page)).toContainText('成功新增轉賬資料')
  expect((await sandbox.requests({path: '/api/payout/card'})).map(({body}) => body)).toEqual([hangSeng])
  await dialog(page).getByRole('button', {name: '確定'}).click()
  await expect(page.getByText('(024) 恒生銀行')).toBeVisible()
  await expect(page.getByText('CHAN LOK YI')).toBeVisible()
})

test('an account whose answer got lost is not given twice', async ({openApp, page, sandbox}) => {
  const path = '/api/payout/card'
  await openApp({as: 'pro@example.com', link: 'vakopro://settings', state: noAccount})
  await button(page, '管理轉賬資料').click()
  await button(page, '新增帳戶').click()
  await fillAccount(page)
  await button(page, '確定').click()
  await page.route(`**${path}?*`, route => route.abort(), {times: 1})
  await dialog(page).getByRole('button', {name: '確定'}).click()
  await page.getByRole('dialog', {name: '錯誤'}).getByRole('button', {name: '關閉'}).click()
  // The account had arrived all the same.
  await sandbox.patch({payouts: {accounts: {BA9: {id: 'BA9', ownerId: '202405120317', ...hangSeng}}}})
  await pressAgain(dialog(page).getByRole('button', {name: '確定'}), dialog(page).getByText('成功新增轉賬資料'))
  expect(await sandbox.requests({path})).toEqual([])
})
