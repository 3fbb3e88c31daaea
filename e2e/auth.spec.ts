import type {Page} from '@playwright/test'
import {
  button,
  dialog,
  expect,
  field,
  holdRequest,
  LAG_MS,
  loseReply,
  NEW_MESSAGE_EVENT,
  signInByPassword,
  test,
} from './app'

const home = (page: Page) => page.getByRole('tab', {name: '服務需求'})
const introduction = (page: Page) => page.getByText('歡迎使用Vako專家版')

/** Waits until a second press on the same button counts. */
const pauseBetweenPresses = (page: Page) => page.waitForTimeout(500)

/** Goes from the first start to the sign-in options. */
async function openLanding(page: Page) {
  await button(page, '繼續 Continue').click()
  await button(page, '繼續').click()
  await pauseBetweenPresses(page)
  await button(page, '繼續').click()
}

async function typeCode(page: Page, code: string) {
  await expect(page.getByRole('textbox', {name: '電話驗證碼 1'})).toBeFocused()
  await page.keyboard.type(code)
}

test('a wrong SMS code can be typed again, and leaving the screen does not reset the countdown', async ({
  openApp,
  page,
  sandbox,
  context,
}) => {
  const number = {countryCode: '+852', phone: '91234567'}
  await openApp({state: {core: {unread: {unreadChatMessages: 7, unreadInsiteMessages: 0}}}})
  await openLanding(page)
  await button(page, '電話').click()
  await field(page, '電話號碼').fill(number.phone)
  await button(page, '發送SMS驗證碼').click()
  await expect(page.getByText('輸入剛剛傳送至\n+852 91234567的驗證碼')).toBeVisible()
  await expect(page.getByRole('button', {name: /重發驗證碼 \(5\ds\)/})).toBeDisabled()

  await button(page, '返回').click()
  await pauseBetweenPresses(page)
  await button(page, '發送SMS驗證碼').click()
  await expect(page.getByRole('button', {name: /重發驗證碼 \(5[0-8]s\)/})).toBeDisabled()
  expect(await sandbox.bodies('/api/user/checkphone')).toEqual([number, number])
  expect(await sandbox.bodies('/api/phone/sendloginsms')).toEqual([number, number])

  // An unstable connection, which makes the app repeat its start-up, must not close the screen.
  const restart = page.waitForResponse('**/subverticals/version**')
  await context.setOffline(true)
  await context.setOffline(false)
  await restart
  await typeCode(page, '9999')
  await expect(page.getByText('驗證碼不正確，請重新輸入。')).toBeVisible()
  await typeCode(page, '1234')
  await expect(page.getByRole('tab', {name: '訊息'})).toContainText('7')
  await sandbox.patch({core: {unread: {unreadChatMessages: 8}}})
  await sandbox.event(NEW_MESSAGE_EVENT)
  await expect(page.getByRole('tab', {name: '訊息'})).toContainText('8')
  expect((await sandbox.bodies('/api/user/login/')).at(-1)).toEqual({loginId: '+85291234567', vcode: '1234'})
})

test('a new phone number is registered with an unused e-mail address and a password', async ({
  openApp,
  page,
  sandbox,
}) => {
  await openApp()
  await openLanding(page)
  await button(page, '電話').click()
  await field(page, '電話號碼').fill('61112222')
  await button(page, '發送SMS驗證碼').click()
  await typeCode(page, '1234')

  await field(page, '電郵').fill('pro@example.com')
  await field(page, '電郵').blur()
  await expect(page.getByText('電郵已註冊')).toBeVisible()
  await expect(button(page, '繼續')).toBeDisabled()
  await page.route('**/api/user/checkemail*', route => route.abort(), {times: 1})
  await field(page, '電郵').fill('free@example.com')
  await field(page, '電郵').blur()
  await expect(page.getByText('網絡錯誤，請檢查你的網絡狀態。')).toBeVisible()
  await field(page, '電郵').click()
  await button(page, '繼續').click()

  await field(page, '密碼').fill('12345')
  await field(page, '再次確認密碼').fill('123456')
  await expect(page.getByRole('alert')).toHaveText('密碼長度最少6個字元')
  await field(page, '密碼').fill('1234567')
  await field(page, '密碼').blur()
  await expect(page.getByRole('alert')).toHaveText('密碼不一致')
  await field(page, '密碼').fill('123456')
  await button(page, '確認').click()

  await expect(dialog(page)).toContainText('你已成功開設帳戶！')
  expect(await sandbox.bodies('/api/user/register')).toEqual([
    {countryCode: '+852', phone: '61112222', vcode: '1234', email: 'free@example.com', password: '123456'},
  ])
  // The back end registers everybody as a customer first.
  expect(await sandbox.bodies('/api/supplier/register')).toEqual([{updateToSupplier: true}])
  await dialog(page).getByRole('button', {name: '關閉'}).click()
  await expect(dialog(page)).toBeHidden()
  await expect(page.getByText('建立密碼')).toBeHidden()
})

