const FRAME_MS = 1000 / 60

/**
 * Types into the quote form on a slow processor. The column "minimal" shows one frame.
 * @param {import('../bench.mjs').Bench} bench
 */
export default async ({origin, open, median, compare, watchPresses}) => {
  const link = encodeURIComponent('vakopro://requests/R24050101')
  const {browser, page} = await open(
    `${origin}/?world=quotes-${Date.now()}&as=pro@example.com&link=${link}`,
    '寫報價',
    {cpu: 4},
  )
  await page.getByRole('tab', {name: '寫報價'}).click()

  const pressesSoFar = await watchPresses(page)
  for (const [field, text] of [
    ['報價', '1234567'],
    ['報價說明', '你好，我可以在星期六早上幫你搬屋，請問有沒有電梯？'.repeat(3)],
  ]) {
    await page.getByRole('textbox', {name: field, exact: true}).click()
    await page.keyboard.type(text ?? '', {delay: 30})
  }
  const presses = await pressesSoFar()
  compare('quote form: work for a key press', median(presses), FRAME_MS, 'ms')
  presses.sort((a, b) => a - b)
  compare('quote form: slowest twentieth of presses', presses[Math.floor(presses.length * 0.95)] ?? NaN, FRAME_MS, 'ms')
  await browser.close()
}
