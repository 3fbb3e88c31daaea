import {type ChildProcess, spawn} from 'node:child_process'
import {type AddressInfo, createServer} from 'node:net'
import {expect, type Page, test} from '@playwright/test'
// Declares `window.phone`.
import type {} from '../src/platform/browser/phone'
import {dialog, pressInSheet, type TouchPoints, touchSimulator} from './app'

/** The server of the gallery, a separate build with all controls; started once for all tests in this file. */
let gallery: ChildProcess
let address = ''

const freePort = () =>
  new Promise<number>(resolve => {
    const server = createServer().listen(0, '127.0.0.1', () => {
      const {port} = server.address() as AddressInfo
      server.close(() => resolve(port))
    })
  })

test.describe.configure({mode: 'default'})
test.beforeAll(async () => {
  test.setTimeout(300_000)
  const port = await freePort()
  address = `http://localhost:${port}/`
  gallery = spawn(process.execPath, ['scripts/gallery.mjs'], {
    env: {...process.env, PORT: String(port)},
    stdio: ['ignore', 'pipe', 'inherit'],
  })
  await new Promise<void>((resolve, reject) => {
    gallery.stdout?.on('data', (text: Buffer) => String(text).includes(String(port)) && resolve())
    gallery.on('exit', () => reject(new Error('The gallery could not be built.')))
  })
})
test.afterAll(() => void gallery.kill())

const button = (page: Page, name: string) => page.getByRole('button', {name, exact: true})
const open = async (page: Page, query = '') => {
  page.on('pageerror', error => {
    throw error
  })
  await page.goto(address + query)
}
const openForms = async (page: Page) => {
  await open(page, '?as=pro@example.com')
  await button(page, 'Forms').click()
}

test('two quick presses on a button count as one', async ({page}) => {
  await open(page)
  await button(page, '發出報價').first().dblclick()
  await expect(page.getByText('按了 1 次')).toBeVisible()
})

test('a sheet can be closed in four ways, and returns the focus', async ({page}) => {
  await open(page)
  const sheet = page.getByRole('dialog', {name: '選擇報價方式'})
  const events = page.getByLabel('events')
  const ways: [string, () => Promise<unknown>, string][] = [
    ['cross', () => button(page, '關閉').click(), 'opened · dismissed · closed'],
    ['Escape', () => page.keyboard.press('Escape'), 'opened · dismissed'],
    ['back', () => page.goBack(), 'opened · dismissed'],
    ['backdrop', () => page.mouse.click(200, 100), 'opened · dismissed'],
  ]
  for (const [way, close, expected] of ways) {
    await test.step(way, async () => {
      await button(page, '底部面板').click()
      await expect(events).toHaveText('opened')
      await close()
      await expect(sheet).toBeHidden()
      await expect(button(page, '底部面板')).toBeFocused()
      await expect(events).toHaveText(expected)
    })
  }
})

test('a sheet waits until the previous one has closed, and an error shows above its sheet', async ({page}) => {
  await open(page)
  await button(page, '底部面板').click()
  await button(page, '出錯').click()
  await expect(page.getByRole('dialog', {name: '錯誤'})).toBeVisible()
  await button(page, '關閉').click()
  await expect(page.getByRole('dialog', {name: '選擇報價方式'})).toBeVisible()

  await button(page, '下一個面板').click()
  const next = page.getByRole('dialog', {name: '下一步'})
  // Until the next sheet shows, there are never two.
  while (!(await next.isVisible())) expect(await page.getByRole('dialog').count()).toBeLessThan(2)
  await expect(page.getByRole('dialog')).toHaveCount(1)
})

test('a list can be searched, and an option chosen', async ({page}) => {
  await open(page)
  await button(page, '搜尋 每小時').click()
  const list = dialog(page)
  await list.getByRole('searchbox', {name: '搜尋單位'}).fill('job')
  await expect(list.getByRole('radio')).toHaveText(['全部工作'])
  await list.getByRole('radio').click()
  await expect(button(page, '搜尋 全部工作')).toBeVisible()
})

