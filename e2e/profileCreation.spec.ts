import type {Page} from '@playwright/test'
import {
  button,
  check,
  dialog,
  expect,
  heading,
  holdRequest,
  pickService,
  pressAgain,
  pressInList,
  signInByPassword,
  test,
} from './app'
import type {Sandbox} from './app'

const intro =
  '教授中學數學九年，曾任職津貼中學。我相信每個學生都可以學好數學，只是需要合適的方法和多一點耐性。歡迎查詢！'
const asRichText = (text: string) => JSON.stringify([{type: 'paragraph', children: [{text}]}])

async function chooseCategory(page: Page, kind: string, occupation: string, category: string) {
  await button(page, kind).click()
  await dialog(page).getByText(occupation).click()
  await pickService(page, category)
  await button(dialog(page), '確定').click()
  await expect(page.getByText('填寫基本資料')).toBeVisible()
}

async function writeIntroduction(page: Page, text: string) {
  await button(page, '自我介紹').click()
  await dialog(page).getByRole('textbox').fill(text)
  await button(dialog(page), '儲存').click()
  await expect(dialog(page)).toBeHidden()
}

async function fillBasicInfo(page: Page) {
  await page.getByRole('textbox', {name: '專家或公司名稱'}).fill('樂怡教室')
  await writeIntroduction(page, intro)
  await page.getByRole('textbox', {name: '服務明細 1'}).fill('免費程度評估')
  await button(page, '新增').click()
  await expect(page.getByRole('textbox', {name: '服務明細 2'})).toBeFocused()
  await page.keyboard.type('每月報告')
  await page.getByRole('textbox', {name: '經驗'}).fill('2015')
  await expect(button(page, '儲存並繼續')).toBeDisabled()
  await expect(page.getByRole('alert')).toHaveText('必須填寫')
  await page.getByText('請選擇地區').click()
  await dialog(page).getByText('香港', {exact: true}).click()
  await dialog(page).getByRole('radio', {name: '中環'}).click()
  await button(dialog(page), '確定').click()
  await expect(dialog(page)).toBeHidden()
}

const saves = async (sandbox: Sandbox, id = 'P101') =>
  (await sandbox.requests({path: `/api/profile/${id}/content`})).map(({body}) => body as Record<string, unknown>)

test('a new pro can create and submit a first profile', async ({openApp, page, sandbox}) => {
  await openApp({as: 'new@example.com'})
  await expect(page.getByText('準備接工作！')).toBeVisible()
  await button(page, '開始').click()
  await expect(heading(page, '選擇服務')).toBeVisible()
  await expect(button(page, '返回')).toBeHidden()
  await chooseCategory(page, '學習進修', '學科補習', '數學補習')
  expect((await sandbox.bodies('/api/profile')).at(-1)).toMatchObject({
    categories: ['LAMA'],
    status: 'DRAFT',
    fields: ['categories'],
  })

  // Another group has nothing to confirm; the group of the chosen service opens with it selected.
  await button(page, '返回').click()
  await button(page, '音樂').click()
  await expect(button(dialog(page), '確定')).toBeDisabled()
  await button(dialog(page), '關閉').click()
  await button(page, '學習進修').click()
  await dialog(page).getByRole('radio', {name: '化學補習', exact: true}).click()
  await button(dialog(page), '確定').click()

  await fillBasicInfo(page)
  await button(page, '儲存並繼續').click()
  await expect(heading(page, '補充資料')).toBeVisible()
  expect(await saves(sandbox)).toMatchObject([
    {categories: ['LACHE']},
    {
      fields: [
        'profileName',
        'description',
        'serviceDetail',
        'openYear',
        'districts',
        'serviceDistricts',
        'travelTypes',
      ],
      districts: [104],
      travelTypes: ['TOPROVIDER'],
      description: asRichText(intro),
      serviceDetail: ['免費程度評估', '每月報告'],
    },
  ])

  await button(page, '儲存並繼續').click()
  const agreement = page.getByRole('checkbox', {name: /我已仔細閱讀/})
  await expect(page.getByText('計劃詳情')).toBeVisible()
  await expect(agreement).toBeDisabled()
  await page.getByText('9. 檔案上架條款').scrollIntoViewIfNeeded()
  await page.getByText('9. 檔案上架條款').hover()
  await page.mouse.wheel(0, 2000)
  await agreement.click()
  await button(page, '提交').click()

  await expect(heading(page, '成功建立檔案！')).toBeVisible()
  await expect(heading(page, '只差一步，身份驗證')).toBeVisible()
  expect((await saves(sandbox)).at(-1)).toMatchObject({promotionPlan: []})
  expect(await sandbox.bodies('/api/event')).toContainEqual({code: 'readtc', data: {profileId: 'P101', tcType: 'PROL'}})
  expect(await sandbox.bodies('/api/profile/submitReview')).toEqual([{id: 'P101', status: 'ON'}])
  expect(await sandbox.bodies('/api/profile/P101/contract/apply')).toEqual([{tier: 'FREE', type: 'PROL'}])

  await button(page, '稍後驗證').click()
  await expect(page.getByRole('switch', {name: '未能上架 樂怡教室'})).toBeVisible()
})

