import type {FileChooser, Page} from '@playwright/test'
import {findBrowser} from '../scripts/browser.cjs'
import {dialog, expect, holdRequest, pressAgain, pressInList, test} from './app'
import type {Sandbox} from './app'

test.use({
  permissions: ['microphone'],
  launchOptions: {
    executablePath: findBrowser(),
    args: ['--use-fake-device-for-media-stream', '--use-fake-ui-for-media-stream'],
  },
})

const chat = (id: string) => `vakopro://chat/${id}`
const composer = (page: Page) => page.getByRole('textbox', {name: '輸入你的訊息'})
const send = (page: Page) => page.getByRole('button', {name: '傳送', exact: true})

/** A second press within these milliseconds is ignored. */
const PRESS_PAUSE = 500

interface Frame {
  action: string
  request?: Record<string, unknown>
}
/** What the app sent over its chat sockets. */
const frames = async (sandbox: Sandbox, action = 'sendMessage') =>
  ((await sandbox.state()).chat.frames as Frame[]).filter(frame => frame.action === action).map(({request}) => request)

/** A picture as from the phone's photo library. */
const picture = async (page: Page, name: string) => ({name, mimeType: 'image/png', buffer: await page.screenshot()})

test('a pro and a customer chat live, and a message sent offline goes out after reconnecting', async ({
  openApp,
  page,
  sandbox,
}) => {
  await openApp({as: 'pro@example.com'})
  await page.getByRole('tab', {name: /訊息/}).click()
  await page.getByText('趙太').first().click()
  const conversation = page.getByLabel('對話')
  await expect(conversation.getByText('還有，需要準備甚麼課本？')).toBeVisible()
  const pages = await sandbox.requests({path: '/api/conversation/C7001/chat/messages'})
  expect(pages.map(({query}) => query)).toEqual([{offset: '0', limit: '40'}])

  await composer(page).fill('帶中英數三本就可以')
  await send(page).click()
  await expect(page.getByRole('img', {name: '已傳送'})).toBeVisible()
  await expect(composer(page)).toHaveValue('')
  expect(await frames(sandbox)).toEqual([{message: '帶中英數三本就可以'}])

  await sandbox.call('/sandbox/chat', {conversationId: 'C7001', message: '好，星期四見！'})
  await expect(page.getByText('好，星期四見！')).toBeVisible()
  // Once for the messages that were there already, once for this one.
  await expect.poll(() => frames(sandbox, 'readMessage')).toHaveLength(2)

  await sandbox.call('/sandbox/chat', {refuse: true, drop: true})
  await composer(page).fill('到時見')
  await send(page).click()
  await expect(page.getByRole('img', {name: '傳送中'})).toBeVisible()
  const reconnect = page.getByRole('button', {name: '重新連接'})
  // Before that, the app tries for about twelve seconds to reconnect by itself.
  await expect(reconnect).toBeVisible({timeout: 40_000})
  await sandbox.call('/sandbox/chat', {refuse: false})
  await reconnect.click()
  await expect(page.getByRole('img', {name: '傳送中'})).toBeHidden()
  await expect(page.getByText('到時見')).toHaveCount(1)
  expect(await frames(sandbox)).toHaveLength(2)

  await page.getByRole('button', {name: '返回'}).first().click()
  await expect(page.getByText('到時見')).toBeVisible()
})

for (const height of [640, 844])
  test(`the last messages stay visible above the keyboard on a screen ${height} points high`, async ({
    openApp,
    page,
  }) => {
    await page.setViewportSize({width: 360, height})
    await openApp({as: 'pro@example.com', link: chat('C7001')})
    const price = page.getByRole('button', {name: '更新報價'})
    const question = page.getByText('客戶是你的目標用戶嗎?')
    await expect(question).toBeVisible()
    await expect(price).toBeVisible()

    await page.setViewportSize({width: 360, height: height - 300})
    await expect(question).toBeHidden()
    await expect(price).toBeHidden()
    await expect(page.getByText('還有，需要準備甚麼課本？')).toBeInViewport({ratio: 1})
    await page.getByRole('button', {name: '顯示報價'}).click()
    await expect(price).toBeVisible()

    await page.setViewportSize({width: 360, height})
    await expect(question).toBeVisible()
  })

