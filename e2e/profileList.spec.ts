import type {Page} from '@playwright/test'
import {button, dialog, expect, pickService, pressAgain, test} from './app'
import type {Sandbox} from './app'

const openList = (page: Page) => button(page, 'Manage Profiles').click()

/** Removes all profiles but these, so that their cards are rendered without scrolling. */
const only = (...ids: string[]) =>
  Object.fromEntries(
    Array.from({length: 14}, (_, at) => `P${at + 1}`)
      .filter(id => !ids.includes(id))
      .map(id => [id, null]),
  )
const written = (sandbox: Sandbox) => sandbox.writes(/^\/api\/profile/)
const listsAsked = async (sandbox: Sandbox) =>
  (await sandbox.requests({path: '/api/profile', method: 'GET'})).map(({query}) => query.localeId)

test('profiles can be published and shown in the other language, and list what is missing', async ({
  openApp,
  page,
  sandbox,
}) => {
  await openApp({
    as: 'pro@example.com',
    locale: 'en',
    link: 'vakopro://settings',
    state: {accounts: {users: {pro: {realNameVerifyStatus: 'NEED_UPLOAD'}}}, profiles: {byId: only('P4', 'P5')}},
  })
  await openList(page)
  await expect(page.getByRole('heading', {name: 'Profiles'})).toBeVisible()
  await expect(page.getByText('Verify account to receive jobs.')).toBeVisible()
  await expect(button(page, 'Verify Now')).toBeVisible()
  await expect(page.getByRole('switch', {name: 'Cannot Publish Uncle Keung'})).toBeDisabled()

  await sandbox.fail({path: '/api/profile/on', errorMessage: 'Busy'})
  await page.getByRole('switch', {name: 'Unpublished Festive Decor'}).click()
  await expect(dialog(page)).toContainText('Busy')
  await button(dialog(page), 'Close').click()
  await expect(page.getByRole('switch', {name: 'Unpublished Festive Decor'})).not.toBeChecked()

  await button(page, /^Profile Progress: 9\/12/).click()
  await expect(dialog(page)).toContainText('Profile Tips')
  await expect(dialog(page)).toContainText('Completed:9/12')
  await expect(dialog(page)).toContainText('Media (3/5)')
  await button(dialog(page), 'Close').click()
  await expect(dialog(page)).toBeHidden()

  await page.getByRole('switch', {name: 'Unpublished Festive Decor'}).click()
  await expect(page.getByRole('switch', {name: 'Published Festive Decor'})).toBeChecked()
  expect(await written(sandbox)).toEqual([
    ['/api/profile/on', {id: 'P4'}],
    ['/api/profile/on', {id: 'P4'}],
  ])

  // If the other language fails to load, the list keeps its language.
  await sandbox.fail({path: '/api/profile', method: 'GET', errorMessage: 'Busy'})
  await button(page, 'Chinese').click()
  await button(dialog(page), 'Close').click()
  await pressAgain(button(page, 'Chinese'), page.getByRole('heading', {name: '節日佈置'}))
  await page.getByRole('heading', {name: '節日佈置'}).hover()
  await page.mouse.down()
  await page.mouse.move(200, 500, {steps: 5})
  await page.mouse.up()
  await expect.poll(() => listsAsked(sandbox)).toEqual(['en', 'en', 'zh-hk', 'zh-hk', 'zh-hk'])
  await expect(button(page, 'English')).toBeVisible()

  // The preview shows the language of the list.
  await button(page, 'Preview 節日佈置').click()
  await expect(page.getByRole('heading', {name: 'Preview'})).toBeVisible()
  await expect(page.getByText('安裝及清場').first()).toBeVisible()
})

