const LATENCIES = [0, 100, 400]
const FIRST_TAB = '服務需求'

/** Counts rendered components in `window.counter`, through the hook that React offers to its developer tools. */
const countRenders = () => {
  /** @typedef {{tag: number, flags: number, child: Fiber | null, sibling: Fiber | null, alternate: Fiber | null}} Fiber */
  const COMPONENT_TAGS = [0, 1, 11, 14, 15]
  const PERFORMED_WORK = 1
  const counter = {rendered: 0}
  const visit = (/** @type {Fiber} */ fiber) => {
    if (COMPONENT_TAGS.includes(fiber.tag) && (!fiber.alternate || fiber.flags & PERFORMED_WORK)) counter.rendered += 1
    // The same child as before: nothing below it was rendered.
    if (fiber.alternate && fiber.child === fiber.alternate.child) return
    for (let child = fiber.child; child; child = child.sibling) visit(child)
  }
  const hook = {
    supportsFiber: true,
    inject: () => 1,
    onCommitFiberUnmount() {},
    onPostCommitFiberRoot() {},
    onCommitFiberRoot: (/** @type {number} */ _renderer, /** @type {{current: Fiber}} */ root) => visit(root.current),
  }
  Object.assign(window, {counter, __REACT_DEVTOOLS_GLOBAL_HOOK__: hook})
}

/**
 * What the app does while idle, and how latency delays the first tab. The column "minimal" shows the least possible.
 * @param {import('../bench.mjs').Bench} bench
 */
export default async ({origin, minimalOrigin, rounds, open, median, compare}) => {
  for (const latency of LATENCIES) {
    /** @type {number[]} */
    const ours = []
    /** @type {number[]} */
    const minimal = []
    for (let round = 0; round < rounds; round++) {
      const shown = await open(`${origin}/?world=bench&as=pro@example.com`, FIRST_TAB, {latency})
      ours.push(shown.ms)
      await shown.browser.close()
      const least = await open(minimalOrigin, 'Ready', {latency})
      minimal.push(least.ms)
      await least.browser.close()
    }
    compare(`first tab, ${latency} ms latency`, median(ours), median(minimal), 'ms')
  }

  const world = `core-${Date.now()}`
  const {browser, page} = await open(`${origin}/?world=${world}&as=pro@example.com`, FIRST_TAB, {before: countRenders})
  const requests = async () => {
    const reply = await fetch(`${origin}/sandbox/requests?world=${world}`)
    return /** @type {{method: string, path: string}[]} */ (await reply.json()).map(
      ({method, path}) => `${method} ${path}`,
    )
  }
  const liveEvent = async () => {
    await fetch(`${origin}/sandbox/event?world=${world}`, {
      method: 'POST',
      headers: {'Content-Type': 'application/json'},
      body: JSON.stringify({type: 'UNKNOWN'}),
    })
    await page.waitForTimeout(1000)
  }
  await page.waitForTimeout(2000)
  const atStart = await requests()
  compare('requests at the start', atStart.length, new Set(atStart).size, '')

  const rendered = () =>
    page.evaluate(() => /** @type {{counter: {rendered: number}}} */ (/** @type {unknown} */ (window)).counter.rendered)
  const before = await rendered()
  await liveEvent()
  console.log(`components rendered for an event that changes nothing: ${(await rendered()) - before}`)

  await page.evaluate(() => window.phone.state('background'))
  await page.waitForTimeout(300)
  const whenHidden = (await requests()).length
  await liveEvent()
  console.log(`requests of a hidden app: ${(await requests()).length - whenHidden}`)
  await browser.close()
}