test('an account without an e-mail address has to be completed before it can be used', async ({
  openApp,
  page,
  sandbox,
}) => {
  await openApp()
  await openLanding(page)
  await signInByPassword(page, '93456789')
  await button(page, '關閉').click()
  await expect(dialog(page)).toContainText('放棄補充資料')
  await dialog(page).getByRole('button', {name: '確定'}).click()
  await expect(introduction(page)).toBeInViewport()

  await button(page, '繼續').click()
  await pauseBetweenPresses(page)
  await button(page, '繼續').click()
  await signInByPassword(page, '93456789')
  await field(page, '電郵').fill('mine@example.com')
  await page.route('**/api/user/basicinfo*', route => route.abort(), {times: 1})
  await button(page, '繼續').click()
  await expect(page.getByText('網絡錯誤，請檢查你的網絡狀態。')).toBeVisible()
  await pauseBetweenPresses(page)
  await button(page, '繼續').click()
  await expect(home(page)).toBeVisible()
  expect(await sandbox.bodies('/api/user/basicinfo')).toEqual([{email: 'mine@example.com', fields: ['email']}])
  await expect.poll(() => sandbox.bodies('/api/user/loginstatus/')).toHaveLength(2)
})

test('an unverified phone is confirmed by SMS first, then the temporary password is replaced', async ({
  openApp,
  page,
  sandbox,
}) => {
  const state = {accounts: {users: {unverified: {mustResetPassword: true, tempPassword: true}}}}
  await openApp({as: 'unverified@example.com', link: 'vakopro://conversation', state})
  await field(page, '電話號碼').fill('94567890')
  await page.evaluate(() => window.phone.push('vakopro://notifications'))
  await page.goBack()
  await expect(dialog(page)).toContainText('放棄補充資料')
  await dialog(page).getByRole('button', {name: '取消'}).click()
  await button(page, '繼續').click()
  await loseReply(page, '**/api/user/basicinfo*')
  await sandbox.fail({path: '/api/user/loginstatus/', delay: LAG_MS})
  await typeCode(page, '1234')
  await expect(page.getByText('重設密碼')).toBeVisible()
  expect(await sandbox.bodies('/api/user/basicinfo')).toEqual([
    {countryCode: '+852', phone: '94567890', vcode: '1234', fields: ['phone']},
  ])
})

test('a temporary password has to be replaced, whatever else the pro tries to open', async ({
  openApp,
  page,
  sandbox,
}) => {
  await openApp()
  await openLanding(page)
  await button(page, '電郵').click()
  await field(page, '電郵').fill('pro@example.com')
  await button(page, '下一步').click()
  await field(page, '輸入密碼').fill('of-another-account')
  await button(page, '返回').click()
  await field(page, '電郵').fill('reset@example.com')
  await pauseBetweenPresses(page)
  await button(page, '下一步').click()
  await expect(field(page, '輸入密碼')).toHaveValue('')
  await button(page, '忘記密碼').click()
  await page.getByPlaceholder('電郵').last().fill('reset@example.com')
  await button(page, '發送電郵').click()
  await expect(dialog(page)).toContainText('你的密碼已重設')
  await dialog(page).getByRole('button', {name: '登入'}).click()

  await field(page, '輸入密碼').fill('vako1234')
  await page.keyboard.press('Enter')
  await expect(page.getByText('重設密碼')).toBeVisible()
  await page.goBack()
  await page.keyboard.press('Escape')
  await page.evaluate(() => window.phone.push('vakopro://conversation'))
  await field(page, '密碼').fill('better1')
  await field(page, '再次輸入密碼').fill('better1')
  await button(page, '提交').click()
  await expect(dialog(page)).toContainText('密碼已設定成功')
  expect(await sandbox.bodies('/api/user/resetpassword')).toEqual([{newPassword: 'better1'}])
  await dialog(page).getByRole('button', {name: '重新登入'}).click()

  await page
    .getByRole('button', {name: /搬屋服務/})
    .first()
    .click()
  await expect(home(page)).toBeHidden()
  await page.goBack()
  await expect(home(page)).toBeVisible()
})

