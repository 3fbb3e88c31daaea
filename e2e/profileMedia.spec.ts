import type {Page} from '@playwright/test'
import {
  button,
  dialog,
  expect,
  heading,
  holdRequest,
  loseReply,
  pressAgain,
  pressInSheet,
  signInByPassword,
  test,
} from './app'
import type {Sandbox} from './app'

test.use({hasTouch: true})

/** Options that open the app with only this profile, so that its card is in view. */
const listOf = (kept: string) => ({
  as: 'pro@example.com',
  locale: 'en',
  link: 'vakopro://settings',
  state: {
    profiles: {
      byId: Object.fromEntries(
        Array.from({length: 14}, (_, at) => `P${at + 1}`)
          .filter(id => id !== kept)
          .map(id => [id, null]),
      ),
    },
  },
})
const written = (sandbox: Sandbox) => sandbox.writes(/^\/api\/profile/)

/** A picture with a left and a right colour. */
const picture = (name: string, left = 'teal', right = left) => ({
  name: `${name}.svg`,
  mimeType: 'image/svg+xml',
  buffer: Buffer.from(
    `<svg xmlns="http://www.w3.org/2000/svg" width="800" height="400"><rect width="400" height="400" fill="${left}"/>` +
      `<rect x="400" width="400" height="400" fill="${right}"/></svg>`,
  ),
})
async function choose(page: Page, name: string, ...pictures: ReturnType<typeof picture>[]) {
  const choosing = page.waitForEvent('filechooser')
  await button(page, name).click()
  await (await choosing).setFiles(pictures)
}

const addToCard = async (page: Page, name: string) => {
  await choose(page, 'Upload a picture', picture(name))
  await button(dialog(page), 'Save').click()
}
const deleteFirst = async (page: Page) => {
  await button(page, 'Delete 1').click()
  await button(dialog(page), 'Delete').click()
}
const savedMessage = (page: Page) => page.getByText('Photos & Videos updated successfully')
const storedDrafts = (page: Page) => page.evaluate(() => localStorage.getItem('formDrafts') ?? '')

test('photos can be added, described and sorted, and are only kept if they are saved', async ({
  openApp,
  page,
  sandbox,
}) => {
  await openApp(listOf('P5'))
  await button(page, 'Manage Profiles').click()
  await button(page, 'Media 1/3').click()
  await expect(heading(page, 'Photos & Videos')).toBeVisible()

  await choose(page, 'Add', picture('new'), picture('last'))
  await expect(button(dialog(page), 'Save')).toBeVisible()
  await button(dialog(page), 'Save').click()
  await expect(button(page, 'Edit 5')).toBeVisible()
  expect(await sandbox.requests({method: 'PUT'})).toHaveLength(2)

  await button(page, 'Edit 4').click()
  await dialog(page).getByRole('textbox', {name: 'Description (Optional)'}).fill('Before and after')
  await button(dialog(page), 'Save').click()
  await expect(page.getByText('Description: Before and after')).toBeVisible()
  await button(page, 'Media 5').dragTo(button(page, 'Media 1'))
  await button(page, 'Edit 1').click()
  await expect(dialog(page).getByText('Cover Image')).toBeVisible()
  await button(dialog(page), 'Close').click()
  expect(await written(sandbox)).toEqual([])

  // Restarts the app.
  await expect.poll(() => storedDrafts(page)).toContain('Before and after')
  await openApp(listOf('P5'))
  await button(page, 'Manage Profiles').click()
  await button(page, 'Media 1/3').click()
  await expect(button(page, 'Edit 5')).toBeVisible()

  await sandbox.fail({path: '/api/profile/media', errorMessage: 'Busy'})
  await button(page, 'Save').click()
  await expect(dialog(page)).toContainText('Busy')
  await button(dialog(page), 'Close').click()
  await pressAgain(button(page, 'Save'), savedMessage(page))
  const [refused, saved, ...more] = await written(sandbox)
  expect(more).toEqual([])
  expect(saved).toEqual(refused)
  const {medias} = saved?.[1] as {medias: {id: string; mediaUrl: string; subject?: string}[]}
  expect(medias.map(({id, mediaUrl}) => (id.startsWith('P5') ? id : mediaUrl.split('/').pop()))).toEqual([
    'last.jpg',
    'P5-M1',
    'P5-M2',
    'P5-M3',
    'new.jpg',
  ])
  expect(medias[4]?.subject).toBe('Before and after')

  await test.step('unsaved changes are discarded', async () => {
    await deleteFirst(page)
    await expect(button(page, 'Edit 5')).toBeHidden()
    await button(page, 'Back').click()
    await expect(button(page, 'Media 1/5').locator('img')).toHaveAttribute('src', /last\.jpg/)
    await button(page, 'Media 1/5').click()
    await expect(button(page, 'Edit 5')).toBeVisible()
  })
})

