import type {Page} from '@playwright/test'
import {button, dialog, expect, field, holdRequest, signInByPassword, test} from './app'
import type {Sandbox} from './app'

const expire = (sandbox: Sandbox, user = 'pro') => sandbox.patch({accounts: {users: {[user]: {sessionEnded: true}}}})
const expiredDialog = (page: Page) => dialog(page).filter({hasText: '登入已過期'})

/** The app then sends a request, which finds the session expired. */
const returnToApp = (page: Page) =>
  page.evaluate(() => {
    window.phone.state('background')
    window.phone.state('active')
  })

/** Presses "sign in" in the dialog, after which no other dialog may cover the sign-in. */
async function signInAgain(page: Page) {
  await button(expiredDialog(page), '登入').click()
  await signInByPassword(page, '91234567')
}

for (const [screen, link, content] of [
  ['lead', 'vakopro://requests/R24050101', /發起報價/],
  ['notification', 'vakopro://notifications/63998', '小學補習，逢星期二、四'],
  ['conversation', 'vakopro://chat/C7001', '還有，需要準備甚麼課本？'],
] as const) {
  test(`a ${screen} that was opened after the session had expired loads after the sign-in`, async ({
    openApp,
    page,
    sandbox,
  }) => {
    await openApp({as: 'pro@example.com'})
    await expect(page.getByRole('tab').first()).toBeVisible()
    await expire(sandbox)
    await page.evaluate(address => window.phone.push(address), link)
    await signInAgain(page)
    await expect(page.getByText(content).last()).toBeVisible()
    await expect(dialog(page)).toHaveCount(0)
  })
}

test('a conversation that stays open under the sign-in is connected again afterwards', async ({
  openApp,
  page,
  sandbox,
}) => {
  await openApp({as: 'pro@example.com', link: 'vakopro://chat/C7001'})
  await expect(page.getByText('還有，需要準備甚麼課本？')).toBeVisible()
  await page.evaluate(() => window.phone.state('background'))
  await expire(sandbox)
  await page.evaluate(() => window.phone.state('active'))
  await signInAgain(page)
  await field(page, '輸入你的訊息').fill('好的')
  await button(page, '傳送').click()
  await expect(page.getByRole('img', {name: '已傳送'})).toBeVisible()
})

test('a new price that finds the session expired is still there after the sign-in', async ({
  openApp,
  page,
  sandbox,
}) => {
  await openApp({as: 'pro@example.com', link: 'vakopro://chat/C7001'})
  await button(page, '更新報價').click()
  await field(page, '報價').fill('1200')
  await expire(sandbox)
  await button(page, '確定').click()
  await signInAgain(page)
  await expect(field(page, '報價')).toHaveValue('1200')
  await button(page, '確定').click()
  await expect(page.getByText('$1,200')).toBeVisible()
})

test('a pro whose session expires while replacing a temporary password can sign in again', async ({
  openApp,
  page,
  sandbox,
}) => {
  await openApp({as: 'reset@example.com'})
  await field(page, '密碼').fill('newpass1')
  await field(page, '再次輸入密碼').fill('newpass1')
  await expire(sandbox, 'reset')
  await button(page, '提交').click()
  await button(expiredDialog(page), '關閉').click()
  await expect(page.getByText('歡迎使用')).toBeVisible()
})

test('the account form keeps its values while the session has expired', async ({openApp, page, sandbox}) => {
  await openApp({as: 'pro@example.com'})
  await expect(page.getByRole('tab').first()).toBeVisible()
  await page.evaluate(() => window.phone.screen('ProfileSettings'))
  await field(page, '暱稱').fill('Lok')
  await expire(sandbox)
  await button(page, '儲存').click()
  await signInAgain(page)
  await expect(field(page, '手提電話')).toHaveValue('91234567')
  await expect(field(page, '暱稱')).toHaveValue('Lok')
})

test('a receipt without a session leads to the sign-in, and does not cover it', async ({openApp, page, sandbox}) => {
  await openApp({as: 'pro@example.com'})
  await expect(page.getByRole('tab').first()).toBeVisible()
  await expire(sandbox)
  await returnToApp(page)
  await button(expiredDialog(page), '關閉').click()
  await expect(dialog(page)).toHaveCount(0)
  const openReceipt = (billId: string) =>
    page.evaluate(link => window.phone.link(link), `vakopro://receipt-dashboard/${billId}/payme`)
  await openReceipt('B1')
  await expect(button(expiredDialog(page), '登入')).toBeVisible()

  const letThrough = await holdRequest(page, '**/payment/status*')
  await openReceipt('B2')
  await button(expiredDialog(page), '登入').click()
  const refusal = page.waitForResponse('**/payment/status*')
  letThrough()
  await refusal
  await signInByPassword(page, '91234567')
  await expect(page.getByText('B2')).toBeVisible()
})

/** Starts to delete the account, up to the dialog that asks for a confirmation. */
async function chooseDeletion(page: Page) {
  await page.evaluate(() => window.phone.screen('DeleteAccountReason'))
  await page.getByRole('radio').first().click()
  await button(page, '下一步').click()
}

/** Holds the request that deletes the account, while another one reports that the session has expired. */
async function expireDuringDeletion(page: Page, sandbox: Sandbox) {
  await expect(page.getByRole('tab').first()).toBeVisible()
  await chooseDeletion(page)
  await expire(sandbox)
  const letThrough = await holdRequest(page, '**/delete*')
  await button(dialog(page), '確認').click()
  await returnToApp(page)
  return letThrough
}

test('an account whose deletion finds the session expired does not count as deleted', async ({
  openApp,
  page,
  sandbox,
}) => {
  await openApp({as: 'pro@example.com'})
  const letThrough = await expireDuringDeletion(page, sandbox)
  await expect(expiredDialog(page)).toBeVisible()
  const refusal = page.waitForResponse('**/delete*')
  letThrough()
  await refusal
  await button(expiredDialog(page), '關閉').click()
  await expect(dialog(page)).toHaveCount(0)

  // On a screen that was opened without a session, another attempt leads to the sign-in as well.
  await page.goBack()
  await chooseDeletion(page)
  await button(dialog(page), '確認').click()
  await signInAgain(page)
  await expect(button(page, '下一步')).toBeVisible()
  await expect(dialog(page)).toHaveCount(0)
})

test('a request that is still in flight does not cover the sign-in', async ({openApp, page, sandbox}) => {
  await openApp({as: 'pro@example.com'})
  const letThrough = await expireDuringDeletion(page, sandbox)
  await button(expiredDialog(page), '登入').click()
  await expect(page.getByRole('progressbar')).toBeHidden()
  await signInByPassword(page, '91234567')
  await expect(button(page, '下一步')).toBeVisible()
  letThrough()
})