test('pictures can be paged, zoomed and rotated, and closed with a swipe', async ({page}) => {
  await open(page)
  const swipe = async (from: [number, number], to: [number, number]) => {
    await page.mouse.move(...from)
    await page.mouse.down()
    await page.mouse.move(...to, {steps: 6})
    await page.mouse.up()
  }
  await button(page, 'Pictures').click()
  const viewer = page.getByRole('dialog')
  const picture = viewer.locator('img').nth(1)
  await expect(viewer.getByText('1/3')).toBeVisible()
  await swipe([320, 400], [80, 400])
  await expect(viewer.getByText('2/3')).toBeVisible()

  const width = async () => (await picture.boundingBox())?.width ?? 0
  await expect.poll(width).toBe(390)
  await page.mouse.dblclick(200, 400)
  await expect.poll(width).toBe(975)
  await page.mouse.dblclick(200, 400)
  await expect.poll(width).toBe(390)

  await button(page, '旋轉').click()
  await expect.poll(async () => (await picture.boundingBox())?.height).toBeGreaterThan(500)
  await page.mouse.click(200, 400)
  await expect(button(page, '旋轉')).toBeHidden()
  await page.keyboard.press('Escape')
  await expect(viewer).toBeHidden()

  await button(page, 'Pictures').click()
  await expect(viewer.getByText('1/3')).toBeVisible()
  await swipe([200, 300], [200, 600])
  await expect(viewer).toBeHidden()
})

