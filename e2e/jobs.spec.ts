import type {Page} from '@playwright/test'
import {button, expect, heading, pullToRefresh, test} from './app'
import type {Sandbox} from './app'

const dialog = (page: Page) => page.getByRole('dialog').last()
const card = (page: Page, name: RegExp) => page.getByRole('button', {name})

const queries = async (sandbox: Sandbox, path: string) => (await sandbox.requests({path})).map(({query}) => query)

async function scrollTo(page: Page, text: string) {
  await page.mouse.move(200, 600)
  await expect(async () => {
    await page.mouse.wheel(0, 900)
    await expect(page.getByText(text).last()).toBeInViewport({timeout: 300})
  }).toPass()
}

async function chooseStatus(page: Page, status: string) {
  await page
    .getByRole('button', {name: /全部報價狀態|已/})
    .first()
    .click()
  await dialog(page).getByRole('radio', {name: status}).click()
  await dialog(page).getByRole('button', {name: '確定'}).click()
}

test('quoted jobs load page by page and can be filtered', async ({openApp, page, sandbox}) => {
  await openApp({as: 'pro@example.com', link: 'vakopro://jobs'})
  await expect(card(page, /趙太.*小學補習/)).toBeVisible()
  await scrollTo(page, '已顯示全部')
  expect((await queries(sandbox, '/api/job')).map(({offset}) => offset)).toEqual(['0', '10', '20'])

  await chooseStatus(page, '已聘用')
  await expect(card(page, /葉先生/)).toBeInViewport()
  await expect(card(page, /趙太/)).toBeHidden()
  expect((await queries(sandbox, '/api/job')).at(-1)).toMatchObject({
    status: 'HIRED',
    type: 'REQ',
    sortBy: 'BIDDATE',
    sortType: 'DESC',
    offset: '0',
    limit: '10',
  })
  await button(page, '標籤').click()
  await dialog(page).getByRole('radio', {name: '跟進中'}).click()
  await dialog(page).getByRole('button', {name: '確定'}).click()
  await expect(page.getByText('沒有搜尋結果')).toBeVisible()
})

test('a filter chosen while the first page is loading is applied', async ({openApp, page, sandbox}) => {
  await sandbox.fail({path: '/api/job', delay: 3000})
  await openApp({as: 'pro@example.com', link: 'vakopro://jobs'})
  await chooseStatus(page, '已聘用')
  await expect(card(page, /葉先生/)).toBeVisible()
  await expect(card(page, /趙太/)).toBeHidden()
  expect((await queries(sandbox, '/api/job')).map(({status}) => status)).toEqual(['', 'HIRED'])
})

test('a list of jobs that failed to load can be tried again', async ({openApp, page, sandbox}) => {
  await sandbox.fail({path: '/api/job', status: 502})
  await openApp({as: 'pro@example.com', link: 'vakopro://jobs'})
  await button(page, '重試').click()
  await expect(card(page, /趙太/)).toBeVisible()

  // A failed pull-to-refresh keeps the list, shows no error and can be repeated.
  await sandbox.fail({path: '/api/job', status: 502})
  for (const asked of [3, 4]) {
    await pullToRefresh(page, 300, 450)
    await expect.poll(async () => (await sandbox.requests({path: '/api/job'})).length).toBe(asked)
    await expect(page.getByRole('progressbar')).toHaveCount(0)
    await expect(page.getByRole('dialog')).toBeHidden()
    await expect(card(page, /趙太/)).toBeVisible()
  }

  // If the next page fails to load, the list waits until the pro tries again.
  await sandbox.fail({path: '/api/job', status: 502})
  await scrollTo(page, '重試')
  await button(page, '重試').click()
  await scrollTo(page, '已顯示全部')
})

test('profiles that failed to load do not make the orders look unavailable', async ({openApp, page, sandbox}) => {
  await openApp({as: 'pro@example.com', link: 'vakopro://jobs'})
  await expect(card(page, /趙太/)).toBeVisible()
  await sandbox.fail({path: '/api/profile', status: 502})
  await page.getByRole('tab', {name: '訂單'}).click()
  await dialog(page).getByRole('button', {name: '關閉'}).click()
  await button(page, '重試').click()
  await expect(page.getByText('家庭外景拍攝')).toBeVisible()
})