test('the attachment menu leaves room for messages on a small phone', async ({openApp, page}) => {
  await page.setViewportSize({width: 320, height: 568})
  await openApp({as: 'pro@example.com', link: chat('C7001')})
  const price = page.getByRole('button', {name: '更新報價'})
  await expect(price).toBeVisible()
  await page.getByRole('button', {name: '附件'}).click()
  await expect(price).toBeHidden()
  await expect(page.getByText('客戶是你的目標用戶嗎?')).toBeHidden()
  await expect(page.getByText('星期四四點半可以嗎？')).toBeInViewport({ratio: 1})
})

test('a conversation that failed to open can be tried again', async ({openApp, page, sandbox}) => {
  const {
    chat: {
      conversations: {C7001},
    },
  } = await sandbox.state()
  await openApp({as: 'pro@example.com', link: chat('C7001'), state: {chat: {conversations: {C7001: null}}}})
  await expect(dialog(page)).toContainText('找不到此對話。')
  await dialog(page).getByRole('button', {name: '關閉'}).click()
  await sandbox.patch({chat: {conversations: {C7001}}})
  await pressAgain(page.getByRole('button', {name: '重新連接'}), composer(page))
})

test('messages written offline are sent while another conversation is open', async ({openApp, page, sandbox}) => {
  await openApp({as: 'pro@example.com', link: chat('C7001')})
  await composer(page).waitFor()
  await sandbox.call('/sandbox/chat', {refuse: true, drop: true})
  await composer(page).fill('到時見')
  await send(page).click()
  await composer(page).fill('還有一')

  await page.evaluate(link => window.phone.link(link), chat('C7010'))
  await expect(page.getByText('趙太')).toBeHidden()
  await sandbox.call('/sandbox/chat', {refuse: false})
  await expect(page.getByText('關先生')).toBeVisible()
  await expect.poll(async () => (await sandbox.state()).chat.conversations.C7001.messages.at(-1).message).toBe('到時見')

  await page.evaluate(link => window.phone.link(link), chat('C7001'))
  await expect(composer(page)).toHaveValue('還有一')
  await expect(page.getByText('到時見')).toHaveCount(1)
  expect(await frames(sandbox)).toHaveLength(1)

  // Going back discards an unfinished message.
  await page.getByRole('button', {name: '返回'}).first().click()
  await expect(composer(page)).toBeHidden()
  await page.evaluate(link => window.phone.link(link), chat('C7001'))
  await expect(composer(page)).toHaveValue('')
})

test('pictures and their caption are sent together, or not at all', async ({openApp, page, sandbox}) => {
  await openApp({as: 'pro@example.com', link: chat('C7010')})
  await page.getByRole('button', {name: '附件'}).click()
  const chooser = page.waitForEvent('filechooser')
  await page.getByText('相片/影片').click()
  // Two files with the same name are two pictures.
  await (await chooser).setFiles([await picture(page, 'photo.png'), await picture(page, 'photo.png')])
  const panel = page.getByRole('dialog')
  await panel.getByRole('textbox').fill('你好')

  await sandbox.fail({path: '/uploads/*', method: 'PUT', status: 403})
  await send(page).click()
  await expect(page.getByText('上傳失敗')).toBeVisible()
  await page.getByRole('button', {name: '關閉'}).click()
  expect(await frames(sandbox)).toEqual([])

  await expect(panel.getByRole('textbox')).toHaveValue('你好')
  await page.waitForTimeout(PRESS_PAUSE)
  await send(page).click()
  await expect(panel).toBeHidden()
  await expect(page.getByText('你好', {exact: true})).toBeVisible()
  const [first, second, caption] = await frames(sandbox)
  expect(first).toEqual({attachmentUrl: expect.stringContaining('/uploads/'), fileName: 'photo.jpg'})
  expect(second?.attachmentUrl).not.toBe(first?.attachmentUrl)
  expect(caption).toEqual({message: '你好'})
  const uploads = (await sandbox.requests({method: 'PUT'})).slice(1)
  expect(uploads.map(({cookies, headers}) => [cookies, headers['x-qv-token']])).toEqual([
    [{}, undefined],
    [{}, undefined],
  ])
})