test.describe('with touch', () => {
  test.use({hasTouch: true, isMobile: true})

  test('a tile can be moved after holding it for a moment, while a quick swipe scrolls', async ({page}) => {
    await page.clock.install()
    await openForms(page)
    const touch = await touchSimulator(page)
    const order = page.getByLabel('order')
    const tile = (id: string) => button(page, `圖片 ${id}`).first()
    await tile('E').scrollIntoViewIfNeeded()
    const middleOf = async (id: string): Promise<[number, number]> => {
      const {x = 0, y = 0, width = 0, height = 0} = (await tile(id).boundingBox()) ?? {}
      return [x + width / 2, y + height / 2]
    }
    /** Holds the finger for `holdMs` before it moves. The page's clock is paused, so a slow machine adds no time. */
    const drag = async (from: [number, number], to: [number, number], holdMs: number) => {
      await page.clock.pauseAt(await page.evaluate(() => Date.now() + 60_000))
      // Wrapped in an object: `evaluateHandle` would wait for a promise itself.
      const touchstart = await page.evaluateHandle(() => ({
        event: new Promise(resolve => addEventListener('touchstart', () => resolve(true), {once: true})),
      }))
      await touch('touchStart', [from])
      await touchstart.evaluate(({event}) => event)
      await page.clock.runFor(holdMs)
      for (const part of [0.2, 0.4, 0.6, 0.8, 1]) {
        await touch('touchMove', [[from[0] + (to[0] - from[0]) * part, from[1] + (to[1] - from[1]) * part]])
      }
      await page.clock.resume()
    }
    await drag(await middleOf('D'), await middleOf('A'), 350)
    await touch('touchEnd')
    await expect(order).toHaveText('DABCEFGHIJ ABCDEFGHIJ')

    const [x, y] = await middleOf('D')
    // Scrolls up: the tiles are at the end of the page, and how much is left below them depends on the fonts.
    await drag([x, y], [x, y + 80], 0)
    // The finger rests before it lifts, so that the page does not keep scrolling.
    await page.waitForTimeout(300)
    await touch('touchEnd')
    await expect.poll(async () => (await middleOf('D'))[1]).toBeGreaterThan(y + 40)
    await expect(order).toHaveText('DABCEFGHIJ ABCDEFGHIJ')

    await test.step('the list scrolls while a tile is held at its edge', async () => {
      const [, top] = await middleOf('D')
      const start = await middleOf('E')
      await drag(start, [start[0], top + 260], 350)
      await expect.poll(async () => (await middleOf('J'))[1]).toBeLessThan(top + 300)
      await touch('touchEnd')
      await expect(order).toHaveText(/^DABC[FGHIJ]+E[FGHIJ]* /)
    })
  })

  test('a quick swipe turns the calendar by one month, however long the swipe is', async ({page}) => {
    await openForms(page)
    const touch = await touchSimulator(page)
    const calendar = page.getByRole('region', {name: 'Calendar'})
    await calendar.getByRole('button', {name: '上個月'}).first().scrollIntoViewIfNeeded()
    await calendar.evaluate(element => {
      let count = 0
      element.addEventListener('scrollend', () => element.setAttribute('data-scrollends', String(++count)), true)
    })
    const {y = 0} = (await calendar.getByRole('button', {name: '上個月'}).first().boundingBox()) ?? {}
    const [year, month] = await page.evaluate(() => [new Date().getFullYear(), new Date().getMonth()])
    const monthBefore = (count: number) => {
      const shown = new Date(year, month - count)
      return [shown.getFullYear(), shown.getMonth() + 1]
    }
    for (let done = 1; done <= 12; done++) {
      const [nextYear, nextMonth] = monthBefore(done)
      // On a busy machine the next month may be rendered a moment later.
      await expect(calendar.getByLabel(`${nextYear}年${nextMonth}月15日`, {exact: true})).toBeAttached()
      const start = Date.now() / 1000
      await touch('touchStart', [[25, y + 120]], start)
      for (const part of [1, 2, 3, 4]) await touch('touchMove', [[25 + 85 * part, y + 120]], start + 0.01 * part)
      await touch('touchEnd', [], start + 0.041)
      await expect(calendar).toHaveAttribute('data-scrollends', String(done))
      await expect(calendar.getByText(`${nextMonth}月 ${nextYear}`, {exact: true})).toBeVisible()
    }
  })

  test('each quick swipe turns one picture, and pinching zooms the picture but not the page', async ({page}) => {
    await open(page)
    const touch = await touchSimulator(page)
    const drag = async (from: TouchPoints, to: TouchPoints) => {
      await touch('touchStart', from)
      for (const part of [0.25, 0.5, 0.75, 1]) {
        await touch(
          'touchMove',
          from.map(([x, y], i) => [x + ((to[i]?.[0] ?? x) - x) * part, y + ((to[i]?.[1] ?? y) - y) * part]),
        )
      }
      await touch('touchEnd')
    }
    await button(page, 'Pictures').click()
    const viewer = page.getByRole('dialog')
    await expect(viewer.getByText('1/3')).toBeVisible()
    for (const place of ['2/3', '3/3']) {
      await drag([[320, 400]], [[80, 400]])
      await expect(viewer.getByText(place)).toBeVisible()
    }
    for (const place of ['2/3', '1/3']) {
      await drag([[80, 400]], [[320, 400]])
      await expect(viewer.getByText(place)).toBeVisible()
    }
    const picture = viewer.locator('img').first()
    await expect.poll(async () => (await picture.boundingBox())?.x).toBe(0)
    await drag(
      [
        [190, 400],
        [200, 410],
      ],
      [
        [60, 270],
        [330, 540],
      ],
    )
    await expect.poll(async () => (await picture.boundingBox())?.width).toBeGreaterThan(700)
    expect(await page.evaluate(() => window.visualViewport?.scale)).toBe(1)
  })
})

test('a video plays at once, and closing it returns to its place', async ({page}) => {
  await open(page)
  await button(page, 'Video').click()
  const video = page.locator('video')
  await expect.poll(() => video.evaluate((element: HTMLVideoElement) => element.currentTime)).toBeGreaterThan(0)
  await page.keyboard.press('Escape')
  await expect(video).toBeHidden()
  await expect(page.getByText('4/4')).toBeVisible()
})

test('fields show errors only after use, cut decimals and never split a character at the limit', async ({page}) => {
  await openForms(page)
  const price = page.getByRole('textbox', {name: '價錢'})
  await price.focus()
  await expect(page.getByText('必須填寫')).toBeHidden()
  await price.blur()
  await expect(page.getByText('必須填寫')).toBeVisible()
  await price.pressSequentially('12.345')
  await expect(price).toHaveValue('12.34')

  const name = page.getByRole('textbox', {name: '服務名稱'})
  await name.fill('字'.repeat(34))
  await page.keyboard.insertText('👍')
  await expect(name).toHaveValue('字'.repeat(34))
  // While the last character is composed, its letters go beyond the limit.
  const keyboard = await page.context().newCDPSession(page)
  for (const text of ['h', 'ha', 'hao']) {
    await keyboard.send('Input.imeSetComposition', {text, selectionStart: text.length, selectionEnd: text.length})
  }
  await page.keyboard.insertText('好')
  await expect(name).toHaveValue(`${'字'.repeat(34)}好`)
  await expect(page.getByText('35/35')).toBeVisible()
})