test('a new social identity is linked to the account with the given phone and e-mail', async ({
  openApp,
  page,
  sandbox,
}) => {
  await openApp({os: 'ios'})
  await openLanding(page)
  await button(page, '使用 APPLE 登入').click()
  await button(page, 'Cancel').click()
  await expect(dialog(page)).toBeHidden()
  await button(page, '使用 LINE 登入').click()
  await button(page, 'New account').click()

  await field(page, '電話號碼').fill('92345678')
  await field(page, '電郵').fill('pro@example.com')
  await button(page, '繼續').click()
  await expect(dialog(page)).toContainText('兩者都屬於獨立的用戶持有')
  await dialog(page).getByRole('button', {name: '關閉'}).click()
  await field(page, '電郵').fill('new@example.com')
  await pauseBetweenPresses(page)
  await button(page, '繼續').click()
  await expect(dialog(page)).toContainText('請問是否要與第三方帳戶互相綁定?')
  await dialog(page).getByRole('button', {name: '確定'}).click()
  await typeCode(page, '1234')

  await expect(dialog(page)).toContainText('成功開設帳戶')
  expect(await sandbox.bodies('/api/phone/sendvalidsms')).toMatchObject([{purpose: 'bindUser'}])
  expect(await sandbox.bodies('/api/user/lineLogin/v2')).toEqual([
    {email: 'new@example.com', countryCode: '+852', phone: '92345678', vcode: '1234', accessToken: 'line-new'},
  ])
  expect((await sandbox.state()).accounts.users.new.providers.line).toBe('line-new')
})

test('a registration whose reply is lost continues by signing in', async ({openApp, page, sandbox}) => {
  await openApp()
  await openLanding(page)
  await button(page, '電郵').click()
  await field(page, '電郵').fill('someone@example.com ')
  await button(page, '下一步').click()
  await field(page, '電話號碼').fill('61113333')
  await field(page, '密碼').fill('secret1')
  await field(page, '再次確認密碼').fill('secret1')
  await page.route('**/api/user/register*', async route => {
    await route.fetch()
    await route.fulfill({status: 504, body: '<html>Gateway Time-out</html>'})
  })
  await button(page, '繼續').click()
  await typeCode(page, '1234')
  await expect(dialog(page)).toContainText('你已成功開設帳戶！')
  expect(await sandbox.bodies('/api/user/login/')).toEqual([{email: 'someone@example.com', password: 'secret1'}])
})

test('registration by e-mail checks each value once, and can be cancelled', async ({openApp, page, sandbox}) => {
  await openApp()
  await openLanding(page)
  await button(page, '電郵').click()
  await field(page, '電郵').fill('someone@example.com')
  await button(page, '下一步').click()

  await field(page, '電話號碼').fill('91234567')
  await field(page, '密碼').pressSequentially('secret1')
  await expect(page.getByText('電話號碼已被註冊')).toBeVisible()
  await field(page, '電話號碼').fill('61113333')
  await field(page, '再次確認密碼').pressSequentially('secret1')
  await expect(button(page, '繼續')).toBeEnabled()
  expect((await sandbox.bodies('/api/user/checkphone')).length).toBe(2)

  // What was typed stays in memory: it is in no address, storage or tracking event.
  await button(page, '繼續').click()
  await expect(page.getByText('+852 61113333')).toBeVisible()
  const traces = await page.evaluate(() =>
    JSON.stringify([location.href, history.state, {...localStorage}, {...sessionStorage}, window.phone.tracked]),
  )
  expect(traces).not.toMatch(/secret1|61113333/)
  await button(page, '返回').click()

  await button(page, '關閉').click()
  await dialog(page).getByRole('button', {name: '確定'}).click()
  await expect(page.getByText('輕鬆擴展事業')).toBeInViewport()
})

