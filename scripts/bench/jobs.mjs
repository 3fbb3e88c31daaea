const ROWS = 500
const PAGE = 10
const SMOOTH_MS = 1000 / 60
const VISITS = 50

/**
 * Long lists of jobs and orders on a slow processor. The column "minimal" shows the ideal value.
 * @param {import('../bench.mjs').Bench} bench
 */
export default async ({origin, open, compare, watchFrames}) => {
  const world = `jobs-${Date.now()}`
  const post = (/** @type {string} */ control, /** @type {object} */ body) =>
    fetch(`${origin}/sandbox/${control}?world=${world}`, {
      method: 'POST',
      headers: {'Content-Type': 'application/json'},
      body: JSON.stringify(body),
    })
  const countOf = async (/** @type {string} */ path) =>
    /** @type {unknown[]} */ (await (await fetch(`${origin}/sandbox/requests?world=${world}&path=${path}`)).json())
      .length
  await post('jobs', {count: ROWS})
  await post('deals', {count: ROWS})
  const link = encodeURIComponent('vakopro://jobs')
  const {browser, page, devtools} = await open(
    `${origin}/?world=${world}&as=pro@example.com&link=${link}`,
    '聯絡客戶',
    {cpu: 4},
  )

  const scrollToEnd = async () => {
    const slowFrames = await watchFrames(page)
    await page.mouse.move(200, 500)
    for (let turn = 0; turn < 2000 && !(await page.getByText('已顯示全部').isVisible()); turn++) {
      await page.mouse.wheel(0, 300)
      await page.waitForTimeout(30)
    }
    return slowFrames()
  }
  compare(`${ROWS} jobs: slowest twentieth of frames`, await scrollToEnd(), SMOOTH_MS, 'ms')
  compare(`${ROWS} jobs: requests`, await countOf('/api/job'), ROWS / PAGE, '')

  const orders = '/api/supplier/deal/trans'
  await page.getByRole('tab', {name: '訂單'}).click()
  await page.getByRole('button', {name: '篩選'}).waitFor()
  await page.waitForTimeout(2000)
  const before = await countOf(orders)
  await page.evaluate(() => {
    let changes = 0
    new MutationObserver(records => void (changes += records.length)).observe(document.body, {
      subtree: true,
      childList: true,
      characterData: true,
    })
    Object.assign(window, {changes: () => changes})
  })
  await post('event', {type: 'QU'})
  await page.waitForTimeout(2000)
  const changes = await page.evaluate(() =>
    /** @type {{changes(): number}} */ (/** @type {unknown} */ (window)).changes(),
  )
  compare('Orders: DOM changes for a poll reply', changes, 1, '')
  const sold = 3
  for (let deal = 0; deal < sold; deal++) await post('event', {type: 'DEAL_SOLD'})
  await page.waitForTimeout(3000)
  compare(`Orders: requests for ${sold} deals just sold`, (await countOf(orders)) - before, sold, '')
  compare(`${ROWS} orders: slowest twentieth of frames`, await scrollToEnd(), SMOOTH_MS, 'ms')

  // The camera's pictures and the details' listeners must be released with their screens.
  await devtools.send('Emulation.setCPUThrottlingRate', {rate: 1})
  await devtools.send('HeapProfiler.enable')
  const countLeft = async () => {
    await devtools.send('HeapProfiler.collectGarbage')
    const {jsEventListeners, nodes} = /** @type {{jsEventListeners: number, nodes: number}} */ (
      await devtools.send('Memory.getDOMCounters')
    )
    return jsEventListeners + nodes
  }
  const visit = async () => {
    await page.getByRole('button', {name: '兌換', exact: true}).click()
    await page.getByRole('heading', {name: '兌換服務'}).waitFor()
    await page.getByRole('button', {name: '返回'}).click()
    await page.getByRole('heading', {name: '兌換服務'}).waitFor({state: 'detached'})
    await page.evaluate(() =>
      /** @type {{phone: {link(address: string): void}}} */ (/** @type {unknown} */ (window)).phone.link(
        'vakopro://dealTrans/DT5002',
      ),
    )
    await page.getByText('顧客姓名').waitFor()
    await page.getByRole('button', {name: '關閉'}).click()
    await page.getByText('顧客姓名').waitFor({state: 'detached'})
    // A button ignores a second press within half a second.
    await page.waitForTimeout(500)
  }
  for (let turn = 0; turn < 3; turn++) await visit()
  const baseline = await countLeft()
  for (let turn = 0; turn < VISITS; turn++) await visit()
  compare(`${VISITS} openings: listeners and elements left`, await countLeft(), baseline, '')
  await browser.close()
}
