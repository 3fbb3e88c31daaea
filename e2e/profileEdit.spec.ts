import type {Page} from '@playwright/test'
import {button, check, dialog, expect, heading, holdRequest, loseReply, pressAgain, test} from './app'
import type {OpenOptions, Sandbox} from './app'

const settings = {as: 'pro@example.com', link: 'vakopro://settings'}

/** Opens the first profile of the list for editing, in English. */
async function openFirst(openApp: (options: OpenOptions) => Promise<void>, page: Page) {
  await openApp({...settings, locale: 'en'})
  await button(page, 'Manage Profiles').click()
  await button(page, 'Edit Lok Yi Classes').click()
  await expect(heading(page, 'Math Tutoring')).toBeVisible()
}

/** Asks the pro to confirm that unsaved changes will be lost. */
const unsavedDialog = (page: Page) => dialog(page).filter({hasText: 'There are unconfirmed new changes'}).last()
const openMessages = (page: Page) => page.evaluate(() => window.phone.push('vakopro://conversation'))

/** All changes that the app sent. */
const written = (sandbox: Sandbox) => sandbox.writes(/^\/api\/(profile|ai)/)
const content = '/api/profile/P1/content'
const readsOf = async (sandbox: Sandbox, id = 'P1') =>
  (await sandbox.requests({path: `/api/profile/${id}`, method: 'GET'})).map(
    ({query}) => `${query.localeId} ${query.edit}`,
  )

async function closeError(page: Page, text: string) {
  await expect(dialog(page).last()).toContainText(text)
  await button(dialog(page).last(), 'Close').click()
  await expect(page.getByText(text)).toBeHidden()
}

test('only the changed fields of the basic information are saved, and kept if that fails', async ({
  openApp,
  page,
  sandbox,
}) => {
  await openFirst(openApp, page)
  await button(page, 'Edit Basic Information').click()
  const year = page.getByRole('textbox', {name: 'Experience'})
  await year.fill('')
  await year.blur()
  await expect(page.getByText('Invalid year')).toBeVisible()
  await expect(button(page, 'Save')).toBeDisabled()
  await year.fill('2015')
  await page.getByRole('textbox', {name: 'Name or Company Name'}).fill('Lok Yi Maths')

  await sandbox.fail({path: content, errorMessage: 'Busy'})
  await button(page, 'Save').click()
  await closeError(page, 'Busy')
  await expect(year).toHaveValue('2015')
  await pressAgain(button(page, 'Save'), heading(page, 'Lok Yi Maths'))
  await expect(page.getByText('11 Years Experience')).toBeVisible()
  const [, saved] = await written(sandbox)
  expect(saved).toEqual([
    content,
    {
      id: 'P1',
      fields: ['profileName', 'openYear'],
      profileName: 'Lok Yi Maths',
      openYear: '2015',
      localeId: 'en',
    },
  ])
  expect(await readsOf(sandbox)).toEqual(['en true', 'en true'])

  await button(page, 'Back').click()
  await expect(button(page, 'Edit Lok Yi Maths')).toBeVisible()
})

test('unsaved changes of a profile survive a restart of the app until they are saved', async ({
  openApp,
  page,
  sandbox,
}) => {
  const kept = () => page.evaluate(() => localStorage.getItem('formDrafts') ?? '')
  const name = page.getByRole('textbox', {name: 'Name or Company Name'})
  await openFirst(openApp, page)
  await button(page, 'Edit Basic Information').click()
  const year = page.getByRole('textbox', {name: 'Experience'})
  await year.fill('2015')
  await name.fill('Lok Yi Maths')
  await expect.poll(kept).toContain('Lok Yi Maths')
  // Changed on another device.
  await sandbox.patch({profiles: {byId: {P1: {openYear: '2012'}}}})
  await openFirst(openApp, page)
  await button(page, 'Edit Basic Information').click()
  await expect(name).toHaveValue('Lok Yi Maths')
  await expect(year).toHaveValue('2012')
  await button(page, 'Save').click()
  await expect.poll(kept).toBe('')
  expect(await sandbox.bodies(content)).toMatchObject([{fields: ['profileName'], profileName: 'Lok Yi Maths'}])
})