test('chosen pictures and their caption are kept while links open other conversations', async ({
  openApp,
  page,
  context,
}) => {
  const preview = page.waitForResponse(/ImagePreviewPanel/)
  await openApp({as: 'pro@example.com', link: chat('C7010')})
  await page.getByRole('button', {name: '附件'}).click()
  await (await preview).finished()
  // The preview's code has loaded by now, so the picture can be chosen offline.
  await context.setOffline(true)
  const chooser = page.waitForEvent('filechooser')
  await page.getByText('相片/影片').click()
  await (await chooser).setFiles([await picture(page, 'photo.png')])
  await page.getByRole('dialog').getByRole('textbox').fill('樓梯的闊度')
  await context.setOffline(false)

  for (const [id, name] of [
    ['C7001', '趙太'],
    ['C7007', '譚太'],
  ] as const) {
    await page.evaluate(link => window.phone.link(link), chat(id))
    await expect(page.getByRole('heading', {name})).toBeVisible()
  }
  await page.getByRole('button', {name: '返回'}).last().click()
  await expect(page.getByRole('dialog').getByRole('textbox')).toHaveValue('樓梯的闊度')
  await expect(page.getByRole('dialog').getByRole('button', {name: 'photo.jpg'})).toBeVisible()
})

test('after a restart the app reports a picture that was not sent, and opens its conversation', async ({
  openApp,
  page,
  sandbox,
}) => {
  await openApp({as: 'pro@example.com', link: chat('C7010')})
  await page.getByRole('button', {name: '附件'}).click()
  const chooser = page.waitForEvent('filechooser')
  await page.getByText('相片/影片').click()
  await (await chooser).setFiles([await picture(page, 'photo.png')])
  const upload = page.waitForRequest(request => request.method() === 'PUT')
  await page.route('**/uploads/**', () => undefined)
  await send(page).click()
  await upload
  await page.goto(`/?world=${sandbox.world}`)
  await page.getByRole('button', {name: '打開對話'}).click()
  await expect(page.getByText('關先生')).toBeVisible()
  await page.reload()
  await expect(page.getByRole('tab').first()).toBeVisible()
  await expect(page.getByRole('button', {name: '打開對話'})).toBeHidden()
})

test('pictures that fail after the pro has left can be sent again from their conversation', async ({
  openApp,
  page,
  sandbox,
}) => {
  await openApp({as: 'pro@example.com', link: chat('C7010')})
  await page.getByRole('button', {name: '附件'}).click()
  const chooser = page.waitForEvent('filechooser')
  await page.getByText('相片/影片').click()
  await (await chooser).setFiles([await picture(page, 'photo.png')])
  const letThrough = await holdRequest(page, '**/uploads/**')
  await page.getByRole('dialog').getByRole('textbox').fill('樓梯的闊度')
  await sandbox.fail({path: '/uploads/*', method: 'PUT', status: 403})
  await send(page).click()
  await page.getByRole('dialog').getByRole('button', {name: '返回'}).click()
  await expect(page.getByRole('button', {name: '放大圖片'})).toBeVisible()
  await expect(page.getByText('樓梯的闊度')).toBeVisible()
  await page.evaluate(link => window.phone.link(link), chat('C7001'))
  await expect(page.getByRole('heading', {name: '趙太'})).toBeVisible()

  letThrough()
  await expect(dialog(page)).toContainText('關先生')
  await dialog(page).getByRole('button', {name: '打開對話'}).click()
  await expect(page.getByRole('heading', {name: '關先生'})).toBeVisible()
  await page.getByRole('button', {name: '重新傳送'}).first().click()
  await expect(page.getByRole('img', {name: '已傳送'})).toHaveCount(2)
  await expect(page.getByText('樓梯的闊度')).toHaveCount(1)
  expect(await frames(sandbox)).toHaveLength(2)
})

