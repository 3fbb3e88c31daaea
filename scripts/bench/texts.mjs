const FRAME_MS = 1000 / 60

/**
 * What languages and the tree of services cost; the other column is what is needed at least.
 * @param {import('../bench.mjs').Bench} bench
 */
export default async ({origin, open, median, compare}) => {
  const {browser, page, devtools, scripts} = await open(`${origin}/?world=texts-${Date.now()}`, 'Continue')
  const sources = await Promise.all(scripts.map(async script => (await fetch(script)).text()))
  const languages = sources.filter(source => /navigation\.tab\.supplier\.requests['"]:/.test(source))
  compare('languages before the first screen', languages.length, 1, '')

  const heap = async () => {
    await devtools.send('HeapProfiler.collectGarbage')
    return (await devtools.send('Runtime.getHeapUsage')).usedSize / 1024
  }
  const one = await heap()
  await page.getByRole('button', {name: '中文 Chinese'}).click()
  await Promise.all([page.waitForResponse(/\.js/), page.getByText('English').click()])
  await page.waitForTimeout(500)
  compare('memory with a second language', await heap(), one, 'KB')
  await browser.close()

  const home = await open(`${origin}/?world=texts-${Date.now()}&as=pro@example.com`, '服務需求', {cpu: 4})
  await home.page.waitForFunction(() => localStorage.getItem('zh-hk.subvertical'))
  const parsing = await home.page.evaluate(() => Array.from({length: 20}, () => {
    const start = performance.now()
    JSON.parse(localStorage.getItem('zh-hk.subvertical') ?? '')
    return performance.now() - start
  }))
  compare('reading the kept tree of services', median(parsing), FRAME_MS, 'ms')
  await home.browser.close()
}
