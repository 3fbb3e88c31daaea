import type {Page} from '@playwright/test'
import {button, dialog, expect, test} from './app'

const tabs = (page: Page) => page.getByRole('tablist').last().getByRole('tab')
const activeTab = (page: Page) => page.getByRole('tablist').last().getByRole('tab', {selected: true})
const opened = (page: Page) => page.evaluate(() => window.phone.opened)

async function openScreen(page: Page, name: string, params: object) {
  // Before the first screen is shown, the call has no effect.
  await expect(page.getByRole('heading').first()).toBeVisible()
  await page.evaluate(([screen, given]) => window.phone.screen(screen, given), [name, params] as const)
}

const scrollBy = async (page: Page, distance: number) => {
  await page.mouse.move(195, 600)
  await page.mouse.wheel(0, distance)
}

test('a preview shows the profile as customers see it, and its tabs follow the scrolling', async ({
  openApp,
  page,
  sandbox,
}) => {
  await openApp({as: 'pro@example.com'})
  await openScreen(page, 'ProfilePreview', {profileId: 'P1', localeId: 'zh-hk'})
  await expect(page.getByRole('heading', {name: '預覽'})).toBeVisible()
  await expect(page.getByText('$1,500')).toBeVisible()
  await expect(page.getByText('/堂')).toBeVisible()
  await expect(page.getByText('可商討')).toBeVisible()
  await expect(page.getByText('4.5', {exact: true}).last()).toBeVisible()
  await expect(page.getByRole('img', {name: '4.5/5'})).toBeVisible()
  await expect(button(page, '查看全部25則評價')).toBeVisible()
  const asked = async (path: string) => (await sandbox.requests({path})).map(({query}) => query)
  expect(await asked('/api/profile/P1')).toEqual([{localeId: 'zh-hk'}])
  expect(await asked('/api/supplier/media/P1')).toEqual([{}])
  expect(await asked('/api/review/P1')).toEqual([{limit: '3', needTranslate: 'false'}])
  expect(await asked('/api/profile/P1/available/days')).toEqual([])

  await expect(page.getByRole('tab', {name: '簡介'})).toBeHidden()
  await scrollBy(page, 500)
  await expect(tabs(page)).toHaveText(['簡介', '服務明細', '優惠方案', '服務收費', '評價', '服務地區'])
  await expect(activeTab(page)).toHaveText('服務明細')
  await page.getByRole('tab', {name: '服務收費'}).click()
  await expect(page.getByRole('heading', {name: '服務收費'})).toBeInViewport()
  await expect(activeTab(page)).toHaveText('服務收費')

  // Only the long description has a button for its details.
  await button(page, '詳情').click()
  await expect(dialog(page)).toContainText('服務詳情')
  await expect(dialog(page)).toContainText('缺席可於同星期另一時段補堂')
  await dialog(page).getByRole('button', {name: '關閉'}).click()
  await expect(dialog(page)).toBeHidden()

  // The page scrolls past other sections, and ends before the last one reaches the top.
  await button(page, '所有部分').click()
  await button(page, '服務地區').click()
  await expect(page.getByText('中環德輔道中 88 號 12 樓')).toBeInViewport()
  await expect(activeTab(page)).toHaveText('服務地區')

  await page.getByText('https://www.example.org/lok-yi').click()
  await expect.poll(() => opened(page)).toEqual(['https://www.example.org/lok-yi'])
})

test('the top of the page leads to certificates and pictures, and an unsafe website does not open', async ({
  openApp,
  page,
}) => {
  const website = 'javascript:alert(1)'
  const texts = {en: {serviceDetail: [], promotionPlan: []}}
  await openApp({
    as: 'pro@example.com',
    locale: 'en',
    state: {
      profiles: {
        byId: {
          P1: {
            hiredTimes: 12,
            averageReplyHours: 3,
            travelTypes: [],
            districts: [],
            serviceDistricts: [],
            website,
            texts,
          },
        },
      },
    },
  })
  await openScreen(page, 'ProfilePreview', {profileId: 'P1', localeId: 'en'})
  await expect(page.getByText('9 yrs exp.')).toBeVisible()
  await expect(page.getByText('12Hired')).toBeVisible()
  await expect(page.getByText('Reply within 3 hours')).toBeVisible()
  await expect(page.getByText('(25)').first()).toBeVisible()

  await button(page, 'Certified').click()
  await dialog(page).getByRole('button', {name: 'Sexual conviction record check'}).click()
  await expect(page.getByRole('status')).toHaveText('3/3')
  await button(page, 'Back').last().click()
  await dialog(page).getByRole('button', {name: 'Close'}).click()
  await expect(dialog(page)).toBeHidden()

  await page.getByText(website).click()
  await expect(dialog(page)).toContainText('Cannot open the link.')
  await dialog(page).getByRole('button').click()
  expect(await opened(page)).toEqual([])
  await expect(tabs(page)).toHaveText(['Introduction', 'Price List', 'Review'])

  await page.getByRole('button', {name: 'Photo 1/30'}).hover()
  await page.mouse.wheel(390, 0)
  await page.getByRole('button', {name: 'Photo 2/30'}).click()
  // A video, which plays at once.
  await expect(page.locator('video')).toBeVisible()
  await button(page, 'Back').last().click()
  await expect(page.getByRole('status')).toHaveText('2/30')
})