test('a draft is saved, and can be continued later', async ({openApp, page, sandbox}) => {
  await openApp({as: 'new@example.com'})
  await button(page, '開始').click()
  await chooseCategory(page, '學習進修', '學科補習', '數學補習')
  await page.getByRole('textbox', {name: '專家或公司名稱'}).fill('樂怡教室')
  await button(page, '儲存草稿').click()
  await expect(dialog(page)).toContainText('確定儲存草稿？')
  await button(dialog(page), '確定').click()

  await button(page, '編輯 樂怡教室').click()
  await expect(heading(page, '填寫基本資料')).toBeVisible()
  expect(await saves(sandbox)).toHaveLength(1)
  const read = (await sandbox.requests({path: '/api/profile/P101', method: 'GET'})).at(-1)
  expect(read?.query).toMatchObject({localeId: 'zh-hk'})
  expect(read?.query).not.toHaveProperty('edit')
  await expect(page.getByRole('textbox', {name: '專家或公司名稱'})).toHaveValue('樂怡教室')
  await button(page, '返回').click()
  await expect(heading(page, '選擇服務')).toBeVisible()
})

test('a draft continues in its own language, and copies another profile in that language', async ({
  openApp,
  page,
  sandbox,
}) => {
  await openApp({
    as: 'pro@example.com',
    locale: 'en',
    link: 'vakopro://settings',
    state: {profiles: {byId: {P12: {texts: {zh: {profileName: null}}}}}},
  })
  await button(page, 'Manage Profiles').click()
  await pressInList(button(page, 'Edit Pet Sitting'))
  await expect(dialog(page).getByRole('radio', {name: 'Pet Sitting'})).toBeHidden()
  await dialog(page).getByRole('radio', {name: 'Festive Decor'}).click()
  await button(dialog(page), 'Confirm').click()
  const name = page.getByRole('textbox', {name: 'Name or Company Name'})
  await expect(name).toHaveValue('節日佈置')
  await name.fill('樂怡教室')
  await button(page, 'Save Draft').click()
  await button(dialog(page), 'Confirm').click()
  await expect(page.getByRole('heading', {name: 'Profiles'})).toBeVisible()
  expect((await sandbox.state()).profiles.byId.P12.texts).toEqual({
    zh: expect.objectContaining({profileName: '樂怡教室'}),
  })
})

test('a first profile keeps its text if the session expires, but only its saved draft on going back', async ({
  openApp,
  page,
  sandbox,
}) => {
  await openApp({as: 'new@example.com'})
  await button(page, '開始').click()
  await chooseCategory(page, '學習進修', '學科補習', '數學補習')
  const name = page.getByRole('textbox', {name: '專家或公司名稱'})
  await name.fill('樂怡教室')
  await sandbox.patch({accounts: {users: {new: {sessionEnded: true}}}})
  await button(page, '儲存草稿').click()
  await button(dialog(page), '確定').click()
  await button(dialog(page).filter({hasText: '登入已過期'}), '登入').click()
  await signInByPassword(page, '92345678')
  await expect(name).toHaveValue('樂怡教室')

  await button(page, '返回').click()
  await expect(heading(page, '選擇服務')).toBeVisible()
  await page.goBack()
  await expect(page.getByText('準備接工作！')).toBeVisible()
  await button(page, '開始').click()
  await expect(name).toHaveValue('')
  expect(await sandbox.bodies('/api/profile', 'POST')).toHaveLength(1)
})

