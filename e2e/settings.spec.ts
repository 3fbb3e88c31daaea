import type {Page} from '@playwright/test'
import {button, expect, NEW_MESSAGE_EVENT, test} from './app'

const tabs = (page: Page) => page.getByRole('tab')
const toggle = (page: Page, name: string) => page.getByRole('switch', {name})

test('a new language applies at once, everywhere, and after a restart', async ({openApp, page, sandbox}) => {
  const asked = async (path: string) => (await sandbox.requests({path})).at(-1)?.query.localeId
  const expectEnglish = async () => {
    await expect(tabs(page)).toHaveText([/^All Requests/, /^Jobs/, /^message/, /^Notifications/, /^Profile/])
    await expect(page.getByRole('button', {name: 'Skip'}).first()).toBeVisible()
    for (const path of ['/api/quoteinvitationlist', '/api/district', '/api/category/subverticals/version']) {
      await expect.poll(() => asked(path)).toBe('en')
    }
  }
  await openApp({as: 'pro@example.com'})
  await expect(tabs(page)).toHaveText([/^服務需求/, /^我的項目/, /^訊息/, /^通知中心/, /^賬戶/])
  await tabs(page).last().click()
  await button(page, '更改語言').click()
  await page.getByRole('button', {name: '中文 Chinese'}).click()
  await page.getByRole('radio', {name: 'English'}).click()
  await button(page, '確認').click()
  await expectEnglish()

  await page.reload()
  await expectEnglish()
  await tabs(page).last().click()
  for (const row of ['Manage Profiles', 'Notification', 'Logout']) await expect(button(page, row)).toBeVisible()
  await expect(button(page, /^Identity Verification/)).toBeVisible()

  await button(page, 'Language').click()
  await button(page, '香港 Hong Kong').click()
  await page.getByRole('radio', {name: '臺灣 Taiwan'}).click()
  await expect(button(page, '中文 Chinese')).toBeDisabled()
})

test('notification switches are saved in order, each together with all the others', async ({
  openApp,
  page,
  sandbox,
}) => {
  const path = '/api/supplier/notificationconfig'
  const saves = () => sandbox.bodies(path, 'POST')
  const config = {
    creditRefundEmail: true,
    newReqEmail: true,
    quoteStatusUpdateEmail: false,
    quoteViewedEmail: false,
    other: 7,
  }
  await openApp({as: 'pro@example.com', state: {notifications: {config}}})
  await tabs(page).last().click()

  await sandbox.fail({path, errorMessage: '系統繁忙'})
  await button(page, '通知').click()
  await page.getByRole('dialog').getByRole('button', {name: '關閉'}).click()
  // The stored choice is not known yet, and must not be overwritten.
  await expect(toggle(page, '新的服務要求')).toBeDisabled()
  await button(page, '重試').click()
  await expect(toggle(page, '新的服務要求')).toBeChecked()

  await sandbox.fail({path, method: 'POST', delay: 1000})
  await toggle(page, '新的服務要求').click()
  await toggle(page, '報價被查看').click()
  await expect(toggle(page, '新的服務要求')).not.toBeChecked()
  await expect(toggle(page, '報價被查看')).toBeChecked()
  await expect.poll(saves).toEqual([
    {...config, newReqEmail: false},
    {...config, newReqEmail: false, quoteViewedEmail: true},
  ])

  await button(page, '返回').click()
  await button(page, '通知').click()
  await expect(toggle(page, '新的服務要求')).not.toBeChecked()
})

test('the account tab opens external pages, and reports a press on "Rate us"', async ({
  openApp,
  page,
  sandbox,
  baseURL,
}) => {
  await openApp({as: 'pro@example.com', locale: 'en', link: 'vakopro://settings'})
  await button(page, 'Terms and Conditions').click()
  await button(page, 'Rate us on App Store').click()
  await expect.poll(() => page.evaluate(() => window.phone.opened)).toEqual([`${baseURL}/en/terms`, baseURL])
  expect(await sandbox.bodies('/api/event')).toContainEqual({code: 'AR', data: {}})
})

test('the account tab offers to sign in once the session has ended', async ({openApp, page, sandbox}) => {
  await openApp({as: 'pro@example.com', link: 'vakopro://settings'})
  await expect(button(page, '登出')).toBeVisible()
  await sandbox.fail({path: '/api/app/messagestatus', errorCode: '00000', errorMessage: '你已在另一部裝置登入。'})
  await sandbox.event(NEW_MESSAGE_EVENT)
  await page.getByRole('dialog').getByRole('button', {name: '關閉'}).click()
  await expect(button(page, '登出')).toBeHidden()
  await expect(button(page, '通知')).toBeHidden()
  await button(page, '註冊').click()
  await expect(page.getByRole('heading', {name: '登入或開設帳戶'})).toBeVisible()
})

test("the help centre opens in the app's language, and the saved data can be reset", async ({openApp, page}) => {
  await openApp({as: 'pro@example.com', locale: 'en', link: 'vakopro://settings'})
  await button(page, 'Help & Education Center').click()
  await expect(page.frameLocator('iframe').getByRole('heading', {name: 'Help & Education Center'})).toBeVisible()
  await button(page, 'Back').click()
  await button(page, 'Developer Option').click()
  await button(page, 'Reset App Saved Data').click()
  await page.goto('/')
  await expect(button(page, '中文 Chinese')).toBeVisible()
})

test('the review summary shows how many reviews a profile has', async ({openApp, page, sandbox}) => {
  const path = '/api/review/'
  await openApp({as: 'pro@example.com'})
  await expect(tabs(page).first()).toBeVisible()
  await page.evaluate(() => window.phone.screen('ReviewSummary', {profileId: 'P1', name: 'Lok Yi'}))
  await expect(page.getByText('25 個評價')).toBeVisible()
  await expect(page.getByRole('heading', {name: 'Lok Yi'})).toBeVisible()
  expect((await sandbox.requests({path})).map(({query}) => query)).toMatchObject([
    {profileId: 'P1', offset: '0', limit: '10'},
  ])
})