test('a home carer is contacted through the staff, and a calendar shows the available days', async ({
  openApp,
  page,
  sandbox,
}) => {
  await openApp({as: 'pro@example.com'})
  await sandbox.fail({path: '/api/profile/P6/available/days', status: 502})
  await openScreen(page, 'ProfilePreview', {profileId: 'P6', localeId: 'zh-hk'})
  await dialog(page).getByRole('button').click()
  await button(page, '一對一專員諮詢').click()
  await expect
    .poll(async () => (await opened(page)).map(address => new URL(address).searchParams.get('text')))
    .toEqual(['你好，我想查詢 陳樂怡 的陪月服務。'])

  await expect(page.getByText('催乳師證書')).toBeVisible()
  await expect(page.getByText('健康檢查證明')).not.toBeInViewport()
  await button(page, '查看更多').click()
  await page.getByText('健康檢查證明').scrollIntoViewIfNeeded()
  await expect(page.getByText('健康檢查證明')).toBeInViewport()

  await expect(page.getByRole('heading', {name: '服務排期'})).toBeVisible()
  await button(page, '重試').click()
  await expect(button(page, '上個月')).toBeDisabled()
  await button(page, '下個月').click()
  await expect(page.getByRole('button', {pressed: true}).first()).toBeVisible()
  await expect(page.getByText('$20,000')).toBeVisible()
  await expect(page.getByText('/月')).toBeVisible()
})

test("the gallery groups a home carer's pictures, and opens the one that is pressed", async ({openApp, page}) => {
  const tiles = () => page.getByRole('button', {name: /^照片 \d/}).filter({visible: true})
  const pictures = () =>
    tiles()
      .locator('img')
      .evaluateAll(all => (all as HTMLImageElement[]).map(({src}) => /(\w+-\w+)\.svg/.exec(src)?.[1]))
  await openApp({as: 'pro@example.com'})
  await openScreen(page, 'ProfilePreview', {profileId: 'P6', localeId: 'zh-hk'})
  await button(page, '所有照片').click()
  await expect(page.getByRole('heading', {name: '相集'})).toBeVisible()
  await expect.poll(pictures).toEqual(['meal-1', 'meal-2', 'letter-1', 'baby-1', 'baby-room'])
  await button(page, '陪月餐').click()
  await expect.poll(pictures).toEqual(['meal-1', 'meal-2'])
  await tiles().last().click()
  await expect(page.getByRole('status')).toHaveText('2/2')
  await button(page, '旋轉').click()
  await button(page, '返回').last().click()
  await expect(page.getByRole('status')).toBeHidden()

  // The second picture of the page is the last one in the gallery.
  await button(page, '返回').click()
  await page.getByRole('button', {name: '照片 1/5'}).hover()
  await page.mouse.wheel(390, 0)
  await page.getByRole('button', {name: '照片 2/5'}).click()
  await expect(page.getByRole('status')).toHaveText('5/5')
})

test('reviews that failed to load show the error under their tab, and can be tried again', async ({
  openApp,
  page,
  sandbox,
}) => {
  await openApp({as: 'pro@example.com', locale: 'en'})
  await sandbox.fail({path: '/api/review/P1', errorMessage: 'Busy'})
  await openScreen(page, 'ProfilePreview', {profileId: 'P1', localeId: 'en'})
  await dialog(page).getByRole('button', {name: 'Close'}).click()
  // A dialog that is still closing receives the scrolling itself.
  await expect(async () => {
    await scrollBy(page, 500)
    await expect(tabs(page).first()).toBeVisible({timeout: 300})
  }).toPass()
  await page.getByRole('tab', {name: 'Review'}).click()
  await expect(page.getByText('Busy', {exact: true})).toBeInViewport()
  await button(page, 'Try again').click()
  await expect(button(page, 'View All 25 Reviews')).toBeVisible()
})

test('all reviews load page by page, below their total', async ({openApp, page, sandbox}) => {
  const offsets = async () =>
    (await sandbox.requests({path: '/api/review/P1'})).flatMap(({query}) => query.offset ?? [])
  await openApp({as: 'pro@example.com', locale: 'en'})
  await openScreen(page, 'ProfilePreview', {profileId: 'P1', localeId: 'en'})
  await button(page, 'View All 25 Reviews').click()
  await expect(page.getByText('25 reviews', {exact: true}).first()).toBeVisible()
  await sandbox.fail({path: '/api/review/P1', errorMessage: 'Busy'})
  const scrollTo = (text: string) =>
    expect(async () => {
      await scrollBy(page, 1500)
      await expect(page.getByText(text, {exact: true}).last()).toBeInViewport({timeout: 300})
    }).toPass()
  await scrollTo('Busy')
  await dialog(page).getByRole('button', {name: 'Close'}).click()
  await button(page, 'Try again').click()
  await scrollTo('End')
  await expect(page.getByText('25 reviews', {exact: true}).last()).toBeInViewport()
  expect(await offsets()).toEqual(['0', '10', '10', '20'])
  expect(await sandbox.requests({path: '/api/store/P1/review/filter'})).toEqual([])
})
