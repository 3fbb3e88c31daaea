const FRAME_MS = 1000 / 60
const REDEEMED = 1000

/**
 * A month full of redeemed services, and the search for a bank, on a slow processor. The column "minimal" shows the
 * ideal value.
 * @param {import('../bench.mjs').Bench} bench
 */
export default async ({origin, open, median, compare, watchPresses}) => {
  const world = `wallet-${Date.now()}`
  const serviceDate = new Date(Date.now() + 8 * 3_600_000).toISOString().slice(0, 10)
  const codes = Array.from({length: REDEEMED}, (_, index) => ({
    code: `${index}`,
    usageId: `U${index}`,
    serviceDate,
    payoutAmount: 100,
  }))
  await fetch(`${origin}/sandbox/state?world=${world}`, {
    method: 'PATCH',
    headers: {'Content-Type': 'application/json'},
    body: JSON.stringify({deals: {orders: {DT5002: {codes}}}, payouts: {accounts: {BA1: null}}}),
  })
  const link = encodeURIComponent('vakopro://settings')
  const {browser, page} = await open(`${origin}/?world=${world}&as=pro@example.com&link=${link}`, '管理轉賬資料', {
    cpu: 4,
  })
  const button = (/** @type {string} */ name) => page.getByRole('button', {name})

  await button('管理兌換及轉賬記錄').click()
  await button('方太').first().waitFor()
  compare(`${REDEEMED} redeemed services: rows rendered`, await button('方太').count(), 20, '')
  await button('返回').click()

  await button('管理轉賬資料').click()
  await button('新增帳戶').click()
  await button('銀行名稱').click()
  await button('渣打銀行').waitFor()
  const presses = await watchPresses(page)
  await page.getByRole('searchbox').pressSequentially('中國銀行（香港）', {delay: 60})
  compare('Banks: work for a key press', median(await presses()), FRAME_MS, 'ms')
  await browser.close()
}
