/**
 * Compares the browser build with a minimal React Native app, built in the same run: absolute times say more about the
 * machine than about the app. `npm run bench -- start` runs only `bench/start.mjs`.
 */
import {mkdtempSync, readdirSync, rmSync, symlinkSync, writeFileSync} from 'node:fs'
import {tmpdir} from 'node:os'
import {join} from 'node:path'
import {chromium} from '@playwright/test'
import browsers from './browser.cjs'
import {buildWeb, bundle, freePort, giveUp, prepare, root, startSandbox} from './setup.mjs'

const ROUNDS = 5

const minimalApp = {
  'index.html': '<!doctype html><div id="root"></div><script type="module" src="/index.js"></script>',
  'index.js': `import {createElement} from 'react'
import {AppRegistry, Text} from 'react-native'
AppRegistry.registerComponent('main', () => () => createElement(Text, null, 'Ready'))
AppRegistry.runApplication('main', {rootTag: document.getElementById('root')})`,
}

/** @param {string} folder */
const buildMinimal = async folder => {
  for (const [name, content] of Object.entries(minimalApp)) writeFileSync(join(folder, name), content)
  symlinkSync(join(root, 'node_modules'), join(folder, 'node_modules'), 'junction')
  const built = join(folder, 'out')
  await bundle(built, {page: folder, mode: 'minimal'})
  return built
}

/** @param {readonly number[]} values */
const median = values => [...values].sort((a, b) => a - b)[Math.floor(values.length / 2)] ?? NaN

/**
 * Opens a page in a fresh browser profile and waits until it shows the text.
 * @param {string} address
 * @param {string} text
 * @param {{cpu?: number, latency?: number, before?: () => void}} [options] `cpu`: slowdown factor; `latency`: of each
 * request, in ms; `before`: runs in the page before its own scripts
 */
const open = async (address, text, {cpu = 1, latency = 0, before} = {}) => {
  const browser = await chromium.launch({executablePath: browsers.findBrowser()})
  const context = await browser.newContext({
    viewport: {width: 390, height: 844},
    locale: 'zh-HK',
    timezoneId: 'Asia/Hong_Kong',
  })
  const page = await context.newPage()
  const devtools = await context.newCDPSession(page)
  if (cpu > 1) await devtools.send('Emulation.setCPUThrottlingRate', {rate: cpu})
  if (latency) {
    await devtools.send('Network.enable')
    await devtools.send('Network.emulateNetworkConditions', {
      offline: false,
      latency,
      downloadThroughput: -1,
      uploadThroughput: -1,
    })
  }
  if (before) await page.addInitScript(before)
  /** @type {string[]} */
  const scripts = []
  page.on('request', request => request.resourceType() === 'script' && scripts.push(request.url()))
  await page.addInitScript(expected => {
    const check = () => {
      if (document.body?.innerText.includes(expected)) Object.assign(window, {shownAfter: performance.now()})
      else requestAnimationFrame(check)
    }
    check()
  }, text)
  await page.goto(address)
  const shown = await page.waitForFunction(() => /** @type {{shownAfter?: number}} */ (window).shownAfter, null, {
    timeout: 60_000,
  })
  return {browser, page, devtools, scripts: [...scripts], ms: (await shown.jsonValue()) ?? NaN}
}

/**
 * Starts to record how long the page works for each key press.
 * @param {import('@playwright/test').Page} page
 * @returns {Promise<() => Promise<number[]>>} a function that returns the times since its last call, in ms
 */
const watchPresses = async page => {
  await page.evaluate(() => {
    /** @type {number[]} */
    const presses = []
    let pressed = 0
    window.addEventListener('input', () => (pressed = performance.now()), true)
    // Runs after the app has handled the press.
    window.addEventListener('input', () => queueMicrotask(() => presses.push(performance.now() - pressed)))
    Object.assign(window, {presses})
  })
  return () =>
    page.evaluate(() => /** @type {{presses: number[]}} */ (/** @type {unknown} */ (window)).presses.splice(0))
}

/**
 * Starts to record frame times. The returned function gives the 95th percentile, in ms.
 * @param {import('@playwright/test').Page} page
 */
const watchFrames = async page => {
  await page.evaluate(() => {
    /** @type {number[]} */
    const frames = []
    let last = performance.now()
    const next = (/** @type {number} */ now) => {
      frames.push(now - last)
      last = now
      requestAnimationFrame(next)
    }
    requestAnimationFrame(next)
    Object.assign(window, {frames})
  })
  return async () => {
    const frames = await page.evaluate(() => /** @type {{frames: number[]}} */ (/** @type {unknown} */ (window)).frames)
    return frames.sort((a, b) => a - b)[Math.floor(frames.length * 0.95)] ?? NaN
  }
}

prepare()
if (!browsers.findBrowser())
  giveUp('This needs Chromium or Chrome. Set its path: CHROMIUM=/path/to/chromium npm run bench')
await buildWeb().catch(error => giveUp(error.message))
console.log('Building the minimal app …')
const folder = mkdtempSync(join(tmpdir(), 'vako-bench-'))
process.on('exit', () => rmSync(folder, {recursive: true, force: true}))
const minimalRoot = await buildMinimal(folder)

const [port, minimalPort] = [(await freePort(0)) ?? 0, (await freePort(0)) ?? 0]
const servers = [await startSandbox(port), await startSandbox(minimalPort, {WEB_ROOT: minimalRoot})]

/** Passed to each file in scripts/bench. */
export const bench = {
  rounds: ROUNDS,
  origin: `http://localhost:${port}`,
  minimalOrigin: `http://localhost:${minimalPort}`,
  open,
  median,
  watchFrames,
  watchPresses,
  /** @param {string} name @param {number} ours @param {number} minimal @param {string} unit */
  compare(name, ours, minimal, unit) {
    const figure = (/** @type {number} */ value) => `${Math.round(value).toLocaleString('en')} ${unit}`.padStart(12)
    const ratio = minimal ? `${(ours / minimal).toFixed(1)} ×` : ''
    console.log(`${name.padEnd(40)}${figure(ours)}${figure(minimal)}${ratio.padStart(10)}`)
  },
}

/** @typedef {typeof bench} Bench */

console.log(`\n${''.padEnd(40)}${'this app'.padStart(12)}${'minimal'.padStart(12)}${'ratio'.padStart(10)}`)
const selected = process.argv.slice(2)
for (const file of readdirSync(join(root, 'scripts/bench')).sort()) {
  if (selected.length && !selected.includes(file.replace('.mjs', ''))) continue
  await (await import(`./bench/${file}`)).default(bench)
}
for (const server of servers) server.removeAllListeners('exit').kill()
process.exit(0)