test('the text of a new profile survives a restart, but not leaving the profile', async ({openApp, page}) => {
  const kept = () => page.evaluate(() => localStorage.getItem('formDrafts') ?? '')
  await openApp({as: 'new@example.com'})
  await button(page, '開始').click()
  await chooseCategory(page, '學習進修', '學科補習', '數學補習')
  const name = page.getByRole('textbox', {name: '專家或公司名稱'})
  await name.fill('樂怡教室')
  await button(page, '自我介紹').click()
  await dialog(page).getByRole('textbox').fill(intro)
  // As when the pro copies more text from another app.
  await page.evaluate(() => window.phone.state('background'))
  await expect.poll(kept).toContain(intro)

  await openApp({as: 'new@example.com'})
  await button(page, '建立第一個檔案').click()
  await button(page, '編輯 數學補習').click()
  await expect(name).toHaveValue('樂怡教室')
  await expect(button(page, '自我介紹')).toContainText(intro)
  await button(page, '返回').click()
  await expect(heading(page, '選擇服務')).toBeVisible()
  await page.goBack()
  await expect.poll(kept).toBe('')
})

test('a notification only closes an unsaved profile after a confirmation', async ({openApp, page, sandbox}) => {
  await openApp({as: 'pro@example.com', link: 'vakopro://settings'})
  await openProfiles(page, '樂怡中文')
  const name = page.getByRole('textbox', {name: '專家或公司名稱'})
  await name.fill('樂怡教室')
  // Even if another screen is open above the profile.
  await page.evaluate(() => window.phone.push('vakopro://requests/R24050101'))
  await expect(button(page, /發起報價/)).toBeVisible()
  const openMessages = () => page.evaluate(() => window.phone.push('vakopro://conversation'))
  await openMessages()
  await button(dialog(page), '取消').click()
  await expect(name).toHaveValue('樂怡教室')
  await openMessages()
  await button(dialog(page), '返回').click()
  await expect(heading(page, '訊息中心')).toBeVisible()
  expect(await saves(sandbox, 'P13')).toEqual([])
})

test('a notification pressed while a profile is being saved opens after the save', async ({openApp, page, sandbox}) => {
  await openApp({as: 'pro@example.com', link: 'vakopro://settings'})
  await openProfiles(page, '樂怡中文')
  await page.getByRole('textbox', {name: '專家或公司名稱'}).fill('樂怡教室')
  const openMessages = () => page.evaluate(() => window.phone.push('vakopro://conversation'))
  // The delay separates two presses on the same button, since a quick second one is ignored.
  await sandbox.fail({path: '/api/profile/P13/content', errorMessage: '系統繁忙', delay: 500})
  const letFail = await holdRequest(page, '**/api/profile/P13/content*')
  await button(page, '儲存並繼續').click()
  await openMessages()
  letFail()
  await button(dialog(page).filter({hasText: '系統繁忙'}), '關閉').click()
  await expect(page.getByRole('textbox', {name: '專家或公司名稱'})).toHaveValue('樂怡教室')

  const letThrough = await holdRequest(page, '**/api/profile/P13/content*')
  await button(page, '儲存並繼續').click()
  await openMessages()
  letThrough()
  await expect(heading(page, '訊息中心')).toBeVisible()
  await expect(dialog(page)).toBeHidden()
})

