import {test as base, expect} from '@playwright/test'
import type {APIRequestContext, Locator, Page} from '@playwright/test'
import type {LoggedRequest} from '../sandbox/worlds'
// Declares `window.phone`.
import type {} from '../src/platform/browser/phone'

export {expect}

/** The time at which every test starts: an ordinary afternoon, not near the end of a month. */
export const START = Date.parse('2026-11-18T15:00:00+08:00')

type Place = Page | Locator

/** These three match the whole accessible name; by default Playwright also finds names that only contain it. */
export const button = (within: Place, name: string | RegExp) => within.getByRole('button', {name, exact: true})
export const field = (within: Place, name: string) => within.getByRole('textbox', {name, exact: true})
export const heading = (within: Place, name: string) => within.getByRole('heading', {name, exact: true})

export const dialog = (page: Page) => page.getByRole('dialog')

/** Starts on the screen with the sign-in options. */
export async function signInByPassword(page: Page, phone: string) {
  await button(page, '電話').click()
  await button(page, '使用密碼登入').click()
  await field(page, '電話號碼').fill(phone)
  await field(page, '密碼').fill('vako1234')
  await button(page, '登入').click()
}

/** Presses a button until its result shows, since it ignores a press within half a second of the previous one. */
export const pressAgain = (pressed: Locator, result: Locator) =>
  expect(async () => {
    // On a busy machine the result of the previous press may show only now.
    if (!(await result.isVisible())) await pressed.click({timeout: 1000})
    await expect(result).toBeVisible({timeout: 1000})
  }).toPass()

/** Presses an option that closes its sheet. The first press may miss while the sheet is still sliding in. */
export const pressInSheet = (option: Locator) =>
  expect(async () => {
    if (await option.isVisible()) await option.click({timeout: 1000})
    await expect(option).toBeHidden({timeout: 1000})
  }).toPass()

/** Tries again if the group around the choice is still expanding. */
export const check = (choice: Locator) => expect(() => choice.check()).toPass()
export const pickService = (page: Page, name: string) => check(dialog(page).getByRole('radio', {name, exact: true}))

/** The next request to the address reaches the back end, but its reply is lost. */
export const loseReply = (page: Page, address: string) =>
  page.route(
    address,
    async route => {
      await route.fetch()
      await route.abort()
    },
    {times: 1},
  )

/**
 * For a moment after a change of the account, the sandbox's session checks still return the old one. A check that is
 * delayed by this much returns the new one.
 */
export const LAG_MS = 500

/** Holds the next request to the address until the test calls the returned function. */
export async function holdRequest(page: Page, address: string): Promise<() => void> {
  let letThrough = () => {}
  const released = new Promise<void>(resolve => {
    letThrough = resolve
  })
  await page.route(
    address,
    async route => {
      await released
      await route.continue()
    },
    {times: 1},
  )
  return letThrough
}

export type TouchPoints = [x: number, y: number][]

/** Returns a function that sends touch events to the page, which needs `hasTouch`. */
export async function touchSimulator(page: Page) {
  const session = await page.context().newCDPSession(page)
  /** `at`: timestamp in seconds, so that a swipe has the same speed on any machine. */
  return (type: 'touchStart' | 'touchMove' | 'touchEnd', points: TouchPoints = [], at?: number) =>
    session.send('Input.dispatchTouchEvent', {
      type,
      touchPoints: points.map(([x, y], id) => ({x, y, id})),
      timestamp: at,
    })
}

/** The live event about a new chat message. After any live event the app fetches its unread counts. */
export const NEW_MESSAGE_EVENT = {type: 'NCM', quoteId: 1, timestamp: 1}

/** Pulls down a list that shows its first row, which refreshes it. */
export async function pullToRefresh(page: Page, fromY: number, toY: number) {
  await page.mouse.move(200, fromY)
  await page.mouse.down()
  await page.mouse.move(200, toY, {steps: 5})
  await page.mouse.up()
}

/** Scrolls a list until the target is rendered, and presses it. */
export async function pressInList(target: Locator): Promise<void> {
  const page = target.page()
  const {width = 0, height = 0} = page.viewportSize() ?? {}
  await page.mouse.move(width / 2, height / 2)
  await expect(async () => {
    if (!(await target.isVisible())) await page.mouse.wheel(0, height / 2)
    await expect(target).toBeVisible({timeout: 300})
  }).toPass({intervals: [100]})
  await target.click()
}