test('choosing too many pictures keeps the first ones, and says so', async ({openApp, page}) => {
  await openApp({as: 'pro@example.com', link: chat('C7010')})
  await page.getByRole('button', {name: '附件'}).click()
  const chooser = page.waitForEvent('filechooser')
  await page.getByText('相片/影片').click()
  await (await chooser).setFiles(Array(7).fill(await picture(page, 'photo.png')))
  await expect(page.getByText('最多選擇5張')).toBeVisible()
  await page.getByRole('alertdialog').getByRole('button').click()
  await expect(page.getByRole('dialog').getByRole('button', {name: 'photo.jpg'})).toHaveCount(5)
})

test('a message with a phone number is only sent after a confirmation', async ({openApp, page, sandbox}) => {
  await openApp({as: 'pro@example.com', link: chat('C7010')})
  await composer(page).fill('  我的電話 9123 4567 ')
  await send(page).click()
  await page.getByRole('button', {name: '不傳送'}).click()
  await expect(composer(page)).toHaveValue('  我的電話 9123 4567 ')
  expect(await frames(sandbox)).toEqual([])

  await page.waitForTimeout(PRESS_PAUSE)
  await send(page).click()
  await page.getByRole('button', {name: '繼續傳送'}).click()
  await expect.poll(() => frames(sandbox)).toEqual([{message: '我的電話 9123 4567'}])
})

test('every kind of message shows its content', async ({openApp, page}) => {
  await openApp({as: 'pro@example.com', link: chat('C7003')})
  await expect(page.getByText('客戶已聘用你')).toBeVisible()
  await expect(page.getByText('此訊息含平台以外的聯絡方式，未有傳送')).toBeVisible()
  await expect(page.getByText('此訊息已刪除')).toBeVisible()
  await expect(page.getByText('12KB')).toBeVisible()
  await page.getByText('小型搬屋套餐').click()
  await expect(page.getByText(/兩位師傅連 5.5 噸貨車/)).toBeVisible()
  await page.getByRole('dialog').getByRole('button', {name: '關閉'}).click()

  await page.getByRole('button', {name: '播放語音'}).click()
  await expect(page.getByText('00:01')).toBeVisible()
  await page.getByRole('button', {name: '播放影片'}).click()
  const isPaused = () => page.locator('video').evaluate((video: HTMLVideoElement) => video.paused)
  await expect.poll(isPaused).toBe(false)
  await page.evaluate(link => window.phone.link(link), chat('C7001'))
  await expect.poll(isPaused).toBe(true)
  await page.goBack()
  await page.getByRole('dialog').getByRole('button', {name: '返回'}).last().click()

  await page.getByText('客戶需求').click()
  await expect(page.getByText('R24050132')).toBeVisible()
})

test('a voice message is recorded while the button is held, then uploaded and sent', async ({
  openApp,
  page,
  sandbox,
}) => {
  await openApp({as: 'pro@example.com', link: chat('C7010')})
  const microphone = page.getByRole('button', {name: '按住錄音'})
  const hold = async (ms: number) => {
    await microphone.hover()
    await page.mouse.down()
    await page.waitForTimeout(ms)
    await page.mouse.up()
  }
  await hold(600)
  await expect(page.getByRole('timer')).toBeHidden()
  expect(await sandbox.requests({path: '/api/file/uploadTempUrl'})).toEqual([])

  await hold(2600)
  await expect(page.getByRole('button', {name: '刪除錄音'})).toBeVisible()
  // On a busy machine the button is held a little longer.
  await expect(page.getByRole('timer')).toHaveText(/^00:0[2-9]$/)
  await send(page).click()
  await expect(page.getByRole('button', {name: '播放語音'})).toBeVisible()
  expect(await frames(sandbox)).toEqual([
    {
      attachmentUrl: expect.stringContaining('/uploads/'),
      // Browsers need the extension to play the file.
      fileName: expect.stringMatching(/\.(webm|m4a)$/),
      duration: expect.any(Number),
    },
  ])
})

