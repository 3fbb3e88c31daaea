const FRAME_MS = 1000 / 60
const CARDS = 100

/**
 * A long list of profiles, and typing in their forms, on a slow processor. The column "minimal" shows the ideal
 * value.
 * @param {import('../bench.mjs').Bench} bench
 */
export default async ({origin, open, median, compare, watchFrames, watchPresses}) => {
  const world = `profiles-${Date.now()}`
  const state = `${origin}/sandbox/state?world=${world}`
  const seeded = (await (await fetch(state)).json()).profiles.byId
  const {P1: full, P13: draft} = seeded
  const plan = {name: '試堂', detail: '一小時', price: '100'}
  const licenses = ['L1', 'L2', 'L3'].map(id => ({
    id,
    licenseName: {zh: id, en: id},
    attachments: ['/pictures/photo/licence.svg'],
  }))
  const byId = {
    // Removes the seeded profiles, which would come first: the draft has to be at the top of the list.
    ...Object.fromEntries(Object.keys(seeded).map(id => [id, null])),
    first: {...draft, id: 'first', licenses, texts: {zh: {...draft.texts.zh, promotionPlan: [plan, plan, plan]}}},
    ...Object.fromEntries(Array.from({length: CARDS}, (_, index) => [`card${index}`, {...full, id: `card${index}`}])),
  }
  await fetch(state, {
    method: 'PATCH',
    headers: {'Content-Type': 'application/json'},
    body: JSON.stringify({profiles: {byId}}),
  })
  const link = encodeURIComponent('vakopro://settings')
  const {browser, page} = await open(`${origin}/?world=${world}&as=pro@example.com&link=${link}`, '編輯專家檔案', {
    cpu: 4,
  })
  const button = (/** @type {string | RegExp} */ name) => page.getByRole('button', {name})
  await button('編輯專家檔案').click()
  await button('編輯 樂怡中文').waitFor()
  const slowFrames = await watchFrames(page)
  await page.mouse.move(200, 500)
  for (let turn = 0; turn < CARDS; turn++) {
    await page.mouse.wheel(0, 300)
    await page.waitForTimeout(30)
  }
  compare(`${CARDS} profiles: slowest twentieth of frames`, await slowFrames(), FRAME_MS, 'ms')
  await page.mouse.wheel(0, -100_000)
  await button('編輯 樂怡中文').click()
  await button('不用了，謝謝').click()
  await button('儲存並繼續').click()
  await page.getByText('試堂').nth(2).waitFor()
  await button('L3').first().waitFor()

  const presses = await watchPresses(page)
  /** @param {import('@playwright/test').Locator} field @param {string} text */
  const workIn = async (field, text) => {
    await field.pressSequentially(text, {delay: 40})
    return median(await presses())
  }
  compare(
    'Full profile form: work for a key press',
    await workIn(page.getByRole('textbox', {name: '公司網址'}), 'https://shop.example.hk'),
    FRAME_MS,
    'ms',
  )
  await button(/上門服務地區/).click()
  const sheet = page.getByRole('dialog')
  compare(
    'Districts: work for a key press',
    await workIn(sheet.getByRole('textbox'), '中環九龍新界香港'),
    FRAME_MS,
    'ms',
  )
  await browser.close()
}
