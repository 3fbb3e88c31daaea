import type {Page, Route} from '@playwright/test'
import {expect, holdRequest, NEW_MESSAGE_EVENT, test} from './app'

const tab = (page: Page, name: string) => page.getByRole('tab', {name})

test('the first start shows the choice of a language, the introduction and the sign-in', async ({
  openApp,
  page,
  sandbox,
}) => {
  await openApp()
  await page.getByRole('button', {name: '繼續 Continue'}).click()

  await expect(page.getByText('歡迎使用Vako專家版')).toBeInViewport()
  const continueButton = page.getByRole('button', {name: '繼續'})
  await continueButton.click()
  await expect(page.getByText('輕鬆擴展事業')).toBeInViewport({ratio: 1})
  await expect(page.getByText('歡迎使用Vako專家版')).not.toBeInViewport()
  // A second press within half a second is ignored.
  await page.waitForTimeout(500)
  await continueButton.click()
  await expect(continueButton).toBeHidden()
  await page.goBack()
  await expect(continueButton).toBeVisible()

  const asked = (await sandbox.requests()).map(({path}) => path)
  expect(asked).toEqual(
    expect.arrayContaining([
      '/api/ip2c',
      '/prismic/common/staticContent/zh-hk',
      '/api/countrylist',
      '/api/district',
      '/api/category/subverticals/version',
    ]),
  )
  expect(asked).not.toContain('/api/user/loginstatus/')
})

test('a stored session opens the tabs with their unread counts', async ({openApp, page, sandbox}) => {
  await openApp({as: 'pro@example.com', state: {core: {unread: {unreadChatMessages: 120, unreadInsiteMessages: 5}}}})
  await expect(tab(page, '服務需求')).toHaveAttribute('aria-selected', 'true')
  await expect(tab(page, '訊息')).toContainText('99+')
  await expect(tab(page, '通知中心')).toContainText('5')
  for (const name of ['我的項目', '賬戶']) await expect(tab(page, name)).toBeVisible()

  // The start sends no request twice.
  const asked = (await sandbox.requests()).map(({method, path}) => `${method} ${path}`)
  expect(asked.filter((one, at) => asked.indexOf(one) !== at)).toEqual([])
})

test('a notification opens its tab above the wizard for the first profile', async ({openApp, page}) => {
  await openApp({as: 'new@example.com'})
  await page.getByRole('button', {name: '開始'}).click()
  const wizard = page.getByRole('heading', {name: '選擇服務'})
  await expect(wizard).toBeVisible()
  await page.evaluate(() => window.phone.push('vakopro://notifications'))
  await expect(tab(page, '通知中心')).toHaveAttribute('aria-selected', 'true')
  await page.goBack()
  await expect(tab(page, '服務需求')).toHaveAttribute('aria-selected', 'true')
  await page.goBack()
  await expect(wizard).toBeVisible()
})

test('a live event updates the unread count on the tab', async ({openApp, page, sandbox}) => {
  await openApp({as: 'pro@example.com', state: {core: {unread: {unreadChatMessages: 3, unreadInsiteMessages: 0}}}})
  await expect(tab(page, '訊息')).toContainText('3')
  await sandbox.patch({core: {unread: {unreadChatMessages: 4}}})
  await sandbox.event(NEW_MESSAGE_EVENT)
  await expect(tab(page, '訊息')).toContainText('4')
})

test('a session that ends during use shows why, and the next start is signed out', async ({openApp, page, sandbox}) => {
  await openApp({as: 'pro@example.com'})
  await expect(page.getByRole('button', {name: '略過'}).first()).toBeVisible()
  await sandbox.fail({path: '/api/app/messagestatus', errorCode: '00000', errorMessage: '你已在另一部裝置登入。'})
  await sandbox.event(NEW_MESSAGE_EVENT)

  await page.getByRole('dialog').filter({hasText: '你已在另一部裝置登入。'}).getByRole('button', {name: '關閉'}).click()
  await expect(page.getByRole('button', {name: '略過'}).first()).toBeVisible()
  await page.reload()
  await expect(page.getByRole('button', {name: '繼續 Continue'})).toBeVisible()
})

test('signing out removes the session from the device even if the back end refuses', async ({
  openApp,
  page,
  sandbox,
}) => {
  await openApp({as: 'pro@example.com'})
  await tab(page, '賬戶').click()
  await sandbox.fail({path: '/api/user/logout/', errorMessage: '系統繁忙'})
  await page.getByRole('button', {name: '登出'}).click()

  await expect(page.getByText('系統繁忙')).toBeVisible()
  await page.getByRole('button', {name: '關閉'}).click()
  await expect(page.getByText('歡迎使用Vako專家版')).toBeInViewport()

  const [request] = await sandbox.requests({path: '/api/user/logout/'})
  expect(request?.headers['x-qv-token']).toBeTruthy()

  // Signed out, the app ignores live events.
  const countsBefore = await sandbox.requests({path: '/api/app/messagestatus'})
  await sandbox.event(NEW_MESSAGE_EVENT)
  await page.waitForTimeout(500)
  expect(await sandbox.requests({path: '/api/app/messagestatus'})).toHaveLength(countsBefore.length)

  await page.goto(`/?world=${sandbox.world}`)
  await expect(page.getByRole('button', {name: '繼續 Continue'})).toBeVisible()
})