test.describe('in another time zone', () => {
  test.use({timezoneId: 'Asia/Tokyo'})

  test('a request for the phone number does not expire at once', async ({openApp, page}) => {
    await openApp({as: 'pro@example.com', link: chat('C7001')})
    await page.getByRole('button', {name: '查詢客戶電話'}).click()
    await expect(page.getByText('等待客戶回覆')).toBeVisible()
  })

  test('a message that was just sent can be deleted, even by a long press on a number in it', async ({
    openApp,
    page,
    sandbox,
  }) => {
    await openApp({as: 'pro@example.com', link: chat('C7010')})
    await composer(page).fill('打錯 98765432')
    await send(page).click()
    await page.getByRole('button', {name: '繼續傳送'}).click()
    await expect(page.getByRole('img', {name: '已傳送'})).toBeVisible()
    await page.getByText('98765432').hover()
    await page.mouse.down()
    await page.getByText('刪除訊息').waitFor()
    await page.mouse.up()
    await page.getByText('刪除訊息').click()
    await page.getByRole('button', {name: '確認'}).click()
    await expect(page.getByText('你已刪除此訊息')).toBeVisible()
    expect(await sandbox.requests({path: '/api/conversation/C7010/chat/message/delete'})).toHaveLength(1)
  })
})

test('a dead connection is noticed, and the waiting message is sent only once', async ({openApp, page, sandbox}) => {
  /** Once true, the sockets that were open before stay open but transmit nothing. New ones work. */
  let isDead = false
  await page.routeWebSocket('**/chat', socket => {
    const server = socket.connectToServer()
    const isNew = isDead
    socket.onMessage(text => {
      if (!isDead || isNew) server.send(text)
    })
    server.onMessage(text => {
      if (!isDead || isNew) socket.send(text)
    })
  })
  await openApp({as: 'pro@example.com', link: chat('C7007')})
  await expect(page.getByText('收到，謝謝！').first()).toBeVisible()
  const before = await page.getByText('收到，謝謝！').count()
  isDead = true
  await composer(page).fill('收到，謝謝！')
  await send(page).click()
  await sandbox.call('/sandbox/chat', {conversationId: 'C7007', message: '明天見'})
  // The app waits ten seconds for a reply before it opens a new connection.
  await expect(page.getByText('明天見')).toBeVisible({timeout: 30_000})
  await expect(page.getByRole('img', {name: '傳送中'})).toBeHidden({timeout: 30_000})
  expect(await page.getByText('收到，謝謝！').count()).toBe(before + 1)
  expect(await frames(sandbox)).toEqual([{message: '收到，謝謝！'}])
})

test('unsent and unfinished messages survive a restart', async ({openApp, page, sandbox}) => {
  await openApp({as: 'pro@example.com', link: chat('C7001')})
  await composer(page).waitFor()
  await sandbox.call('/sandbox/chat', {refuse: true, drop: true})
  await composer(page).fill('到時見')
  await send(page).click()
  await composer(page).fill('還有一')
  await expect.poll(() => page.evaluate(() => localStorage.getItem('leftConversations'))).toContain('還有一')

  await sandbox.call('/sandbox/chat', {refuse: false})
  // Restarts without opening the conversation.
  await page.goto(`/?world=${sandbox.world}`)
  await expect.poll(() => frames(sandbox)).toEqual([{message: '到時見'}])
  await page.getByRole('tab', {name: /訊息/}).click()
  await page.getByText('趙太').first().click()
  await expect(composer(page)).toHaveValue('還有一')
  await expect(page.getByLabel('對話').getByText('到時見')).toHaveCount(1)
})