test('a draft is deleted with one request, and its message shows only once', async ({openApp, page, sandbox}) => {
  await openApp({
    as: 'pro@example.com',
    locale: 'en',
    link: 'vakopro://settings',
    state: {profiles: {byId: only('P4', 'P12', 'P13')}},
  })
  await openList(page)
  await button(page, 'Delete 寵物託管').click()
  await expect(dialog(page)).toContainText('Are you sure you want to delete this profile?')
  await button(dialog(page), 'Cancel').click()
  await button(page, 'Delete Lok Yi Chinese').click()
  await button(dialog(page), 'Delete').click()
  await expect(page.getByText('Lok Yi Chinese deleted successfully')).toBeVisible()
  await expect(page.getByRole('heading', {name: 'Lok Yi Chinese'})).toBeHidden()
  expect(await written(sandbox)).toEqual([['/api/profile/P13/delete', undefined]])

  await expect(page.getByText('deleted successfully')).toBeHidden()
  await button(page, 'Back').click()
  await openList(page)
  await expect(page.getByRole('heading', {name: 'Festive Decor'})).toBeVisible()
  await expect(page.getByText('deleted successfully')).toBeHidden()
})

for (const [which, state] of [
  ['the first', {profiles: {byId: only()}}],
  ['another', {}],
] as const) {
  test(`${which} unfinished profile is at the top of the list, named after its service`, async ({openApp, page}) => {
    await openApp({as: 'pro@example.com', locale: 'en', link: 'vakopro://settings', state})
    await openList(page)
    if (which === 'another') {
      await expect(button(page, /^Preview/).first()).toBeVisible()
      await page.mouse.move(200, 500)
      await page.mouse.wheel(0, 1500)
    } else {
      await expect(page.getByText('No profile')).toBeVisible()
    }
    await button(page, 'Add').last().click()
    await button(page, 'Renovation & Repair').click()
    await dialog(page).getByText('Appliance Repair').click()
    await pickService(page, 'Air-Con Repair')
    await button(dialog(page), 'Confirm').click()
    if (which === 'another') await button(dialog(page), 'No, Thanks').click()
    await expect(page.getByRole('heading', {name: 'Basic Information'})).toBeVisible()
    // The way back leads through the wizard's first page.
    await pressAgain(button(page, 'Back').last(), page.getByRole('heading', {name: 'Profiles'}))
    await expect(button(page, 'Delete Air-Con Repair')).toBeInViewport({ratio: 1})
  })
}

test('an old profile with several services passes its content on to a new one', async ({openApp, page, sandbox}) => {
  await openApp({
    as: 'pro@example.com',
    locale: 'en',
    link: 'vakopro://settings',
    state: {profiles: {byId: only('P14')}},
  })
  await openList(page)
  await button(page, /^Will Disable Soon/).click()
  for (const service of ['Drain Unblocking', 'Air-Con Repair', 'Furniture Assembly']) {
    await expect(dialog(page).getByText(service, {exact: true})).toBeVisible()
  }
  await button(dialog(page), 'Update Services').click()
  await expect(page.getByRole('heading', {name: 'Select Services'})).toBeVisible()
  await button(page, 'Renovation & Repair').click()
  await dialog(page).getByText('Appliance Repair').click()
  await pickService(page, 'Air-Con Repair')
  await button(dialog(page), 'Confirm').click()

  const name = page.getByRole('textbox', {name: 'Name or Company Name'})
  await expect(name).toHaveValue('Ming’s Repairs')
  expect(await written(sandbox)).toMatchObject([
    ['/api/profile', {fields: ['categories'], categories: ['HDAC'], copyFromProfile: 'P14', status: 'DRAFT'}],
    ['/api/profile', {id: 'P101', categories: ['HDAC'], descriptionFormat: 'JSON', status: 'DRAFT'}],
  ])
  // The way back leads through the wizard's first page.
  await pressAgain(button(page, 'Back').last(), page.getByText('Profile and data migrated.'))
  await expect(page.getByRole('heading', {name: 'Ming’s Repairs'})).toBeVisible()
  await expect(button(page, /^Will Disable Soon/)).toBeVisible()
})