test('the space bar presses switches, checkboxes and tabs', async ({page}) => {
  await openForms(page)
  const controls = [
    [page.getByRole('switch', {name: '公開檔案'}), 'aria-checked'],
    [page.getByRole('checkbox', {name: '同意', exact: true}), 'aria-checked'],
    [page.getByRole('tab', {name: '訂單'}).first(), 'aria-selected'],
  ] as const
  for (const [control, state] of controls) {
    const before = await control.getAttribute(state)
    await control.press('Space')
    await expect(control).toHaveAttribute(state, before === 'true' ? 'false' : 'true')
  }
})

test('a chosen picture is resized and uploaded once, and can be sent again if it was refused', async ({page}) => {
  await openForms(page)
  const wide = await page.evaluate(() => {
    const canvas = Object.assign(document.createElement('canvas'), {width: 3000, height: 1000})
    canvas.getContext('2d')?.fillRect(0, 0, 3000, 1000)
    return canvas.toDataURL().replace(/^.*,/, '')
  })
  const picture = {name: 'wide.png', mimeType: 'image/png', buffer: Buffer.from(wide, 'base64')}
  const result = page.getByRole('region', {name: 'Upload'}).getByRole('status')
  const sent = async () =>
    (await (await page.request.get(`${address}sandbox/requests?path=/api/uploadfile`)).json()).length
  const choose = async () => {
    await button(page, 'Photos').click()
    const dialog = page.waitForEvent('filechooser')
    await pressInSheet(button(page, '從照片庫選擇'))
    return dialog
  }

  const closed = await choose()
  await closed.element().dispatchEvent('cancel')
  expect(await sent()).toBe(0)

  await page.request.post(`${address}sandbox/fail`, {data: {path: '/api/uploadfile', errorMessage: '檔案太大'}})
  await (await choose()).setFiles(picture)
  await expect(result).toHaveText('檔案太大')
  await (await choose()).setFiles(picture)
  await expect(result).toHaveText(/^http/)
  expect(await sent()).toBe(2)
  const size = await page.evaluate(
    async address => {
      const uploaded = Object.assign(new Image(), {src: address})
      await uploaded.decode()
      return [uploaded.naturalWidth, uploaded.naturalHeight]
    },
    await result.innerText(),
  )
  expect(size).toEqual([1024, 341])

  await page.evaluate(() => {
    window.phone.permissions.camera = 'blocked'
  })
  await button(page, 'Photos').click()
  await expect(page.getByRole('dialog')).toContainText('請前往「設定」')
})

test('long texts expand, and the calendar pages by month and marks the chosen day', async ({page}) => {
  await openForms(page)
  const texts = page.getByRole('region', {name: 'Long texts'})
  const end = texts.getByText('標題')
  const more = texts.getByRole('button', {name: '更多', exact: true})
  await more.scrollIntoViewIfNeeded()
  await expect(end).not.toBeInViewport()
  await more.click()
  await expect(texts.getByRole('button', {name: '收起', exact: true})).toBeAttached()
  await end.scrollIntoViewIfNeeded()
  await expect(end).toBeInViewport()

  const calendar = page.getByRole('region', {name: 'Calendar'})
  const [year, month] = await page.evaluate(() => {
    const today = new Date()
    const before = new Date(today.getFullYear(), today.getMonth() - 1)
    return [before.getFullYear(), before.getMonth() + 1]
  })
  await expect(calendar.getByRole('button', {name: '下個月'}).first()).toBeDisabled()
  await calendar.getByRole('button', {name: '上個月'}).first().click()
  const day = calendar.getByRole('button', {name: `${year}年${month}月15日`})
  await day.click()
  await expect(day).toHaveAttribute('aria-selected', 'true')
})
