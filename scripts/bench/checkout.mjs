const FRAME_MS = 1000 / 60
const LATENCY = 150
/** First the bill, then cards and coupons, then the price with a coupon. */
const ROUNDS_OF_REQUESTS = 3

/**
 * A bill on a slow network and processor. The column "minimal" shows the time of the requests alone, or the ideal
 * value.
 * @param {import('../bench.mjs').Bench} bench
 */
export default async ({origin, open, median, compare, watchPresses}) => {
  const address = `${origin}/?world=checkout-${Date.now()}&as=pro@example.com`
  const {browser, page} = await open(address, '服務需求', {cpu: 4, latency: LATENCY})
  // Leaves out the start of the app, which has its own benchmark.
  await page.waitForTimeout(3000)
  /** @type {string[]} */
  const requests = []
  page.on('request', request => /\/api\/(bill|payment|consumer)\//.test(request.url()) && requests.push(request.url()))

  const start = Date.now()
  await page.evaluate(() => window.phone.link('vakopro://payment-screen/B2'))
  await page.getByText('$180').last().waitFor()
  compare('Checkout: from the link to its price', Date.now() - start, LATENCY * ROUNDS_OF_REQUESTS, 'ms')
  compare('Checkout: requests', requests.length, 4, '')

  const presses = await watchPresses(page)
  await page.getByRole('textbox', {name: /額外要求/}).pressSequentially('請於下午三時後上門', {delay: 60})
  compare('Checkout: work for a key press', median(await presses()), FRAME_MS, 'ms')
  await browser.close()
}
