import {gzipSync} from 'node:zlib'

/** @param {string[]} scripts */
const gzippedSize = async scripts => {
  const files = await Promise.all(scripts.map(async script => (await fetch(script)).arrayBuffer()))
  return files.reduce((sum, file) => sum + gzipSync(new Uint8Array(file)).length, 0) / 1024
}

/**
 * The time until the first useful screen: the choice of a language when signed out, the first lead when signed in.
 * @param {import('../bench.mjs').Bench} bench
 */
export default async ({origin, minimalOrigin, rounds, open, median, compare}) => {
  const pages = {
    minimal: {address: minimalOrigin, text: 'Ready'},
    'first start': {address: `${origin}/?world=bench`, text: 'Continue'},
    'signed in': {address: `${origin}/?world=bench&as=pro@example.com`, text: '略過'},
  }
  /** @type {Record<string, {ms: number, slowMs: number, heap: number, script: number}>} */
  const measured = {}
  /** @type {Record<string, {ms: number[], slowMs: number[], heap: number[], script: number}>} */
  const samples = Object.fromEntries(Object.keys(pages).map(name => [name, {ms: [], slowMs: [], heap: [], script: 0}]))

  // In turn, so that a busy moment of the machine affects all of them.
  for (let round = 0; round < rounds; round++) {
    for (const [name, {address, text}] of Object.entries(pages)) {
      const sample = samples[name]
      if (!sample) continue
      const normal = await open(address, text)
      sample.ms.push(normal.ms)
      sample.script ||= await gzippedSize(normal.scripts)
      await normal.devtools.send('HeapProfiler.collectGarbage')
      sample.heap.push((await normal.devtools.send('Runtime.getHeapUsage')).usedSize / 1024 / 1024)
      await normal.browser.close()
      const slow = await open(address, text, {cpu: 4})
      sample.slowMs.push(slow.ms)
      await slow.browser.close()
    }
  }
  for (const [name, {ms, slowMs, heap, script}] of Object.entries(samples)) {
    measured[name] = {ms: median(ms), slowMs: median(slowMs), heap: median(heap), script}
  }

  const {minimal, ...ours} = measured
  if (!minimal) return
  for (const [name, measurement] of Object.entries(ours)) {
    compare(`${name}: JavaScript, gzip`, measurement.script, minimal.script, 'KB')
    compare(`${name}: first screen`, measurement.ms, minimal.ms, 'ms')
    compare(`${name}: first screen, 4 × slower CPU`, measurement.slowMs, minimal.slowMs, 'ms')
    compare(`${name}: memory`, measurement.heap, minimal.heap, 'MB')
  }
}