test('a failed save keeps everything that was typed, and can be repeated', async ({openApp, page, sandbox}) => {
  await openApp({as: 'new@example.com'})
  await button(page, '開始').click()
  await chooseCategory(page, '學習進修', '學科補習', '數學補習')
  await fillBasicInfo(page)
  const content = '/api/profile/P101/content'
  for (const press of [
    () => button(page, '儲存並繼續').click(),
    async () => {
      await button(page, '儲存草稿').click()
      await button(dialog(page), '確定').click()
    },
  ]) {
    await sandbox.fail({path: content, errorMessage: '系統繁忙'})
    await press()
    await expect(dialog(page)).toContainText('系統繁忙')
    await button(dialog(page), '關閉').click()
    await expect(dialog(page)).toBeHidden()
  }
  await expect(page.getByRole('textbox', {name: '服務明細 1'})).toHaveValue('免費程度評估')
  await button(page, '儲存並繼續').click()
  // It continues to the next step, although the last failed attempt was to save a draft and leave.
  await expect(heading(page, '補充資料')).toBeVisible()
  expect(await saves(sandbox)).toHaveLength(3)
})

/** Opens the list of profiles, and then the draft with the given name, if any, in the wizard. */
async function openProfiles(page: Page, draft?: string) {
  await button(page, '編輯專家檔案').click()
  if (!draft) return
  await pressInList(button(page, `編輯 ${draft}`))
  await button(page, '不用了，謝謝').click()
  await expect(heading(page, '填寫基本資料')).toBeVisible()
}

/** Goes through the pages of a complete draft to the terms. */
async function goToTerms(page: Page, draft = '樂怡中文') {
  await openProfiles(page, draft)
  await button(page, '儲存並繼續').click()
  await expect(heading(page, '補充資料')).toBeVisible()
  await button(page, '儲存並繼續').click()
  await expect(heading(page, '條款及細則')).toBeVisible()
}

test('districts can be chosen by region or one by one, and searched', async ({openApp, page, sandbox}) => {
  await openApp({as: 'pro@example.com', link: 'vakopro://settings'})
  await openProfiles(page, '樂怡中文')
  await button(page, '儲存並繼續').click()
  const field = page.getByRole('button', {name: /上門服務地區/})
  const expectAllKowloon = () => expect(page.getByRole('button', {name: '上門服務地區 全九龍'})).toBeVisible()
  const sheet = dialog(page)
  await field.click()
  await sheet.getByText('九龍', {exact: true}).click()
  await check(sheet.getByRole('checkbox', {name: '全九龍'}))
  await button(sheet, '確定').click()
  await expectAllKowloon()

  await field.click()
  await sheet.getByRole('checkbox', {name: '深水埗', exact: true}).click()
  await expect(sheet.getByRole('checkbox', {name: '全九龍'})).not.toBeChecked()
  await expect(sheet.getByRole('checkbox', {name: '長沙灣'})).toBeChecked()
  await sheet.getByRole('textbox').fill('abc')
  await expect(sheet).toContainText('找不到相關地區')
  await page.mouse.click(200, 10)
  await expectAllKowloon()

  await button(page, '儲存並繼續').click()
  await expect(heading(page, '條款及細則')).toBeVisible()
  expect((await saves(sandbox, 'P13')).at(-1)).toMatchObject({
    serviceDistricts: [52],
    travelTypes: ['TOPROVIDER', 'TOCUSTOMER'],
  })
})

test('districts that failed to load at the start can be loaded again', async ({openApp, page, sandbox}) => {
  await sandbox.fail({path: '/api/district', times: 3})
  await openApp({as: 'pro@example.com', link: 'vakopro://settings'})
  await openProfiles(page, '樂怡中文')
  await page.getByText('未能載入地區，按此重試').first().click()
  await button(dialog(page), '重試').click()
  await expect(dialog(page).getByText('九龍', {exact: true})).toBeVisible()
})

