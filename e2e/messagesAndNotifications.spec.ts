import type {Page} from '@playwright/test'
import {button, dialog, expect, holdRequest, pressAgain, pullToRefresh, test} from './app'

const tab = (page: Page, name: string) => page.getByRole('tab', {name})
/** Checks the top row. Since the list recycles its rows, their order in the DOM says nothing. */
const expectLatest = (page: Page, text: string) =>
  expect
    .poll(() =>
      // Only conversations of today show a time.
      button(page, /\d\d:\d\d/).evaluateAll(rows => {
        const [top] = rows.sort((one, other) => one.getBoundingClientRect().top - other.getBoundingClientRect().top)
        return top?.textContent
      }),
    )
    .toContain(text)

test('a new message moves its conversation to the top, and opening one marks it as read', async ({
  openApp,
  page,
  sandbox,
}) => {
  const listQueries = async () => (await sandbox.requests({path: '/api/history/conversation'})).map(({query}) => query)
  await openApp({as: 'pro@example.com'})
  await expect(tab(page, '訊息')).toContainText('5')
  await tab(page, '訊息').click()
  await expect(page.getByRole('heading', {name: '訊息中心'})).toBeVisible()
  await expectLatest(page, '黃先生')

  await sandbox.call('/sandbox/chat', {conversationId: 'C7002', message: '五點見？'})
  await expectLatest(page, '五點見？')

  await button(page, /趙太.*3$/).click()
  await expect(page.getByPlaceholder('輸入你的訊息')).toBeVisible()
  const countsBefore = (await sandbox.requests({path: '/api/app/messagestatus'})).length
  await page.goBack()
  await expect(button(page, /趙太.*3$/)).toBeHidden()
  await expect(tab(page, '訊息')).toContainText('3')
  expect((await sandbox.requests({path: '/api/app/messagestatus'})).length).toBeGreaterThan(countsBefore)

  await page.mouse.move(200, 600)
  await expect(async () => {
    await page.mouse.wheel(0, 900)
    await expect(page.getByText('已顯示全部')).toBeInViewport({timeout: 300})
  }).toPass()
  expect((await listQueries()).at(-1)).toMatchObject({offset: '20', limit: '20', loginType: 'S', done: 'false'})
})

test('conversations can be filtered by profile and searched by name', async ({openApp, page, sandbox}) => {
  const listQueries = async () => (await sandbox.requests({path: '/api/history/conversation'})).map(({query}) => query)
  await openApp({as: 'pro@example.com', link: 'vakopro://conversation'})
  await button(page, '全部檔案').click()
  await dialog(page).getByRole('radio', {name: '晴空攝影'}).click()
  await dialog(page).getByRole('button', {name: '確定'}).click()
  await expectLatest(page, 'Andrew')
  expect((await listQueries()).at(-1)).toMatchObject({profileId: 'P2'})

  await button(page, '搜尋').click()
  await page.getByRole('searchbox').pressSequentially('鋼琴', {delay: 50})
  await expect(button(page, '莫太')).toBeVisible()
  await page.getByRole('searchbox').fill('沒有這人')
  await expect(page.getByText('沒有搜尋結果')).toBeVisible()
  // Not every keystroke sends a request.
  expect((await listQueries()).map(({keywords}) => keywords).filter(Boolean)).toEqual(['鋼琴', '沒有這人'])

  // Messages read from the search results no longer count as unread.
  await expect(tab(page, '訊息')).toContainText('5')
  await page.getByRole('searchbox').fill('趙太')
  await button(page, '趙太').click()
  await expect(page.getByText('還有，需要準備甚麼課本？')).toBeVisible()
  await button(page, '返回').click()
  await expect(tab(page, '訊息')).toContainText('2')
  // The phone's back button closes the search.
  await page.goBack()
  await expect(button(page, '晴空攝影')).toBeVisible()
  await expectLatest(page, 'Andrew')
})

test('a failed request does not make the list of conversations look empty', async ({openApp, page, sandbox}) => {
  await openApp({as: 'pro@example.com'})
  await sandbox.fail({path: '/api/history/conversation', errorMessage: '系統繁忙'})
  await tab(page, '訊息').click()
  await expect(page.getByText('系統繁忙')).toBeVisible()
  await button(page, '重試').click()
  await expectLatest(page, '黃先生')

  // A failed refresh keeps the list, and shows no error.
  const asked = async () => (await sandbox.requests({path: '/api/history/conversation'})).length
  const before = await asked()
  await sandbox.fail({path: '/api/history/conversation', status: 500})
  await pullToRefresh(page, 250, 400)
  await expect.poll(asked).toBe(before + 1)
  await expect(page.getByRole('progressbar')).toBeHidden()
  await expect(dialog(page)).toBeHidden()
  await expectLatest(page, '黃先生')
})