test('a photo opens without a connection, and the unsaved changes stay', async ({openApp, page, context}) => {
  const viewerCode = page.waitForResponse(/\/assets\/ImageViewer-/)
  await openApp(listOf('P5'))
  await button(page, 'Manage Profiles').click()
  await button(page, 'Media 1/3').click()
  await deleteFirst(page)
  await expect(button(page, 'Edit 3')).toBeHidden()
  await (await viewerCode).finished()
  await context.setOffline(true)
  await button(page, 'Media 1').click()
  await button(dialog(page), 'Back').click()
  await expect(button(page, 'Edit 2')).toBeVisible()
  await expect(button(page, 'Edit 3')).toBeHidden()
})

test('adding photos loses neither those still being saved nor those from another device', async ({
  openApp,
  page,
  sandbox,
}) => {
  await openApp(listOf('P5'))
  await button(page, 'Manage Profiles').click()
  const letThrough = await holdRequest(page, '**/api/profile/media**')
  await addToCard(page, 'new')
  await button(page, 'Media 1/3').click()
  await expect(heading(page, 'Photos & Videos')).toBeVisible()
  await expect(button(page, 'Save')).toBeHidden()
  letThrough()
  await expect(button(page, 'Edit 4')).toBeVisible()
  // The profile is fetched again after the save, but the reply never comes.
  let readings = 0
  await page.route('**/api/profile/P5?**', async route => {
    if (++readings !== 2) await route.continue()
  })
  await button(page, 'Save').click()
  await expect(savedMessage(page)).toBeVisible()
  await button(page, 'Back').click()
  await addToCard(page, 'last')
  await button(page, 'Media 1/5').click()
  await expect(button(page, 'Edit 5')).toBeVisible()

  const {medias} = (await sandbox.state()).profiles.byId.P5
  const more = ['one', 'two'].map(id => ({...medias[0], id, mediaUrl: `${medias[0].mediaUrl}?${id}`}))
  await sandbox.patch({profiles: {byId: {P5: {medias: [...medias, ...more]}}}})
  await deleteFirst(page)
  await button(page, 'Save').click()
  await expect(button(page, 'Edit 6')).toBeVisible()
  await button(page, 'Back').click()
  await expect(button(page, 'Media 1/6')).toBeVisible()
})