test('a refused submission keeps the agreement, and can be sent again', async ({openApp, page, sandbox}) => {
  await openApp({as: 'pro@example.com', link: 'vakopro://settings'})
  // The terms are fetched in advance, and again when they open.
  await sandbox.fail({path: '/prismic/dashboard/product-contract', errorMessage: '未能載入條款', times: 2})
  await goToTerms(page)
  await expect(page.getByText('未能載入條款')).toBeVisible()
  const agreement = page.getByRole('checkbox', {name: /我已仔細閱讀/})
  await expect(agreement).toBeDisabled()
  // Terms without any clause count as missing.
  await page.route('**/product-contract*', route => route.fulfill({json: {success: true, data: {tnc: []}}}), {times: 1})
  await button(page, '重試').click()
  await expect(page.getByText('未能載入條款')).toBeHidden()
  await expect(agreement).toBeDisabled()
  await button(page, '重試').click()
  await page.getByText('9. 檔案上架條款').hover()
  await page.mouse.wheel(0, 2000)
  await agreement.click()

  await sandbox.fail({path: '/api/profile/submitReview', errorMessage: '系統繁忙'})
  const letThrough = await holdRequest(page, '**/api/profile/submitReview*')
  await button(page, '提交').click()
  // Neither the close button nor a notification closes the page while the request is in flight.
  await button(page, '關閉').first().click()
  await page.evaluate(() => window.phone.push('vakopro://conversation'))
  letThrough()
  await expect(page.getByText('系統繁忙')).toBeVisible()
  await expect(heading(page, '錯誤')).toBeVisible()
  await button(dialog(page).last(), '關閉').click()
  await expect(agreement).toBeChecked()
  await pressAgain(button(page, '提交'), heading(page, '成功建立檔案！'))
  await expect(button(page, '前往檔案')).toBeVisible()
})

test('without a contract the terms are shorter, and the new profile is switched off', async ({
  openApp,
  page,
  sandbox,
}) => {
  await openApp({
    as: 'pro@example.com',
    link: 'vakopro://settings',
    state: {profiles: {byId: {P13: {categories: ['OPSI'], needProListingContract: false, texts: {zh: null}}}}},
  })
  // The profile is in English, the app in Chinese.
  await goToTerms(page, 'Lok Yi Chinese')
  await expect(page.getByText('1. 報價服務條款')).toBeVisible()
  await expect(page.getByText('計劃詳情')).toBeHidden()
  await expect(page.getByRole('checkbox')).toHaveCount(1)
  await page.getByText('1. 報價服務條款').hover()
  await page.mouse.wheel(0, 2000)
  await page.getByRole('checkbox').click()
  await button(page, '提交').click()
  await expect(heading(page, '成功建立檔案！')).toBeVisible()
  expect((await sandbox.requests({path: '/prismic/dashboard/product-contract'})).at(-1)?.query).toMatchObject({
    type: 'ppl',
  })
  expect(await sandbox.bodies('/api/profile/off')).toEqual([{id: 'P13'}])
  expect(await sandbox.bodies('/api/profile/submitReview')).toEqual([])
  await button(page, '前往檔案').click()
  await expect(heading(page, 'Lok Yi Chinese')).toBeVisible()
})

test('a new profile can start with the data of another one', async ({openApp, page, sandbox}) => {
  await openApp({as: 'pro@example.com', link: 'vakopro://settings'})
  await openProfiles(page)
  await button(page, '新增').click()
  await chooseCategory(page, '學習進修', '學科補習', '英文補習')
  await expect(heading(page, '複製基本資料')).toBeVisible()
  await dialog(page).getByRole('radio', {name: '樂怡中文'}).click()
  await button(dialog(page), '確定').click()

  await expect(page.getByRole('textbox', {name: '專家或公司名稱'})).toHaveValue('樂怡中文')
  await expect(page.getByRole('textbox', {name: '服務明細 2'})).toHaveValue('閱讀理解')
  await expect(page.getByText('上環', {exact: true})).toBeVisible()
  expect((await sandbox.requests({path: '/api/profile/P13', method: 'GET'})).at(-1)?.query).toMatchObject({
    edit: 'true',
  })

  await button(page, '儲存並繼續').click()
  await expect(heading(page, '補充資料')).toBeVisible()
  // The other profile's introduction is plain text, which is converted.
  const plain = (await sandbox.state()).profiles.byId.P13.texts.zh.description as string
  expect(await saves(sandbox)).toMatchObject([
    {
      id: 'P101',
      categories: ['LAEN'],
      description: asRichText(plain),
      address: '上環永樂街 30 號',
      openYear: '2015',
      districts: [103],
    },
  ])
})