test('a pro who has to sign in again before quoting returns to the lead', async ({openApp, page, sandbox}) => {
  await openApp({as: 'pro@example.com'})
  await page
    .getByRole('button', {name: /搬屋服務/})
    .first()
    .click()
  const quote = page.getByRole('button', {name: /發起報價/})
  await expect(quote).toBeVisible()
  await sandbox.patch({accounts: {users: {pro: {sessionEnded: true}}}})
  await page.evaluate(() => {
    window.phone.state('background')
    window.phone.state('active')
  })
  await expect(dialog(page)).toContainText('登入已過期')
  await dialog(page).getByRole('button', {name: '關閉'}).click()

  await quote.click()
  await signInByPassword(page, '9123 4567')
  await expect(quote).toBeVisible()
  await page.goBack()
  await expect(home(page)).toBeVisible()
})

test('a screen that finds the session expired offers to sign in, then shows its content', async ({
  openApp,
  page,
  sandbox,
}) => {
  await openApp({as: 'pro@example.com'})
  await expect(home(page)).toBeVisible()
  for (const [tab, address, found] of [
    ['通知中心', '**/api/v2/insite/messages?*', '客戶看了你的報價'],
    ['我的項目', '**/api/job?*', '小學補習'],
  ] as const) {
    // The tab's request is held until the session has expired. Otherwise another one might find out before the press.
    const letThrough = await holdRequest(page, address)
    await page.getByRole('tab', {name: tab}).click()
    await sandbox.patch({accounts: {users: {pro: {sessionEnded: true}}}})
    letThrough()
    await button(dialog(page).filter({hasText: '登入已過期'}), '登入').click()
    await signInByPassword(page, '91234567')
    await expect(page.getByText(found).first()).toBeVisible()
  }
})

test('a press on a button counts even if leaving the field makes an error appear', async ({openApp, page}) => {
  await openApp()
  await openLanding(page)
  await button(page, '電話').click()
  await button(page, '使用密碼登入').click()
  await field(page, '電話號碼').fill('123')
  // Near the top edge: if the error showed during the press, it would push the button away from under the pointer.
  await button(page, '忘記密碼').click({position: {x: 10, y: 2}})
  await expect(page.getByRole('button', {name: '發送電郵'})).toBeVisible()
})

test('after reconnecting, only an expired session asks to sign in, and the quote is kept', async ({
  openApp,
  page,
  sandbox,
  context,
}) => {
  await openApp({as: 'pro@example.com', link: 'vakopro://requests/R24050101'})
  await page.getByRole('button', {name: /發起報價/}).click()
  const message = field(page, '報價說明')
  await message.fill('星期六早上可以到。')
  const reconnect = async () => {
    await context.setOffline(true)
    await context.setOffline(false)
  }
  const checks = async () => (await sandbox.requests({path: '/api/user/loginstatus/'})).length
  const before = await checks()
  await sandbox.fail({path: '/api/user/loginstatus/', errorCode: '00500', errorMessage: '系統繁忙'})
  await reconnect()
  await expect.poll(checks).toBeGreaterThan(before)
  await expect(dialog(page)).toBeHidden()

  await sandbox.patch({accounts: {users: {pro: {sessionEnded: true}}}})
  await reconnect()
  await button(dialog(page).filter({hasText: '登入已過期'}), '登入').click()
  await signInByPassword(page, '91234567')
  await expect(message).toBeInViewport()
  await expect(message).toHaveValue('星期六早上可以到。')
})

test('a link that arrives during a sign-in does not interrupt it', async ({openApp, page, sandbox}) => {
  await openApp()
  await openLanding(page)
  await sandbox.fail({path: '/api/user/login/', delay: 1500})
  await signInByPassword(page, '91234567')
  await page.evaluate(() => window.phone.link('vakopro://conversation'))
  await expect(home(page)).toBeVisible()
})