test('only sections that are cut off can be expanded', async ({openApp, page}) => {
  const en = {
    description: 'Maths for everybody.\nAsk me anything!',
    descriptionFormat: 'TEXT',
    serviceDetail: ['Notes', 'Tests', 'Reports', 'Advice'],
  }
  await openApp({...settings, locale: 'en', state: {profiles: {byId: {P1: {texts: {en}}}}}})
  await button(page, 'Manage Profiles').click()
  await button(page, 'Edit Lok Yi Classes').click()
  await expect(page.getByText('Maths for everybody.')).toBeVisible()
  // The first one opens the screen's menu, the last one belongs to the reviews.
  await expect(button(page, 'More')).toHaveCount(3)
  await button(page, 'More').nth(1).click()
  await expect(page.getByText('Advice')).toBeInViewport()
})

test('a price item can be added, changed to a price on request, and deleted', async ({openApp, page, sandbox}) => {
  await openFirst(openApp, page)
  const type = async (name: string, text: string) => {
    await dialog(page).getByRole('textbox', {name, exact: true}).fill(text)
  }
  const choose = async (now: string | RegExp, next: string) => {
    await button(dialog(page).first(), now).click()
    await page.getByRole('radio', {name: next, exact: true}).click()
    await expect(page.getByRole('radio')).toHaveCount(0)
  }
  await button(page, 'Add').click()
  await type('Item Title', 'Exam week')
  await type('Description', 'Every day 🎓')
  await type('Quote', '19.999')
  await expect(button(dialog(page), 'Save')).toBeDisabled()
  await type('Quote', '19.99')
  await choose('Class', 'Hour')
  // Restarts the app.
  await expect.poll(() => page.evaluate(() => localStorage.getItem('formDrafts') ?? '')).toContain('HOUR')
  await openFirst(openApp, page)
  await button(page, 'Add').click()
  await expect(button(dialog(page), 'Hour')).toBeVisible()
  await sandbox.fail({path: '/api/profile/P1/item', errorMessage: 'Busy'})
  await button(dialog(page), 'Save').click()
  await closeError(page, 'Busy')
  await expect(dialog(page).getByRole('textbox', {name: 'Item Title'})).toHaveValue('Exam week')
  await pressAgain(button(dialog(page), 'Save'), page.getByText('$19.99'))
  await expect(dialog(page)).toBeHidden()
  await expect(page.getByText('/Hour').last()).toBeVisible()
  const item = {subject: 'Exam week', description: 'Every day 🎓', localeId: 'en'}
  const added = ['/api/profile/P1/item', {...item, price: 1999, unit: 'HOUR'}]
  expect(await written(sandbox)).toEqual([added, added])

  await button(page, 'Edit Exam week').click()
  await choose(/^Price Fixed/, 'TBD')
  await button(dialog(page), 'Save').click()
  await expect(dialog(page)).toBeHidden()
  await expect(page.getByText('$19.99')).toBeHidden()

  await button(page, 'Delete Exam week').click()
  await expect(dialog(page)).toContainText('Delete this price item?')
  await button(dialog(page), 'Confirm Delete').click()
  await expect(page.getByText('Exam week')).toBeHidden()
  const [, , changed, deleted] = await written(sandbox)
  expect(changed).toEqual([expect.stringMatching(/^\/api\/profile\/item\//), {...item, action: 'U'}])
  expect(deleted).toEqual([changed?.[0], {action: 'D', localeId: 'en'}])

  await test.step('an item that arrived before a restart is not kept as unsaved', async () => {
    await button(page, 'Add').click()
    await type('Item Title', 'Mock exam')
    await type('Description', 'Two hours')
    await type('Quote', '20')
    await expect.poll(() => page.evaluate(() => localStorage.getItem('formDrafts') ?? '')).toContain('"20"')
    await loseReply(page, '**/api/profile/P1/item*')
    await button(dialog(page), 'Save').click()
    await expect(dialog(page).last()).toContainText('Network Error')
    await openFirst(openApp, page)
    await expect(button(page, 'Edit Mock exam')).toBeVisible()
    await button(page, 'Add').click()
    // Stored text would show by now.
    await page.waitForTimeout(500)
    await expect(dialog(page).getByRole('textbox', {name: 'Item Title'})).toHaveValue('')
  })
})

test('the service methods follow from the chosen areas', async ({openApp, page, sandbox}) => {
  await openApp({
    ...settings,
    locale: 'en',
    state: {profiles: {byId: {P1: {travelTypes: ['TOPROVIDER'], serviceDistricts: []}}}},
  })
  await button(page, 'Manage Profiles').click()
  await button(page, 'Edit Lok Yi Classes').click()
  await button(page, 'Edit Service Method').click()
  const sheet = dialog(page)
  const choose = async (field: RegExp, region: string, ...names: string[]) => {
    await page.getByRole('button', {name: field}).click()
    const group = sheet.getByRole('button', {name: region, exact: true})
    if ((await group.getAttribute('aria-expanded')) === 'false') await group.click()
    for (const name of names) await check(sheet.getByRole('checkbox', {name, exact: true}))
  }
  const shop = page.getByRole('button', {name: /^Store Address/})
  await shop.click()
  await button(sheet, 'Clear All').click()
  await button(sheet, 'Confirm').click()
  await expect(page.getByRole('alert')).toHaveText('Required')
  await expect(button(page, 'Save')).toBeDisabled()
  await shop.click()
  await sheet.getByRole('textbox').fill('Central')
  await sheet.getByRole('radio', {name: 'Central', exact: true}).click()
  await button(sheet, 'Confirm').click()
  await choose(/^On-site Service Areas/, 'Kowloon', 'Mong Kok', 'Kowloon City')
  await button(sheet, 'Confirm').click()
  await expect(page.getByRole('button', {name: 'On-site Service Areas Mong Kok, Kowloon City'})).toBeVisible()
  await choose(/^On-site Service Areas/, 'Kowloon', 'Hung Hom')
  await button(sheet, 'Close').click()
  await expect(page.getByRole('button', {name: 'On-site Service Areas Mong Kok, Kowloon City'})).toBeVisible()
  await page.getByRole('switch', {name: 'Remote Service'}).click()
  await button(page, 'Save').click()

  await expect(page.getByText('On-site', {exact: true})).toBeVisible()
  await expect(page.getByText('Mong Kok', {exact: true})).toBeVisible()
  await expect(page.getByText('Remote', {exact: true})).toBeVisible()
  expect(await written(sandbox)).toMatchObject([
    [
      content,
      {
        fields: ['serviceDistricts', 'remote', 'travelTypes'],
        remote: true,
        travelTypes: ['TOCUSTOMER', 'TOPROVIDER', 'REMOTE'],
        localeId: 'en',
      },
    ],
  ])
})

test('districts whose names load late show once these arrive, and are kept on saving', async ({
  openApp,
  page,
  sandbox,
}) => {
  await sandbox.fail({path: '/api/district', status: 502})
  await openApp({...settings, locale: 'en'})
  await button(page, 'Manage Profiles').click()
  await expect.poll(() => sandbox.requests({path: '/api/district'})).toHaveLength(1)
  const letThrough = await holdRequest(page, '**/api/district**')
  await button(page, 'Edit Lok Yi Classes').click()
  await button(page, 'Edit Service Method').click()
  const field = page.getByRole('button', {name: /^On-site Service Areas/})
  await expect(field).toContainText('Loading districts…')
  letThrough()
  await expect(field).toContainText('All Hong Kong')
  await field.click()
  await dialog(page).getByRole('textbox').fill('Sha Tin')
  await dialog(page).getByText('Sha Tin', {exact: true}).click()
  await button(dialog(page), 'Confirm').click()
  await button(page, 'Save').click()
  await expect(button(page, 'Edit Service Method')).toBeVisible()
  const [[, saved] = []] = await written(sandbox)
  expect(saved).toMatchObject({
    fields: ['serviceDistricts', 'travelTypes'],
    serviceDistricts: [51, 601, 603, 604, 606, 1401],
  })
})

test('a notification asks only once about unsaved changes on two screens', async ({openApp, page, sandbox}) => {
  await openFirst(openApp, page)
  await sandbox.fail({path: content, errorMessage: 'Busy'})
  await button(page, 'Add Plan').click()
  for (const name of ['Plan Name', 'Details', 'Price']) {
    await dialog(page).getByRole('textbox', {name, exact: true}).fill('100')
  }
  await button(dialog(page), 'Save').click()
  await closeError(page, 'Busy')
  await button(page, 'Edit Basic Information').click()
  await page.getByRole('textbox', {name: 'Experience'}).fill('2015')
  await openMessages(page)
  await button(unsavedDialog(page), 'Return').click()
  await expect(heading(page, 'Messages')).toBeVisible()
})

test('plans and links are saved on their own, and a failure keeps what was typed', async ({openApp, page, sandbox}) => {
  await openFirst(openApp, page)
  const type = (name: string, text: string) => dialog(page).getByRole('textbox', {name, exact: true}).fill(text)
  await sandbox.fail({path: content, errorMessage: 'Busy'})
  await button(page, 'Add Plan').click()
  await type('Plan Name', 'June')
  await type('Details', 'Off the first month')
  await type('Price', '100')
  await button(dialog(page), 'Save').click()
  await closeError(page, 'Busy')
  await openMessages(page)
  await button(unsavedDialog(page), 'Cancel').click()
  await expect(dialog(page)).toBeHidden()
  // Another section is saved in the meantime.
  await button(page, 'Edit Basic Information').click()
  await page.getByRole('textbox', {name: 'Experience'}).fill('2015')
  await button(page, 'Save').click()
  await expect(page.getByText('11 Years Experience')).toBeVisible()
  await button(page, 'Add Plan').click()
  await expect(dialog(page).getByRole('textbox', {name: 'Plan Name'})).toHaveValue('June')
  await button(dialog(page), 'Save').click()
  await expect(button(page, 'Edit June')).toBeVisible()
  await expect(button(page, 'Add Plan')).toBeHidden()
  const [, , saved] = await written(sandbox)
  expect(saved).toMatchObject([
    content,
    {fields: ['promotionPlan'], promotionPlan: [{name: 'Trial lesson'}, {name: 'Bring a friend'}, {name: 'June'}]},
  ])
  await sandbox.fail({path: content, errorMessage: 'Busy'})
  await button(page, 'Edit June').click()
  await type('Plan Name', 'July')
  await button(dialog(page), 'Save').click()
  await closeError(page, 'Busy')
  await button(page, 'Delete Trial lesson').click()
  await button(dialog(page), 'Confirm').click()
  await expect(button(page, 'Add Plan')).toBeVisible()
  await button(page, 'Edit June').click()
  await expect(dialog(page).getByRole('textbox', {name: 'Plan Name'})).toHaveValue('July')
  await button(dialog(page), 'Save').click()
  await expect(button(page, 'Edit July')).toBeVisible()
  await button(page, 'Add Plan').click()
  await expect(dialog(page).getByRole('textbox', {name: 'Plan Name'})).toHaveValue('')
  await button(dialog(page), 'Close').click()
  await expect(dialog(page)).toBeHidden()

  await button(page, 'Edit Social Media').click()
  await type('Website', 'http://www.example.org')
  await dialog(page).getByRole('textbox', {name: 'Website'}).blur()
  await expect(dialog(page)).toContainText('Invalid url. i.e. https://')
  await expect(button(dialog(page), 'Save')).toBeDisabled()
  await type('Website', '')
  await button(dialog(page), 'Save').click()
  await expect(page.getByText('https://www.example.org/lok-yi')).toBeHidden()
  expect((await written(sandbox)).at(-1)).toEqual([content, {id: 'P1', fields: ['website'], localeId: 'en'}])
})

test('a missing language version is translated from the other one, and both can be edited', async ({
  openApp,
  page,
  sandbox,
}) => {
  const others = Object.fromEntries([1, 2, 3, 4, 5, 6].map(id => [`P${id}`, null]))
  // The app is in English, the profile only in Chinese.
  await openApp({...settings, locale: 'en', state: {profiles: {byId: others}}})
  const before = (await sandbox.state()).profiles.byId.P7.texts.zh
  await button(page, 'Manage Profiles').click()
  await button(page, 'Edit 晴瑜伽').click()
  await expect(button(page, 'Preview')).toBeVisible()
  await button(page, 'Back').last().click()
  await button(page, 'Chinese').click()
  await button(page, 'Create English').click()
  await expect(dialog(page)).toContainText('Copy and translate from Chinese to English.')
  await button(dialog(page), 'Confirm').click()
  await expect(heading(page, '[EN] 晴瑜伽')).toBeVisible()
  expect((await written(sandbox)).map(([path]) => path)).toEqual([
    '/api/ai/simple',
    '/api/profile/P7/translate',
    '/api/profile/P7/content',
  ])
  expect(await readsOf(sandbox, 'P7')).toEqual(['zh-hk true', 'zh-hk true', 'en true'])
  expect((await sandbox.state()).profiles.byId.P7.texts.zh).toEqual(before)

  const planField = (name: string) => dialog(page).getByRole('textbox', {name, exact: true})
  await button(page, 'Add Plan').click()
  for (const [name, text] of [
    ['Plan Name', 'June'],
    ['Details', 'Outdoors'],
    ['Price', '100'],
  ] as const)
    await planField(name).fill(text)
  await sandbox.fail({path: '/api/profile/P7/content', errorMessage: 'Busy'})
  await button(dialog(page), 'Save').click()
  await closeError(page, 'Busy')

  await button(page, 'More').first().click()
  await dialog(page).getByRole('radio', {name: 'Select Language'}).click()
  await button(dialog(page), 'Confirm').click()
  await dialog(page).getByRole('radio', {name: 'Chinese'}).click()
  await button(dialog(page), 'Save').click()
  await expect(heading(page, '晴瑜伽')).toBeVisible()
  await button(page, 'Add Plan').click()
  await expect(planField('Plan Name')).toHaveValue('')
  await button(dialog(page), 'Close').click()
  await button(page, 'Edit Basic Information').click()
  await page.getByRole('textbox', {name: 'Name or Company Name'}).fill('晴天瑜伽')
  await button(page, 'Save').click()
  await expect(heading(page, '晴天瑜伽')).toBeVisible()
  expect((await written(sandbox)).at(-1)).toMatchObject([
    '/api/profile/P7/content',
    {localeId: 'zh-hk', profileName: '晴天瑜伽'},
  ])

  await test.step('the list shows the profile in the language of the list', async () => {
    await button(page, 'Back').last().click()
    await expect(heading(page, '晴天瑜伽')).toBeVisible()
  })
})

test('a late reply for one profile does not replace the profile opened after it', async ({openApp, page, sandbox}) => {
  await openApp({...settings, locale: 'en'})
  await button(page, 'Manage Profiles').click()
  await sandbox.fail({path: '/api/profile/P1', method: 'GET', delay: 2000})
  const lateReply = page.waitForResponse(/\/api\/profile\/P1\?/)
  await button(page, 'Edit Lok Yi Classes').click()
  await button(page, 'Back').last().click()
  await sandbox.fail({path: '/api/profile/P2', method: 'GET', errorMessage: 'Busy'})
  await button(page, 'Edit Clear Sky Photo').click()
  await closeError(page, 'Busy')
  await lateReply
  await expect(button(page, 'Preview')).toBeHidden()
  await button(page, 'Try again').click()
  await expect(button(page, 'Preview')).toBeVisible()
  await expect(heading(page, 'Clear Sky Photo')).toBeVisible()
})

test('the pages that no button leads to can still change the service and the prices', async ({
  openApp,
  page,
  sandbox,
}) => {
  await openFirst(openApp, page)
  const visit = (name: string) => page.evaluate(screen => window.phone.screen(screen), name)
  await visit('ProfileEditCategory')
  await button(page, 'Clear').click()
  await button(page, 'Back').last().click()
  await button(unsavedDialog(page), 'Cancel').click()
  await button(page, 'Music').click()
  await dialog(page).getByText('Keyboard Lessons').click()
  await dialog(page).getByRole('radio').first().click()
  await button(dialog(page), 'Confirm').click()
  await expect
    .poll(() => written(sandbox))
    .toMatchObject([[content, {fields: ['categories'], categories: [expect.stringMatching(/^L/)]}]])
  await expect(button(page, 'Preview')).toBeVisible()

  await visit('ProfileEditPriceList')
  const course = button(page, /^Summer bridging course/)
  await course.click()
  await dialog(page).getByRole('textbox').first().fill('Summer course')
  await button(dialog(page), 'Close').first().click()
  await expect(dialog(page)).toBeHidden()
  await course.click()
  await button(dialog(page), 'Delete this price item').click()
  await button(dialog(page).last(), 'Confirm').click()
  await expect(page.getByText('Price item deleted')).toBeVisible()
  await expect(page.getByText('Summer bridging course')).toBeHidden()
})

test('an introduction on its own screen is discarded on going back, unless it is saved', async ({
  openApp,
  page,
  sandbox,
}) => {
  await openApp({as: 'pro@example.com', link: 'vakopro://settings'})
  await button(page, '編輯專家檔案').click()
  await button(page, '編輯 樂怡教室').click()
  await expect(page.getByText('你好，我是樂怡！').first()).toBeVisible()
  const editor = page.getByRole('textbox', {name: '撰寫自我介紹'})
  const write = async (text: string) => {
    await page.evaluate(() => window.phone.screen('ProfileEditDescription'))
    await editor.click()
    await page.keyboard.type(text)
  }
  await write('dropped')
  await page.goBack()
  await expect(editor).toBeHidden()
  await write('kept')
  await expect(editor).not.toContainText('dropped')
  await button(page, '完成').click()
  await button(page, '儲存').click()
  await expect(editor).toBeHidden()
  await expect(dialog(page)).toBeHidden()
  expect(await sandbox.bodies(content)).toMatchObject([{description: expect.stringContaining('kept')}])
})

test('closing a form discards its text, but shows changes that arrived despite an error', async ({
  openApp,
  page,
  sandbox,
}) => {
  await openFirst(openApp, page)
  const type = (name: string, text: string) => dialog(page).first().getByRole('textbox', {name, exact: true}).fill(text)
  const sheets = [
    ['Edit Social Media', 'Website', 'https://www.example.org/lok-yi'],
    ['Add', 'Item Title', ''],
    ['Add Plan', 'Plan Name', ''],
  ] as const
  for (const [sheet, name, before] of sheets) {
    const typed = dialog(page).first().getByRole('textbox', {name, exact: true})
    await button(page, sheet).click()
    await typed.fill('https://a.hk')
    await openMessages(page)
    await button(unsavedDialog(page), 'Cancel').click()
    await expect(typed).toHaveValue('https://a.hk')
    await button(dialog(page), 'Close').click()
    await expect(dialog(page)).toBeHidden()
    await button(page, sheet).click()
    await expect(typed).toHaveValue(before)
    await button(dialog(page), 'Close').click()
    await expect(dialog(page)).toBeHidden()
  }

  await button(page, 'Add').click()
  await type('Item Title', 'Exam week')
  await type('Description', 'Every day')
  await type('Quote', '20')
  await loseReply(page, '**/api/profile/P1/item*')
  await button(dialog(page), 'Save').click()
  await closeError(page, 'Network Error')
  await button(dialog(page), 'Close').click()
  await expect(button(page, 'Edit Exam week')).toBeVisible()
  expect(await written(sandbox)).toHaveLength(1)

  await button(page, 'Edit Basic Information').click()
  const name = page.getByRole('textbox', {name: 'Name or Company Name'})
  await name.fill('Lok Yi Maths')
  await loseReply(page, `**${content}*`)
  await button(page, 'Save').click()
  await closeError(page, 'Network Error')
  await button(page, 'Back').last().click()
  await expect(heading(page, 'Lok Yi Maths')).toBeVisible()
  // The form starts with the new name, so that it can be changed back.
  await button(page, 'Edit Basic Information').click()
  await expect(name).toHaveValue('Lok Yi Maths')
})

test('a late reply to a save does not close the screen that was opened since then', async ({openApp, page}) => {
  await openFirst(openApp, page)
  await button(page, 'Edit Basic Information').click()
  const name = page.getByRole('textbox', {name: 'Name or Company Name'})
  const save = async (typed: string) => {
    await name.fill(typed)
    const letThrough = await holdRequest(page, '**/api/profile/P1/content*')
    await button(page, 'Save').click()
    return letThrough
  }
  const open = async (link: string) => page.evaluate(address => window.phone.push(address), link)

  const letFirstThrough = await save('Lok Yi Maths')
  await open('vakopro://requests/R24050101')
  // Found by its text, since the saving indicator covers the screen.
  await expect(page.getByText(/^Place a Quote/)).toBeVisible()
  letFirstThrough()
  await button(page, /^Place a Quote/).hover()
  await button(page, 'Back').last().click()
  await expect(name).toHaveValue('Lok Yi Maths')
  // A press soon after another one on the same button is ignored.
  await page.waitForTimeout(1000)

  const letSecondThrough = await save('Lok Yi')
  await open('vakopro://conversation')
  letSecondThrough()
  await button(page, 'All profiles').click()
  await expect(dialog(page)).toBeVisible()
})
