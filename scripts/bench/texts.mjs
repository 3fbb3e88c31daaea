import {tsImport} from 'tsx/esm/api'

const FRAME_MS = 1000 / 60

/**
 * What a second language and the tree of services cost. The column "minimal" shows the least possible.
 * @param {import('../bench.mjs').Bench} bench
 */
export default async ({origin, open, median, compare}) => {
  const {browser, page, devtools, scripts, ms} = await open(`${origin}/?world=texts-${Date.now()}`, 'Continue')
  const sources = await Promise.all(scripts.map(async script => (await fetch(script)).text()))
  const languages = sources.filter(source => /navigation\.tab\.supplier\.requests['"]:/.test(source))
  compare('languages before the first screen', languages.length, 1, '')

  const heap = async () => {
    await devtools.send('HeapProfiler.collectGarbage')
    return (await devtools.send('Runtime.getHeapUsage')).usedSize / 1024
  }
  const oneLanguage = await heap()
  await page.getByRole('button', {name: '中文 Chinese'}).click()
  const [english] = await Promise.all([page.waitForResponse(/\.js/), page.getByText('English').click()])
  await page.waitForTimeout(500)
  compare('memory with a second language', await heap(), oneLanguage, 'KB')
  // With a different address the browser loads the module again.
  const loading = await page.evaluate(async address => {
    const start = performance.now()
    await import(address)
    return performance.now() - start
  }, `${english.url()}?again`)
  compare('first screen with a second language', ms + loading, ms, 'ms')
  await browser.close()

  const home = await open(`${origin}/?world=texts-${Date.now()}&as=pro@example.com`, '服務需求', {cpu: 4})
  await home.page.waitForFunction(() => localStorage.getItem('zh-hk.subvertical'))
  const {mapOccupation} = await tsImport('../../src/intl/taxonomy/mapOccupation.ts', import.meta.url)
  const reading = await home.page.evaluate(source => {
    const index = new Function(`return ${source}`)()
    return Array.from({length: 20}, () => {
      const start = performance.now()
      index(JSON.parse(localStorage.getItem('zh-hk.subvertical') ?? ''))
      return performance.now() - start
    })
  }, String(mapOccupation))
  compare('reading and indexing the stored services', median(reading), FRAME_MS, 'ms')
  await home.browser.close()
}