test('photos that failed to save are kept in the editor, even if the pro has left it', async ({
  openApp,
  page,
  sandbox,
}) => {
  await openApp(listOf('P5'))
  await button(page, 'Manage Profiles').click()
  await sandbox.fail({path: '/api/profile/media', errorMessage: 'Busy'})
  await addToCard(page, 'refused')
  await button(dialog(page).filter({hasText: 'Busy'}), 'Close').click()
  await expect(button(page, 'Edit 4')).toBeVisible()
  await button(page, 'Save').click()
  await expect(savedMessage(page)).toBeVisible()
  const idsOf = async () => (await sandbox.state()).profiles.byId.P5.medias.map(({id}: {id: string}) => id)
  const [, ...kept] = await idsOf()

  await deleteFirst(page)
  await sandbox.fail({path: '/api/profile/media', errorMessage: 'Busy', times: 2})
  const letThrough = await holdRequest(page, '**/api/profile/media**')
  await button(page, 'Save').click()
  // Changes made after that are discarded on going back.
  await deleteFirst(page)
  await expect(button(page, 'Edit 3')).toBeHidden()
  await button(page, 'Back').click()
  await expect(button(page, 'Media 1/4')).toBeVisible()
  // Stored in case the phone ends the app before the reply.
  expect(await storedDrafts(page)).toContain('medias-P5')
  await button(page, 'Back').click()
  await expect(button(page, 'Manage Profiles')).toBeVisible()
  letThrough()
  await button(dialog(page).filter({hasText: 'Busy'}), 'Close').click()
  await expect(button(page, 'Edit 3')).toBeVisible()
  await expect(button(page, 'Edit 4')).toBeHidden()
  await button(page, 'Save').click()
  await button(dialog(page).filter({hasText: 'Busy'}), 'Close').click()
  await pressAgain(button(page, 'Save'), savedMessage(page))
  expect(await idsOf()).toEqual(kept)
  await expect.poll(() => storedDrafts(page)).toBe('')
})

test('unsaved photos survive a restart and an expired session', async ({openApp, page, sandbox}) => {
  await openApp(listOf('P5'))
  await button(page, 'Manage Profiles').click()
  // After the restart the list is in the app's language again.
  await button(page, 'Chinese').click()
  await expect(button(page, 'English')).toBeVisible()
  await button(page, 'Media 1/3').click()
  await choose(page, 'Add', picture('left'))
  await button(dialog(page), 'Save').click()
  await expect.poll(() => storedDrafts(page)).toContain('left.jpg')
  await openApp({...listOf('P5'), locale: 'zh-hk'})
  await button(page, '編輯專家檔案').click()
  await button(page, '媒體檔案 1/3').click()
  await expect(button(page, '編輯 4')).toBeVisible()
  await button(page, '儲存').click()
  await expect(page.getByText('相片及影片 編輯成功')).toBeVisible()
  await button(page, '返回').click()

  await sandbox.fail({path: '/api/profile/media', errorCode: '00000', errorMessage: '你已在另一部裝置登入。'})
  await choose(page, '上傳圖片', picture('late'))
  await button(dialog(page), '儲存').click()
  await button(dialog(page).filter({hasText: '你已在另一部裝置登入。'}), '登入').click()
  await signInByPassword(page, '91234567')
  // New photos are saved as usual, and the waiting one is kept.
  await choose(page, '上傳圖片', picture('other'))
  await button(dialog(page), '儲存').click()
  await expect(button(page, '媒體檔案 1/5')).toBeVisible()
  await sandbox.fail({path: '/api/profile/media', errorMessage: '系統繁忙'})
  await choose(page, '上傳圖片', picture('refused'))
  await button(dialog(page), '儲存').click()
  await button(dialog(page).filter({hasText: '系統繁忙'}), '關閉').click()
  await expect(button(page, '編輯 7')).toBeVisible()

  // Going back discards them.
  await button(page, '返回').click()
  await button(page, '媒體檔案 1/5').click()
  await expect(button(page, '編輯 5')).toBeVisible()
  await expect(button(page, '編輯 6')).toBeHidden()
  const {medias} = (await sandbox.state()).profiles.byId.P5
  expect(medias.slice(3).map(({mediaUrl}: {mediaUrl: string}) => mediaUrl.split('/').pop())).toEqual([
    'left.jpg',
    'other.jpg',
  ])
})

