const LEADS = 500
const PAGE = 10
const SMOOTH_MS = 1000 / 60

/**
 * Scrolls through a long lead list on a slow processor. The column "minimal" shows the ideal value.
 * @param {import('../bench.mjs').Bench} bench
 */
export default async ({origin, open, compare, watchFrames}) => {
  const world = `leads-${Date.now()}`
  await fetch(`${origin}/sandbox/leads?world=${world}`, {
    method: 'POST',
    headers: {'Content-Type': 'application/json'},
    body: JSON.stringify({count: LEADS}),
  })
  const {browser, page} = await open(`${origin}/?world=${world}&as=pro@example.com`, '金幣', {cpu: 4})

  const slowFrames = await watchFrames(page)
  await page.mouse.move(200, 500)
  const requests = async () => {
    const reply = await fetch(`${origin}/sandbox/requests?world=${world}&path=/api/quoteinvitationlist`)
    return /** @type {unknown[]} */ (await reply.json()).length
  }
  for (let still = 0, before = 0; still < 40;) {
    await page.mouse.wheel(0, 300)
    await page.waitForTimeout(30)
    const now = await page.evaluate(() => {
      const lists = [...document.querySelectorAll('*')].filter(element => element.scrollTop > 0)
      return Math.max(0, ...lists.map(element => element.scrollTop))
    })
    still = now === before ? still + 1 : 0
    before = now
  }
  compare(`${LEADS} leads: slowest twentieth of frames`, await slowFrames(), SMOOTH_MS, 'ms')
  compare(`${LEADS} leads: requests`, await requests(), LEADS / PAGE, '')
  await browser.close()
}
