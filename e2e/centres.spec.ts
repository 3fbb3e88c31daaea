import type {Page} from '@playwright/test'
import {button, dialog, expect, holdRequest, pressAgain, test} from './app'

const tab = (page: Page, name: string) => page.getByRole('tab', {name})
const today = /\d\d:\d\d/

/** What the top row says. The list reuses its rows, so that their order in the page means nothing. */
const expectLatest = (page: Page, text: string) =>
  expect
    .poll(() =>
      button(page, today).evaluateAll(rows => {
        const [top] = rows.sort((one, other) => one.getBoundingClientRect().top - other.getBoundingClientRect().top)
        return top?.textContent
      }),
    )
    .toContain(text)

test('conversations come up as customers write, and go on where they were left', async ({openApp, page, sandbox}) => {
  const questions = async () => (await sandbox.requests({path: '/api/history/conversation'})).map(({query}) => query)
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
  expect((await questions()).at(-1)).toMatchObject({offset: '20', limit: '20', loginType: 'S', done: 'false'})
})

test('the pro narrows the conversations to a profile, or looks for a name', async ({openApp, page, sandbox}) => {
  const questions = async () => (await sandbox.requests({path: '/api/history/conversation'})).map(({query}) => query)
  await openApp({as: 'pro@example.com', link: 'vakopro://conversation'})
  await button(page, '全部檔案').click()
  await dialog(page).getByRole('radio', {name: '晴空攝影'}).click()
  await dialog(page).getByRole('button', {name: '確定'}).click()
  await expectLatest(page, 'Andrew')
  expect((await questions()).at(-1)).toMatchObject({profileId: 'P2'})

  await button(page, '搜尋').click()
  await page.getByRole('searchbox').pressSequentially('鋼琴', {delay: 50})
  await expect(button(page, '莫太')).toBeVisible()
  await page.getByRole('searchbox').fill('沒有這人')
  await expect(page.getByText('沒有搜尋結果')).toBeVisible()
  // Not every key is a question.
  expect((await questions()).map(({keywords}) => keywords).filter(Boolean)).toEqual(['鋼琴', '沒有這人'])

  // What was read through the search is no longer counted.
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

test('conversations that cannot be fetched are not taken for none', async ({openApp, page, sandbox}) => {
  await openApp({as: 'pro@example.com'})
  await sandbox.fail({path: '/api/history/conversation', errorMessage: '系統繁忙'})
  await tab(page, '訊息').click()
  await expect(page.getByText('系統繁忙')).toBeVisible()
  await button(page, '重試').click()
  await expectLatest(page, '黃先生')

  // Those that are there stay, without a word.
  const asked = async () => (await sandbox.requests({path: '/api/history/conversation'})).length
  const before = await asked()
  await sandbox.fail({path: '/api/history/conversation', status: 500})
  await page.mouse.move(200, 250)
  await page.mouse.down()
  await page.mouse.move(200, 400, {steps: 5})
  await page.mouse.up()
  await expect.poll(asked).toBe(before + 1)
  await expect(page.getByRole('progressbar')).toBeHidden()
  await expect(dialog(page)).toBeHidden()
  await expectLatest(page, '黃先生')
})

test('notifications are read one by one, by kind, or all at once', async ({openApp, page, sandbox}) => {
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

  // What the service agreed to shows, though the list can't be read again.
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

test('whoever reaches the end of the notifications while they are read anew gets the next ones', async ({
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

test('a notification opens what it is about, or says that it cannot', async ({openApp, page}) => {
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

test('a notification that did not come can be asked for again', async ({openApp, page, sandbox}) => {
  await openApp({as: 'pro@example.com', link: 'vakopro://notifications'})
  await sandbox.fail({path: '/api/insite/message/64000', errorMessage: '系統繁忙'})
  await button(page, /聖誕及新年假期客戶服務安排/).click()
  await dialog(page).getByRole('button', {name: '關閉'}).click()
  await pressAgain(button(page, '重試'), page.getByText('祝各位佳節快樂'))
})