test('a job opens the conversation with its customer, and its request', async ({openApp, page, sandbox}) => {
  await openApp({as: 'pro@example.com', link: 'vakopro://jobs'})
  const badge = page.getByRole('tab', {name: /訊息/})
  await expect(badge).toContainText('5')
  await expect(card(page, /趙太/)).toBeVisible()

  // Messages that were read in the message centre must not be subtracted again when the job opens their conversation.
  await badge.click()
  await page.getByRole('button', {name: /趙太/}).click()
  await expect(page.getByText('地址是鑽石山荷里活廣場附近。')).toBeVisible()
  await button(page, '返回').click()
  await expect(badge).toContainText('2')
  await page.getByRole('tab', {name: /我的項目/}).click()
  await button(page, '聯絡客戶').first().click()
  await expect(page.getByText('地址是鑽石山荷里活廣場附近。')).toBeVisible()
  await expect(button(page, '返回')).toHaveText('2')
  await button(page, '返回').click()

  // Opening a conversation lowers the count at once, without waiting for the back end.
  await sandbox.fail({path: '/api/app/messagestatus', delay: 30_000, times: 9})
  await button(page, '聯絡客戶').nth(2).click()
  await expect(page.getByLabel('對話').getByText('這個位置可以嗎？')).toBeVisible()
  await expect(button(page, '返回')).toHaveText('')
  await button(page, '返回').click()
  await card(page, /趙太/).click()
  await expect(page.getByText('小三學生，全科')).toBeVisible()
})

test('orders can be filtered by status and period, and searched', async ({openApp, page, sandbox}) => {
  const path = '/api/supplier/deal/trans'
  const lastQuery = async () => (await queries(sandbox, path)).at(-1)
  await openApp({as: 'pro@example.com', link: 'vakopro://jobs'})
  await page.getByRole('tab', {name: '訂單'}).click()
  await expect(page.getByText('家庭外景拍攝')).toBeVisible()
  await scrollTo(page, '已顯示全部')
  const all = await queries(sandbox, path)
  expect(all.map(({offset}) => offset)).toEqual(['0', '10', '20'])

  await button(page, '篩選').click()
  await dialog(page).getByRole('button', {name: '兌換中'}).click()
  await expect(dialog(page).getByRole('button', {name: '套用 (顯示5個結果)'})).toBeEnabled()
  expect(await lastQuery()).toMatchObject({status: 'USING', offset: '0'})
  await dialog(page).getByRole('radio', {name: '選擇時段'}).click()
  await dialog(page).getByRole('radio', {name: '最近7天'}).click()
  const day = expect.stringMatching(/^\d{4}-\d\d-\d\d$/)
  await expect.poll(lastQuery).toMatchObject({startBuyDate: day, endBuyDate: day})
  await dialog(page).getByRole('button', {name: '確定'}).click()
  await dialog(page).getByRole('button', {name: '清除全部'}).click()
  // A press within half a second of the previous one is ignored.
  await expect(async () => {
    const apply = dialog(page).getByRole('button', {name: '套用 (顯示26個結果)'})
    // On a busy machine the sheet may still be closing after the previous press.
    if (await apply.isVisible()) await apply.click({timeout: 500})
    await expect(dialog(page)).toBeHidden({timeout: 900})
  }).toPass()

  await button(page, '搜尋').click()
  await page.getByRole('searchbox').fill('9320')
  await page.getByRole('searchbox').press('Enter')
  await expect(page.getByText('電話 : 9320 1310')).toBeVisible()
  await expect(page.getByText('家庭外景拍攝')).toBeHidden()
  expect(await lastQuery()).toMatchObject({keywords: '9320'})
  await button(page, '取消').click()
  await expect(page.getByText('家庭外景拍攝')).toBeVisible()

  // The phone's back button closes the sheet from any page. A search covers all orders, then the filter applies again.
  await button(page, '篩選').click()
  await dialog(page).getByRole('button', {name: '已退款'}).click()
  await dialog(page).getByRole('radio', {name: '選擇時段'}).click()
  await dialog(page).getByRole('radio', {name: '自訂日期'}).click()
  await page.keyboard.press('Escape')
  await expect(dialog(page)).toBeHidden()
  await button(page, '搜尋').click()
  await page.getByRole('searchbox').fill('9320')
  await page.getByRole('searchbox').press('Enter')
  await expect(page.getByText('電話 : 9320 1310')).toBeVisible()
  await button(page, '取消').click()
  await expect(page.getByText('電話 : 9320 1310')).toBeHidden()
  await button(page, '篩選').click()
  await dialog(page).getByRole('button', {name: '清除全部'}).click()
  await page.keyboard.press('Escape')
  await expect(page.getByText('家庭外景拍攝')).toBeVisible()

  // A link to the orders switches to them, also the second time.
  const ordersTab = page.getByRole('tab', {name: '訂單'})
  for (let time = 0; time < 2; time++) {
    await expect(async () => {
      await page.getByRole('tab', {name: '報價項目'}).click()
      await expect(ordersTab).toHaveAttribute('aria-selected', 'false', {timeout: 1000})
    }).toPass()
    await page.evaluate(() => window.phone.link('vakopro://dealTrans'))
    await expect(ordersTab).toHaveAttribute('aria-selected', 'true')
  }
  await expect(page.getByText('家庭外景拍攝')).toBeVisible()

  // A deal that has just been sold appears by itself, and only the visible page is fetched for it.
  await page.getByText('家庭外景拍攝').click()
  await expect(page.getByText('顧客姓名')).toBeVisible()
  await button(page, '關閉').click()
  await expect(heading(page, '我的項目')).toBeVisible()
  const before = (await queries(sandbox, path)).length
  await sandbox.call('/sandbox/deals', {sold: true})
  const cardsInView = () =>
    card(page, /DSE 數學五堂套票/).evaluateAll(cards => {
      const tops = cards.map(element => element.getBoundingClientRect().top)
      return tops.filter(top => top > 0 && top < window.innerHeight).length
    })
  await expect.poll(cardsInView).toBe(2)
  expect((await queries(sandbox, path)).slice(before).map(({offset}) => offset)).toEqual(['0'])
})

