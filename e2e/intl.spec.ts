import {expect, START, test} from './app'

const LANGUAGE_TITLE = '選擇地區語言'
const referencePaths = [
  '/api/countrylist',
  '/api/district',
  '/district-options',
  '/api/category/subverticals/version',
  '/api/category/subverticals',
]

/** A time in the back end's format ("2026-11-18 15:00:00"), which is the Swedish one. */
const hongKongTime = (msAgo: number) => new Date(START - msAgo).toLocaleString('sv-SE', {timeZone: 'Asia/Hong_Kong'})

test.describe('on an English phone', () => {
  test.use({locale: 'en-US'})

  test('the first start asks for region and language, and continues in English', async ({openApp, page, sandbox}) => {
    await openApp()
    await expect(page.getByText(LANGUAGE_TITLE)).toBeVisible()
    await expect(page.getByRole('button', {name: '香港 Hong Kong'})).toBeVisible()
    await expect(page.getByRole('button', {name: 'English'})).toBeVisible()

    await page.getByRole('button', {name: '繼續 Continue'}).click()
    await expect(page.getByText('Welcome to Vako Pro')).toBeVisible()
    for (const path of ['/api/category/subverticals/version', '/api/district']) {
      await expect
        .poll(async () => (await sandbox.requests({path})).at(-1)?.query)
        .toMatchObject({locale: 'en', localeId: 'en', nfcountry: 'HK'})
    }
    expect((await sandbox.requests({path: '/district-options'})).at(-1)?.query).toMatchObject({locale: 'en'})
    expect(await page.evaluate(() => [localStorage.getItem('locale'), localStorage.getItem('country')])).toEqual([
      'en',
      'HK',
    ])

    await page.goBack()
    await expect(page.getByText(LANGUAGE_TITLE)).toBeHidden()
    await expect(page.locator('html')).toHaveAttribute('lang', 'en')
  })

  test('the first start without a connection shows the error in English', async ({openApp, page}) => {
    await page.route('**/{api,prismic}/**', route => route.abort())
    await openApp()
    await expect(page.getByRole('dialog')).toContainText('Network Error')
  })
})

test('a region with one language selects it, without waiting for a newer list of regions', async ({
  openApp,
  page,
  sandbox,
}) => {
  await sandbox.fail({path: '/api/countrylist', delay: 80_000})
  await openApp()
  await page.getByRole('button', {name: '香港 Hong Kong'}).click()
  await page.getByText('新加坡 Singapore').click()
  await expect(page.getByRole('button', {name: 'English'})).toBeDisabled()
  await page.getByRole('button', {name: '繼續 Continue'}).click()
  await expect(page.getByText('Welcome to Vako Pro')).toBeVisible()
  expect(await page.evaluate(() => localStorage.getItem('locale'))).toBe('en-sg')
})

test('categories are fetched again only when the back end has newer ones', async ({openApp, page, sandbox}) => {
  const seen = async () => {
    const versions = await sandbox.requests({path: '/api/category/subverticals/version'})
    const lists = await sandbox.requests({path: '/api/category/subverticals'})
    return [versions.length, lists.length]
  }
  const keptName = () => page.evaluate(() => localStorage.getItem('zh-hk.subvertical')?.match(/"LAMA":"(.*?)"/)?.[1])

  await openApp({
    as: 'pro@example.com',
    state: {reference: {categoriesVersion: 5, categoryLabels: {LAMA: '數學王補習'}}},
  })
  await expect.poll(keptName).toBe('數學王補習')
  expect(await seen()).toEqual([1, 1])
  expect((await sandbox.requests({path: '/api/category/subverticals'}))[0]?.query).toMatchObject({businessLabel: 'PPL'})

  await page.reload()
  await expect(page.getByRole('tab', {name: '服務需求'})).toBeVisible()
  await expect.poll(seen).toEqual([2, 1])

  await sandbox.patch({reference: {categoriesVersion: 6, categoryLabels: {LAMA: '數學補習'}}})
  await page.reload()
  await expect.poll(keptName).toBe('數學補習')
})

test('a lead shows its age and its districts in words', async ({openApp, page, sandbox}) => {
  const DAY = 24 * 60 * 60 * 1000
  const {leads} = await sandbox.state()
  const others = Object.fromEntries(Object.keys(leads.requests).map(id => [id, null]))
  await openApp({
    as: 'pro@example.com',
    state: {
      leads: {
        requests: {
          ...others,
          // In the future, so that it still counts as new if the app is slow to start.
          R24050101: {
            lastModified: hongKongTime(-60_000),
            districtNames: [
              {zh: '沙田', en: 'Sha Tin'},
              {zh: '大圍', en: 'Tai Wai'},
            ],
          },
          R24050102: {lastModified: hongKongTime(40 * DAY)},
        },
      },
    },
  })
  await expect(page.getByText('剛剛').first()).toBeVisible()
  await expect(page.getByText('沙田 / 大圍')).toBeVisible()
  await expect(page.getByText('1個月前')).toBeAttached()
})

const wordings = [
  {locale: 'zh-hk', place: '沙田, 大圍', way: '上門服務,遙距服務'},
  {locale: 'en', place: 'Sha Tin, Tai Wai', way: 'Travel to customer,Online or phone'},
]
for (const {locale, place, way} of wordings) {
  test(`the app has its own names for districts and service methods: ${locale}`, async ({openApp, page}) => {
    await openApp({
      as: 'pro@example.com',
      locale,
      link: 'vakopro://jobs/R24050129/Q24050129',
      state: {
        leads: {
          requests: {
            R24050129: {districtNames: null, districts: [1401, 1403], travelTypes: ['TOCUSTOMER', 'REMOTE']},
          },
        },
      },
    })
    await expect(page.getByText(place)).toBeVisible()
    await expect(page.getByText(way)).toBeVisible()
  })
}

test('the app starts even without its reference data', async ({openApp, page, sandbox}) => {
  for (const path of referencePaths) await sandbox.fail({path, times: 9, status: 500})
  await openApp()
  await page.getByRole('button', {name: '香港 Hong Kong'}).click()
  for (const region of ['臺灣 Taiwan', '新加坡 Singapore']) await expect(page.getByText(region)).toBeVisible()
  await page.getByText('臺灣 Taiwan').click()
  await expect(page.getByText('錯誤')).toBeHidden()
  await page.getByRole('button', {name: '繼續 Continue'}).click()
  await expect(page.getByText(LANGUAGE_TITLE)).toBeHidden()
})