type Json = Record<string, unknown>

export interface FailureOptions {
  /** A "*" at the end matches everything below the path. */
  path: string
  method?: string
  times?: number
  status?: number
  errorCode?: string
  errorMessage?: string
  /** Milliseconds. Alone it only delays the reply. */
  delay?: number
  /** The connection ends without a reply. */
  drop?: boolean
}

/** The test's own world in the sandbox. */
export class Sandbox {
  constructor(
    private readonly request: APIRequestContext,
    readonly world: string,
  ) {}

  /** The requests that the app has sent so far, in order. */
  async requests(filter: {path?: string; method?: string} = {}): Promise<LoggedRequest[]> {
    const reply = await this.request.get('/sandbox/requests', {params: {...filter, world: this.world}})
    return (await reply.json()) as LoggedRequest[]
  }

  /** The bodies of the requests to one path, in order. */
  async bodies(path: string, method?: string): Promise<unknown[]> {
    return (await this.requests({path, ...(method && {method})})).map(({body}) => body)
  }

  /** The POST requests to matching paths, in order, each with its body. */
  async writes(paths: RegExp): Promise<[path: string, body: unknown][]> {
    return (await this.requests({method: 'POST'})).flatMap(({path, body}) => (paths.test(path) ? [[path, body]] : []))
  }

  /** Makes the next call to a path fail, or the next `times` calls. */
  async fail(options: FailureOptions): Promise<void> {
    await this.call('/sandbox/fail', {...options})
  }

  /** Sends a live event to the app. */
  async event(event: {type: string; [field: string]: unknown}): Promise<void> {
    await this.call('/sandbox/event', event)
  }

  // eslint-disable-next-line @typescript-eslint/no-explicit-any -- tests reach deep into it
  async state(): Promise<any> {
    return (await this.request.get('/sandbox/state', {params: {world: this.world}})).json()
  }

  /** Changes the world by a JSON merge patch: records merge, null removes, all else replaces. */
  async patch(changes: Json): Promise<void> {
    const reply = await this.request.patch('/sandbox/state', {params: {world: this.world}, data: changes})
    expect(reply.ok(), await reply.text()).toBe(true)
  }

  /** Any other control call, such as `call('/sandbox/chat', {…})`. */
  async call(path: string, body: Json = {}): Promise<Json> {
    const reply = await this.request.post(path, {params: {world: this.world}, data: body})
    expect(reply.ok(), await reply.text()).toBe(true)
    return (await reply.json()) as Json
  }
}

export interface OpenOptions {
  /** E-mail, phone or name of the account whose session is stored on the device. */
  as?: string
  /** Merge patch of the world, applied before the app opens. */
  state?: Json
  /** The link that starts the app. */
  link?: string
  os?: 'android' | 'ios'
  /** Language and region stored on the device. */
  locale?: string
  country?: string
}

export const test = base.extend<{
  sandbox: Sandbox
  openApp: (options?: OpenOptions) => Promise<void>
  noUncaughtErrors: void
}>({
  sandbox: async ({request}, use, {testId, retry, repeatEachIndex}) => {
    const sandbox = new Sandbox(request, `${testId}-${retry}-${repeatEachIndex}`)
    // A test's world has the same name in each run: a server that has kept running still has its old data.
    await sandbox.call('/sandbox/reset', {time: new Date(START).toISOString()})
    await use(sandbox)
  },

  openApp: async ({page, sandbox}, use) => {
    await use(async ({state, ...device} = {}) => {
      if (state) await sandbox.patch(state)
      const params = Object.entries({...device, world: sandbox.world}).filter(([, value]) => value)
      await page.goto(`/?${new URLSearchParams(params)}`)
    })
  },

  /** Fails the test on uncaught errors. The app silences the console, so they are the only trace of a broken screen. */
  noUncaughtErrors: [
    async ({context}, use) => {
      const errors: string[] = []
      context.on('weberror', error => errors.push(error.error().stack ?? error.error().message))
      await use()
      expect(errors, 'uncaught errors in the page').toEqual([])
    },
    {auto: true},
  ],
})