test('photos of one profile that failed to save do not replace the unsaved ones of another', async ({
  openApp,
  page,
  sandbox,
}) => {
  const {state, ...device} = listOf('P5')
  const {P6: _, ...removed} = state.profiles.byId
  await openApp({...device, state: {profiles: {byId: removed}}})
  await button(page, 'Manage Profiles').click()
  const choosing = page.waitForEvent('filechooser')
  await button(page, 'Upload a picture').last().click()
  await (await choosing).setFiles([picture('new')])
  await sandbox.fail({path: '/api/profile/media', errorMessage: 'Busy'})
  const letThrough = await holdRequest(page, '**/api/profile/media**')
  await button(dialog(page), 'Save').click()
  await button(page, 'Media 1/3').click()
  await button(page, 'Delete 3').click()
  await button(dialog(page), 'Delete').click()
  await expect(button(page, 'Edit 3')).toBeHidden()
  letThrough()
  await button(dialog(page).filter({hasText: 'Busy'}), 'Close').click()
  await expect(button(page, 'Edit 6')).toBeVisible()
  await button(page, 'Save').click()
  await expect(savedMessage(page)).toBeVisible()
  await button(page, 'Back').click()
  await expect(button(page, 'Edit 2')).toBeVisible()
  await expect(button(page, 'Edit 3')).toBeHidden()
  await button(page, 'Save').click()
  await expect.poll(async () => (await sandbox.state()).profiles.byId.P5.medias).toHaveLength(2)
})

test('licences are saved one by one, and their order at the end', async ({openApp, page, sandbox}) => {
  await openApp(listOf('P1'))
  await button(page, 'Manage Profiles').click()
  await button(page, 'Edit Lok Yi Classes').click()
  await button(page, 'Edit Certifications').click()
  await expect(heading(page, 'Certificates')).toBeVisible()
  await expect(button(page, 'Add')).toBeDisabled()

  await button(page, 'Delete 2').click()
  await expect(dialog(page)).toContainText('Are you sure you want to delete this certificate?')
  await button(dialog(page), 'Confirm Delete').click()
  await expect(button(page, 'Add')).toBeEnabled()
  await choose(page, 'Add', picture('award'))
  await dialog(page).getByRole('textbox', {name: 'Certificate'}).fill('Award')
  await button(dialog(page), 'Save').click()
  await expect(page.getByText('Award')).toBeVisible()
  await expect(button(page, 'Add')).toBeDisabled()

  await button(page, 'Edit 1').click()
  const name = dialog(page).getByRole('textbox', {name: 'Certificate'})
  await name.fill('')
  await expect(button(dialog(page), 'Save')).toBeDisabled()
  await name.fill('Teacher')
  await button(dialog(page), 'Save').click()
  await expect(page.getByText('Teacher', {exact: true})).toBeVisible()

  await expect(dialog(page)).toBeHidden()
  await page.locator('img[src*="award"]').last().dragTo(page.locator('img[src*="certificate-1"]').last())
  await button(page, 'Save').click()
  await expect(heading(page, 'Certifications')).toBeVisible()
  await expect(page.getByRole('button', {name: /^(Award|Teacher)$/}).first()).toHaveAccessibleName('Award')
  const [award] = (await sandbox.state()).profiles.byId.P1.licenses as {id: string}[]
  const picked = expect.stringMatching(/award\.jpg$/)
  expect(await written(sandbox)).toEqual([
    ['/api/profile/license/P1-L2/delete', undefined],
    ['/api/profile/P1/license', {attachments: [picked], licenseName: 'Award', localeId: 'en'}],
    [
      '/api/profile/license/P1-L1',
      {attachments: [expect.any(String)], licenseName: 'Teacher', sequence: 0, localeId: 'en'},
    ],
    ['/api/profile/P1/license', {ids: [award?.id, 'P1-L1', 'P1-L3'], mode: 'reorder'}],
  ])
})