test("pages of the company's site open in the app, signed in, and cannot open unsafe links", async ({
  openApp,
  page,
  sandbox,
  baseURL,
}) => {
  await openApp({as: 'pro@example.com', link: `${baseURL}/zh-hk/about?x=1`})
  const frame = page.frameLocator('iframe')
  await expect(frame.getByRole('heading')).toHaveText('關於我們')
  const address = await page.locator('iframe').getAttribute('src')
  expect(new URL(address ?? '').search).toMatch(/^\?mobileApp=true&nftoken=[^&]+&x=1$/)

  await frame.getByRole('link').click()
  await expect.poll(() => page.evaluate(() => window.phone.opened)).toEqual(['https://www.example.org/help'])
  await frame.locator('body').evaluate(() => {
    const {onExtLinkClick} = window as unknown as {onExtLinkClick: (address: string) => void}
    onExtLinkClick('javascript:alert(1)')
  })

  await frame.getByRole('button', {name: '了解更多'}).click()
  await page.getByRole('button', {name: '返回'}).click()
  await expect(frame.getByRole('button', {name: '了解更多'})).toBeVisible()
  await page.getByRole('button', {name: '關閉'}).click()
  await expect(tab(page, '服務需求')).toBeVisible()
  expect(await page.evaluate(() => window.phone.opened)).toHaveLength(1)
  expect(await sandbox.requests({path: '/api/user/loginstatus/'})).toHaveLength(1)
})

for (const lost of ['**/{api,prismic}/**', '**/loginstatus/**']) {
  test(`a start without a reply from ${lost} continues later, with the same language and link`, async ({
    openApp,
    page,
  }) => {
    await openApp({as: 'pro@example.com', locale: 'en'})
    await expect(tab(page, 'All Requests')).toBeVisible()
    // Not dropped by the sandbox: a browser silently repeats a request whose connection breaks.
    await page.route(lost, route => route.abort())
    await openApp({link: 'vakopro://notifications'})
    await page.getByRole('dialog').getByRole('button', {name: 'Close'}).click()
    await page.unroute(lost)
    await page.getByRole('button', {name: '繼續 Continue'}).click()
    await expect(tab(page, 'Notifications')).toHaveAttribute('aria-selected', 'true')
    expect(await page.evaluate(() => localStorage.getItem('locale'))).toBe('en')
  })
}

test('a start without a connection continues by itself once the connection is back', async ({
  openApp,
  page,
  context,
}) => {
  await page.route('**/loginstatus/**', route => route.abort(), {times: 1})
  await openApp({as: 'pro@example.com'})
  await expect(page.getByText('網絡錯誤，請檢查你的網絡狀態。')).toBeVisible()
  await page.getByRole('button', {name: '關閉'}).click()
  await context.setOffline(true)
  await context.setOffline(false)
  await expect(tab(page, '服務需求')).toBeVisible()
})

test('a notification clicked while the app is starting opens its screen', async ({openApp, page, sandbox}) => {
  await sandbox.fail({path: '/api/user/loginstatus/', delay: 1500})
  await openApp({as: 'pro@example.com'})
  await expect.poll(() => sandbox.requests({path: '/api/user/loginstatus/'})).toHaveLength(1)
  await page.evaluate(() => window.phone.push('vakopro://notifications'))
  await expect(tab(page, '通知中心')).toHaveAttribute('aria-selected', 'true')
})

test('a notification clicked before the home tabs have loaded opens its screen', async ({openApp, page}) => {
  const letThrough = await holdRequest(page, '**/home-*.js')
  const opened = openApp({as: 'pro@example.com'})
  await expect(page.getByLabel('載入中')).toBeVisible()
  await page.evaluate(() => window.phone.push('vakopro://notifications'))
  letThrough()
  await opened
  await expect(tab(page, '通知中心')).toHaveAttribute('aria-selected', 'true')
})

test('a notification tapped without a connection opens its screen and does not sign the pro out', async ({
  openApp,
  page,
}) => {
  await openApp({as: 'pro@example.com'})
  await expect(page.getByRole('button', {name: '略過'}).first()).toBeVisible()
  await page.route('**/loginstatus/**', route => route.abort(), {times: 1})
  await page.evaluate(() => {
    window.phone.state('background')
    window.phone.push('vakopro://notifications')
    window.phone.state('active')
  })
  await expect(tab(page, '通知中心')).toHaveAttribute('aria-selected', 'true')
  await page.reload()
  await expect(tab(page, '服務需求')).toBeVisible()
})

test('an unstable connection neither closes the quote form nor shows an error over it', async ({
  openApp,
  page,
  context,
}) => {
  await openApp({as: 'pro@example.com', link: 'vakopro://requests/R24050101'})
  const write = page.getByRole('button', {name: /發起報價/})
  await expect(write).toBeVisible()

  /** Goes offline and back online, which makes the app check its session. */
  const reconnect = async (handleCheck: (route: Route) => unknown) => {
    await page.route('**/loginstatus/**', handleCheck, {times: 1})
    const check = page.waitForRequest('**/loginstatus/**')
    await context.setOffline(true)
    await context.setOffline(false)
    return check
  }
  // During the check the pro still counts as signed in.
  const check = await reconnect(route => setTimeout(() => void route.continue(), 2000))
  await write.click()
  const message = page.getByRole('textbox', {name: '報價說明'})
  await message.fill('星期六早上可以到。')
  await check.response()

  const failedCheck = await reconnect(route => route.abort())
  await failedCheck.response()
  await message.press('End')
  await message.pressSequentially('多謝！')
  await expect(message).toHaveValue('星期六早上可以到。多謝！')
  await expect(page.getByRole('dialog')).toBeHidden()
})
