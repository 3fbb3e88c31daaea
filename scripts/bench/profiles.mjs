const FRAME_MS = 1000 / 60

/**
 * Writing in a full profile form on a slow processor; the other column is what nobody notices.
 * @param {import('../bench.mjs').Bench} bench
 */
export default async ({origin, open, median, compare, watchPresses}) => {
  const world = `profiles-${Date.now()}`
  const plan = {name: '試堂', detail: '一小時', price: '100'}
  const licenses = ['L1', 'L2', 'L3'].map(id => ({id, licenseName: {zh: id, en: id}, attachments: ['/pictures/photo/licence.svg']}))
  await fetch(`${origin}/sandbox/state?world=${world}`, {
    method: 'PATCH',
    headers: {'Content-Type': 'application/json'},
    body: JSON.stringify({profiles: {byId: {P13: {licenses, texts: {zh: {promotionPlan: [plan, plan, plan]}}}}}}),
  })
  const link = encodeURIComponent('vakopro://settings')
  const {browser, page} = await open(`${origin}/?world=${world}&as=pro@example.com&link=${link}`, '編輯專家檔案', {cpu: 4})
  const button = (/** @type {string | RegExp} */ name) => page.getByRole('button', {name})
  await button('編輯專家檔案').click()
  await button(/樂怡中文/).click()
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
  compare('Full profile form: work for a key press', await workIn(page.getByRole('textbox', {name: '公司網址'}), 'https://shop.example.hk'), FRAME_MS, 'ms')
  await button(/上門服務地區/).click()
  const sheet = page.getByRole('dialog')
  compare('Districts: work for a key press', await workIn(sheet.getByRole('textbox'), '中環九龍新界香港'), FRAME_MS, 'ms')
  await browser.close()
}