test('orders and the filter of conversations are kept after a visit to the profiles', async ({openApp, page}) => {
  const tab = (name: RegExp) => page.getByRole('tab', {name})
  await openApp({as: 'pro@example.com', link: 'vakopro://conversation'})
  await button(page, '全部檔案').click()
  await expect(dialog(page).getByRole('radio')).not.toHaveCount(1)
  await dialog(page).getByRole('radio').nth(1).click()
  await dialog(page).getByRole('button', {name: '確定'}).click()
  await expect(button(page, '全部檔案')).toBeHidden()
  await tab(/項目/).click()
  await page.getByRole('tab', {name: '訂單'}).click()
  await expect(page.getByText('家庭外景拍攝')).toBeVisible()

  await tab(/賬戶/).click()
  await button(page, '編輯專家檔案').click()
  await expect(heading(page, '專家檔案')).toBeVisible()
  await button(page, '返回').click()
  await tab(/項目/).click()
  await expect(page.getByText('家庭外景拍攝')).toBeVisible()
  await expect(button(page, '兌換')).toBeVisible()
  await tab(/訊息/).click()
  await expect(heading(page, '訊息中心')).toBeVisible()
  await expect(button(page, '全部檔案')).toBeHidden()
})

test('a pro without a contract is told that deals are not available yet', async ({openApp, page}) => {
  const free = {prolistingContract: null}
  await openApp({
    as: 'pro@example.com',
    link: 'vakopro://jobs',
    state: {profiles: {byId: {P1: free, P8: free, P9: free}}},
  })
  await page.getByRole('tab', {name: '訂單'}).click()
  await expect(page.getByText('抱歉，全新功能正逐漸推出不同的')).toBeVisible()
  await expect(button(page, '兌換')).toBeHidden()
  await expect(button(page, '篩選')).toBeHidden()
})

test('a conversation leads to all jobs and orders of its customer', async ({openApp, page}) => {
  await openApp({as: 'pro@example.com', link: 'vakopro://chat/C7009'})
  await button(page, '更多').click()
  await page.getByRole('radio', {name: '查看服務需求'}).click()
  await expect(page.getByRole('heading', {name: '服務資料'})).toBeVisible()
  await expect(card(page, /家庭外景拍攝/)).toBeVisible()
  await expect(button(page, '聯絡客戶')).toBeHidden()
  await page.getByRole('tab', {name: '報價項目'}).click()
  await expect(page.getByText('暫時沒有報價項目')).toBeVisible()
})
