const MESSAGES = 1000
const FRAME_MS = 1000 / 60
const VISITS = 50

/**
 * A long conversation on a slow processor. The column "minimal" shows the ideal value.
 * @param {import('../bench.mjs').Bench} bench
 */
export default async ({origin, open, median, compare, watchPresses}) => {
  const world = `chat-${Date.now()}`
  const post = (/** @type {object} */ body, control = 'chat') =>
    fetch(`${origin}/sandbox/${control}?world=${world}`, {
      method: 'POST',
      headers: {'Content-Type': 'application/json'},
      body: JSON.stringify(body),
    })
  const conversationId = 'C7007'
  await post({conversationId, count: MESSAGES})
  const link = encodeURIComponent(`vakopro://chat/${conversationId}`)
  const {browser, page, devtools} = await open(`${origin}/?world=${world}&as=pro@example.com&link=${link}`, '測驗有', {
    cpu: 4,
  })

  /** @param {string} text */
  const topOf = text =>
    page.evaluate(expected => {
      const found = [...document.querySelectorAll('div')].filter(
        element => !element.children.length && element.textContent === expected,
      )
      return found.map(element => element.getBoundingClientRect().top).find(top => top > 60 && top < 760)
    }, text)
  const firstDay = () =>
    page.evaluate(
      () =>
        [...document.querySelectorAll('div')].find(element => {
          const {top} = element.getBoundingClientRect()
          return !element.children.length && /月\d+日$/.test(element.textContent ?? '') && top > 150 && top < 700
        })?.textContent ?? '',
    )

  // Loads all pages and measures how far each moves the text in view. Replies are delayed until scrolling has stopped.
  await post({path: `/api/conversation/${conversationId}/chat/messages`, delay: 600, times: MESSAGES}, 'fail')
  await page.mouse.move(200, 400)
  let furthest = 0
  for (let idle = 0; idle < 3;) {
    const reply = page.waitForResponse(/chat\/messages/, {timeout: 2000}).catch(() => null)
    for (let turn = 0; turn < 6; turn++) await page.mouse.wheel(0, -1500)
    await page.waitForTimeout(300)
    const day = await firstDay()
    const before = await topOf(day)
    if (!(await reply)) {
      idle++
      continue
    }
    idle = 0
    await page.waitForTimeout(300)
    const after = await topOf(day)
    if (before !== undefined && after !== undefined) furthest = Math.max(furthest, Math.abs(after - before))
  }
  const requests = await fetch(
    `${origin}/sandbox/requests?world=${world}&path=/api/conversation/${conversationId}/chat/messages`,
  )
  compare(
    `${MESSAGES} messages: pages read`,
    /** @type {unknown[]} */ (await requests.json()).length,
    MESSAGES / 40,
    '',
  )
  compare(`${MESSAGES} messages: shift by older pages`, furthest, 1, 'px')

  const input = page.getByRole('textbox')
  await input.click()
  const presses = await watchPresses(page)
  await page.keyboard.type('星期四四點半可以嗎？abcdefghijklmnopqrstuvwxyz', {delay: 40})
  compare(`${MESSAGES} messages: work for a key press`, median(await presses()), FRAME_MS, 'ms')

  // Sending scrolls back to the newest messages.
  await page.getByRole('button', {name: '傳送'}).click()
  await page.waitForTimeout(1000)
  await page.evaluate(() => {
    /** @type {Set<Element>} */
    const changed = new Set()
    // Finds the list's row around an element: rows are positioned absolutely, among many siblings.
    const rowOf = (/** @type {Element | null} */ element) => {
      while (
        element &&
        !(
          /** @type {HTMLElement} */ (element).style.position === 'absolute' &&
          (element.parentElement?.childElementCount ?? 0) > 5
        )
      ) {
        element = element.parentElement
      }
      return element
    }
    new MutationObserver(records => {
      for (const {target} of records) {
        const row = rowOf(target instanceof Element ? target : target.parentElement)
        if (row) changed.add(row)
      }
    }).observe(document.body, {subtree: true, childList: true, characterData: true})
    Object.assign(window, {changed})
  })
  await post({conversationId, message: '收到'})
  await page.getByText('收到', {exact: true}).waitFor()
  const rows = await page.evaluate(
    () => /** @type {{changed: Set<Element>}} */ (/** @type {unknown} */ (window)).changed.size,
  )
  compare(`${MESSAGES} messages: rows changed by a new one`, rows, 2, '')

  // Keeps a list of the open timers and sockets, which each visit to a conversation must close again.
  await devtools.send('Emulation.setCPUThrottlingRate', {rate: 1})
  await page.evaluate(() => {
    /** @type {Set<unknown>} */
    const open = new Set()
    const {
      setTimeout: startTimeout,
      clearTimeout: stopTimeout,
      setInterval: startInterval,
      clearInterval: stopInterval,
      WebSocket: NativeWebSocket,
    } = window
    Object.assign(window, {
      open,
      setTimeout: (/** @type {() => void} */ run, /** @type {number} */ ms) => {
        const timer = startTimeout(() => {
          open.delete(timer)
          run()
        }, ms)
        open.add(timer)
        return timer
      },
      clearTimeout: (/** @type {number} */ timer) => {
        open.delete(timer)
        stopTimeout(timer)
      },
      setInterval: (/** @type {() => void} */ run, /** @type {number} */ ms) => {
        const timer = startInterval(run, ms)
        open.add(timer)
        return timer
      },
      clearInterval: (/** @type {number} */ timer) => {
        open.delete(timer)
        stopInterval(timer)
      },
      WebSocket: class extends NativeWebSocket {
        /** @param {string} address */
        constructor(address) {
          super(address)
          open.add(this)
          this.addEventListener('close', () => open.delete(this))
        }
      },
    })
  })
  const openCount = () =>
    page.evaluate(() => /** @type {{open: Set<unknown>}} */ (/** @type {unknown} */ (window)).open.size)
  const conversation = page.getByLabel('對話')
  const visit = async () => {
    await page.evaluate(() =>
      /** @type {{phone: {link(address: string): void}}} */ (/** @type {unknown} */ (window)).phone.link(
        'vakopro://chat/C7010',
      ),
    )
    // Any message, found by its time.
    await conversation
      .getByText(/^\d\d:\d\d$/)
      .first()
      .waitFor()
    await page.getByRole('button', {name: '返回'}).first().click()
    await conversation.waitFor({state: 'detached'})
  }
  await page.getByRole('button', {name: '返回'}).first().click()
  await visit()
  await page.waitForTimeout(3000)
  const before = await openCount()
  for (let turn = 0; turn < VISITS; turn++) await visit()
  await page.waitForTimeout(3000)
  compare(`${VISITS} visits: open sockets and timers`, await openCount(), before, '')
  await browser.close()
}