test('notifications can be read one by one or all at once, and filtered by kind', async ({openApp, page, sandbox}) => {
  const lists = async () =>
    (await sandbox.requests({path: '/api/v2/insite/messages'})).map(({query}) => `${query.type} ${query.offset}`)
  const unread = page.getByTestId('unread')
  await openApp({as: 'pro@example.com'})
  await expect(tab(page, '通知中心')).toContainText('5')
  await tab(page, '通知中心').click()
  for (const day of ['今天', '昨天']) await expect(page.getByRole('heading', {name: day})).toBeVisible()

  await expect(unread).toHaveCount(5)
  await button(page, /聖誕及新年假期客戶服務安排/).click()
  await expect(page.getByText('祝各位佳節快樂')).toBeVisible()
  expect(await sandbox.bodies('/api/event')).toEqual([{code: 'VN', data: {id: 64000}}])
  await button(page, '返回').click()
  await expect(unread).toHaveCount(4)
  await expect(tab(page, '通知中心')).toContainText('4')

  await button(page, '訂單').click()
  await expect(button(page, /聖誕及新年假期/)).toBeHidden()
  await expect(button(page, /施小姐購買了/)).toBeVisible()
  expect((await lists()).at(-1)).toBe('deal 0')
  await button(page, '訂單').click()
  await expect(button(page, /聖誕及新年假期/)).toBeVisible()
  expect((await lists()).at(-1)).toBe('all 0')

  // The change shows even if the list cannot be fetched again afterwards.
  await sandbox.fail({path: '/api/v2/insite/messages', status: 502})
  await button(page, '全部已讀').click()
  await expect(unread).toHaveCount(0)
  await expect(tab(page, '通知中心')).toHaveText('通知中心')

  await page.mouse.move(200, 600)
  await expect(async () => {
    await page.mouse.wheel(0, 700)
    expect((await lists()).at(-1)).toBe('all 20')
    await expect(page.getByText('只會保留過去60天的消息通知')).toBeInViewport({timeout: 300})
  }).toPass()
})

test('reaching the end of the notifications during a refresh still loads the next page', async ({
  openApp,
  page,
  sandbox,
}) => {
  await openApp({as: 'pro@example.com', link: 'vakopro://notifications'})
  await button(page, /聖誕及新年假期/).waitFor()
  await tab(page, '訊息').click()
  const letThrough = await holdRequest(page, '**/api/v2/insite/messages?*offset=0*')
  await tab(page, '通知中心').click()
  await page.mouse.move(200, 600)
  await expect(async () => {
    await page.mouse.wheel(0, 900)
    await expect(page.getByRole('progressbar').last()).toBeInViewport({timeout: 300})
  }).toPass()
  letThrough()
  await expect
    .poll(async () => (await sandbox.requests({path: '/api/v2/insite/messages'})).at(-1)?.query.offset)
    .toBe('10')
})

test('a notification opens its target, or says that it cannot', async ({openApp, page}) => {
  await openApp({as: 'pro@example.com', link: 'vakopro://notifications'})
  await button(page, /全月通行證/).click()
  await expect(page.locator('iframe')).toHaveAttribute('src', /\/zh-hk\/monthly-pass\?.*tnftoken=/)
  await button(page, '關閉').click()

  await button(page, /攝影器材店/).click()
  await expect.poll(() => page.evaluate(() => window.phone.opened)).toEqual(['https://www.example.org/lenses'])

  await button(page, /新年禮物/).click()
  await expect(dialog(page)).toContainText('無效路徑。')
  await dialog(page).getByRole('button', {name: '關閉'}).click()

  await button(page, /客戶看了你的報價/).click()
  await expect(page.getByRole('heading', {name: '服務資料'})).toBeVisible()
})

test('a notification that failed to load can be tried again', async ({openApp, page, sandbox}) => {
  await openApp({as: 'pro@example.com', link: 'vakopro://notifications'})
  await sandbox.fail({path: '/api/insite/message/64000', errorMessage: '系統繁忙'})
  await button(page, /聖誕及新年假期客戶服務安排/).click()
  await dialog(page).getByRole('button', {name: '關閉'}).click()
  await pressAgain(button(page, '重試'), page.getByText('祝各位佳節快樂'))
})