test('a licence that arrived although its reply was lost shows once its form is closed', async ({
  openApp,
  page,
  sandbox,
}) => {
  const start = listOf('P1')
  await openApp({...start, state: {profiles: {byId: {...start.state.profiles.byId, P1: {licenses: []}}}}})
  await button(page, 'Manage Profiles').click()
  await button(page, 'Edit Lok Yi Classes').click()
  await button(page, 'Edit Certifications').click()
  await choose(page, 'Add', picture('award'))
  await dialog(page).getByRole('textbox', {name: 'Certificate'}).fill('Award')
  await loseReply(page, '**/api/profile/P1/license*')
  await button(dialog(page), 'Save').click()
  await button(dialog(page).filter({hasText: 'Network Error'}), 'Close').click()
  await expect(page.getByText('Network Error')).toBeHidden()
  await button(dialog(page), 'Close').click()
  await expect(button(page, 'Edit 1')).toBeVisible()
  expect(await written(sandbox)).toHaveLength(1)
})

test('a logo is the part of the photo that is inside the frame', async ({openApp, page, sandbox}) => {
  await openApp(listOf('P1'))
  await button(page, 'Manage Profiles').click()
  await button(page, 'Edit Lok Yi Classes').click()
  const pick = async () => {
    const choosing = page.waitForEvent('filechooser')
    await button(page, 'Upload a photo').click()
    await pressInSheet(button(page, 'From Photo Library'))
    await (await choosing).setFiles([picture('logo', 'red', 'blue')])
    await expect(heading(page, 'Move & Zoom')).toBeVisible()
  }
  const uploads = async () =>
    (await sandbox.requests({path: '/api/uploadfile'})).map(
      ({body}) => body as {mediaCategory: string; files: {filename: string}[]},
    )
  await pick()
  await button(page, 'Cancel').click()
  await expect(heading(page, 'Move & Zoom')).toBeHidden()
  expect(await uploads()).toHaveLength(1)

  await pick()
  const finger = await page.context().newCDPSession(page)
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...across: number[]) =>
    finger.send('Input.dispatchTouchEvent', {type, touchPoints: across.map((x, id) => ({x, y: 400, id}))})
  // Pinching zooms in on the red half, then a swipe moves the border to the blue half into the frame.
  await touch('touchStart', 100, 120)
  for (let way = 2; way <= 50; way += 2) await touch('touchMove', 100 - way, 120 + way)
  await touch('touchEnd')
  await touch('touchStart', 350)
  for (let way = 10; way <= 300; way += 10) await touch('touchMove', 350 - way)
  await touch('touchEnd')
  await button(page, 'Choose').click()
  await expect(heading(page, 'Move & Zoom')).toBeHidden()
  await expect(button(page, 'Upload a photo').locator('img')).toHaveAttribute('src', /profileLogo\.jpg/)
  expect((await uploads()).map(({mediaCategory, files}) => [mediaCategory, files[0]?.filename])).toEqual([
    ['LOGOV2', 'tempImage.jpg'],
    ['LOGOV2', 'tempImage.jpg'],
    ['LOGOV2', 'profileLogo.jpg'],
  ])
  const [[path, body] = []] = await written(sandbox)
  expect([path, body]).toEqual([
    '/api/profile/P1/content',
    expect.objectContaining({fields: ['logoUrl'], logoUrl: expect.stringContaining('profileLogo')}),
  ])

  const logo = await page.evaluate(
    async address => {
      const bitmap = await createImageBitmap(await (await fetch(address)).blob())
      const canvas = new OffscreenCanvas(bitmap.width, bitmap.height)
      const pen = canvas.getContext('2d')!
      pen.drawImage(bitmap, 0, 0)
      const redAt = (x: number) => pen.getImageData(x, 150, 1, 1).data[0]! > 200
      return {width: bitmap.width, height: bitmap.height, isRed: [redAt(5), redAt(295)]}
    },
    (body as {logoUrl: string}).logoUrl,
  )
  expect(logo).toEqual({width: 300, height: 300, isRed: [true, false]})
  await button(page, 'Back').click()
  await expect(page.locator('img[src*="profileLogo"]')).toBeVisible()
})