test('only the visible page of a long list of conversations is fetched again', async ({openApp, page, sandbox}) => {
  const {
    chat: {
      conversations: {C7002},
    },
  } = await sandbox.state()
  const conversations = Object.fromEntries(
    Array.from({length: 60}, (_, at) => {
      const id = `M${at}`
      return [id, {...C7002, conversationId: id, partnerId: id, partnerName: {zh: `客戶${at}`, en: id}, unreadCount: 0}]
    }),
  )
  await openApp({as: 'pro@example.com', link: 'vakopro://conversation', state: {chat: {conversations}}})
  const pages = async () => (await sandbox.requests({path: '/api/history/conversation'})).map(({query}) => query.offset)
  await pressInList(page.getByText('客戶45', {exact: true}))
  await composer(page).waitFor()
  const before = await pages()
  expect(before.length).toBeGreaterThan(2)

  await page.goBack()
  await expect.poll(async () => (await pages()).slice(before.length)).toEqual(['0'])
  await sandbox.call('/sandbox/chat', {conversationId: 'M50', message: '可以改期嗎？'})
  await expect(page.getByText('可以改期嗎？')).toBeVisible()
  expect((await pages()).slice(before.length)).toEqual(['0', '0'])
})

test('an unsent document or voice message survives a link to another conversation, but not going back', async ({
  openApp,
  page,
  sandbox,
}) => {
  const open = (id: string) => page.evaluate(link => window.phone.link(link), chat(id))
  await openApp({as: 'pro@example.com', link: chat('C7010')})
  await page.getByRole('button', {name: '附件'}).click()
  const sendDocument = async (name: string) => {
    let chooser: FileChooser | undefined
    page.once('filechooser', opened => {
      chooser = opened
    })
    // A press within half a second of the previous one is ignored.
    await expect(async () => {
      if (!chooser) await page.getByText('文件', {exact: true}).click({timeout: 1000})
      await expect.poll(() => chooser, {timeout: 1000}).toBeDefined()
    }).toPass()
    await chooser?.setFiles({name, mimeType: 'application/pdf', buffer: Buffer.from('%PDF-1.4')})
    const letThrough = await holdRequest(page, '**/api/uploadfile*')
    await send(page).click()
    return letThrough
  }
  const endFirst = await sendDocument('舊課程.pdf')
  await page.getByRole('dialog').getByRole('button', {name: '返回'}).click()
  await expect(page.getByRole('dialog')).toBeHidden()
  await expect(page.getByText('舊課程.pdf')).toBeHidden()
  endFirst()

  const endSecond = await sendDocument('課程.pdf')
  await open('C7001')
  await expect(page.getByRole('heading', {name: '趙太'})).toBeVisible()
  endSecond()
  await expect.poll(() => frames(sandbox)).toMatchObject([{filename: '課程.pdf'}])
  await page.getByRole('button', {name: '返回'}).first().click()
  await expect(page.getByText('課程.pdf')).toHaveCount(1)

  await sandbox.fail({path: '/uploads/*', method: 'PUT', delay: 1000})
  await page.getByRole('button', {name: '按住錄音'}).hover()
  await page.mouse.down()
  await expect(page.getByRole('timer')).toContainText('00:01')
  await page.mouse.up()
  await open('C7001')
  await expect(page.getByRole('heading', {name: '趙太'})).toBeVisible()
  await open('C7010')
  await expect(send(page)).toBeVisible()
  await page.getByRole('button', {name: '返回'}).first().click()
  await expect(composer(page)).toBeHidden()
  await open('C7010')
  await expect(page.getByRole('button', {name: '按住錄音'})).toBeVisible()
  expect(await frames(sandbox)).toHaveLength(1)
})
