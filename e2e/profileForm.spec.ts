import {type Page, test as plainTest} from '@playwright/test'
import {editorHtml} from '../src/platform/rich-text/editorPage'
import {button, dialog, expect, heading, holdRequest, pressAgain, pressInList, test} from './app'
import type {Sandbox} from './app'

const savesOf = async (sandbox: Sandbox) =>
  (await sandbox.requests({path: '/api/profile/P13/content'})).map(({body}) => body as Record<string, unknown>)

/** Opens a draft in the wizard, on the first page with fields. */
async function openDraft(page: Page) {
  await button(page, '編輯專家檔案').click()
  await pressInList(button(page, '編輯 樂怡中文'))
  await button(page, '不用了，謝謝').click()
  await expect(heading(page, '填寫基本資料')).toBeVisible()
}
const asPro = {as: 'pro@example.com', link: 'vakopro://settings'}

test('an introduction can be written and improved by AI, and is only kept if it is saved', async ({
  openApp,
  page,
  sandbox,
}) => {
  await openApp({
    ...asPro,
    state: {profiles: {byId: {P13: {texts: {zh: {description: '', descriptionFormat: 'TEXT'}}}}}},
  })
  await openDraft(page)
  const open = async () => {
    await button(page, '自我介紹').click()
    await expect(editor).toBeVisible()
  }
  const editor = dialog(page).getByRole('textbox', {name: '撰寫自我介紹'})
  const enhance = button(page, 'AI修改')
  await open()
  await expect(editor).toHaveAttribute('aria-placeholder', '字數不可少於50個字')
  await expect(dialog(page)).toContainText('0 / 250')
  await expect(button(page, '完成')).toBeHidden()

  await editor.click()
  await page.keyboard.insertText('教'.repeat(48))
  await button(page, '粗體').click()
  await page.keyboard.type('a')
  await expect(dialog(page)).toContainText('49 / 250')
  await expect(enhance).toBeDisabled()
  await page.keyboard.type('b')
  await expect(enhance).toBeEnabled()

  const letThrough = await holdRequest(page, '**/api/ai/simple*')
  await enhance.click()
  await expect(page.getByText('AI修改中...')).toBeVisible()
  letThrough()
  await expect(editor).toContainText('你好！')
  const [asked] = await sandbox.requests({path: '/api/ai/simple'})
  const {action, input} = asked?.body as {action: string; input: string}
  const {categoryLabel, content} = JSON.parse(input) as Record<string, string>
  expect([action, categoryLabel]).toEqual(['enhanceProfile', '中文補習'])
  expect(JSON.parse(content ?? '')).toEqual([
    {type: 'paragraph', children: [{text: '教'.repeat(48)}, {text: 'ab', bold: true}]},
  ])
  await button(dialog(page), '儲存').click()
  await expect(button(page, '自我介紹')).toContainText('你好！')

  await test.step('going back keeps the earlier text', async () => {
    await open()
    await editor.click()
    await page.keyboard.press('ControlOrMeta+End')
    await page.keyboard.type('dropped')
    await button(page, '完成').click()
    await page.evaluate(() => window.phone.push('vakopro://jobs'))
    await button(dialog(page).filter({hasText: '是否確認返回'}).last(), '取消').click()
    await expect(editor).toContainText('dropped')
    await button(dialog(page), '返回').click()
    await expect(dialog(page)).toBeHidden()
    await expect(button(page, '自我介紹')).not.toContainText('dropped')
  })

  await test.step('a save includes what was typed last', async () => {
    await open()
    await editor.click()
    await page.keyboard.press('ControlOrMeta+End')
    await page.keyboard.press('Enter')
    await button(page, '項目符號清單').click()
    await page.keyboard.type('kept')
    await button(dialog(page), '儲存').click()
    await expect(dialog(page)).toBeHidden()
    await expect(button(page, '自我介紹')).toContainText('kept')
  })
  await button(page, '儲存並繼續').click()
  await expect(heading(page, '補充資料')).toBeVisible()
  const [saved] = await savesOf(sandbox)
  expect(JSON.parse(saved?.description as string)).toMatchObject([
    {type: 'paragraph'},
    {type: 'list', children: [{type: 'list-item', children: [{text: 'kept'}]}]},
  ])
  await button(page, '返回').click()
  await button(page, '不用了，謝謝').click()
  await open()
  await expect(editor.getByRole('listitem')).toHaveText('kept')
})

/** A picture for the file chooser. */
const picture = (name: string) => ({
  name,
  mimeType: 'image/svg+xml',
  buffer: Buffer.from(
    '<svg xmlns="http://www.w3.org/2000/svg" width="40" height="40"><rect width="40" height="40" fill="teal"/></svg>',
  ),
})

test('the editor of the introduction opens without a connection, and the form keeps its text', async ({
  openApp,
  page,
  context,
}) => {
  await openApp(asPro)
  const editorCode = Promise.all(
    [/\/assets\/description-/, /\/assets\/editor-/].map(async file => (await page.waitForResponse(file)).finished()),
  )
  await openDraft(page)
  const name = page.getByRole('textbox', {name: '專家或公司名稱'})
  await name.fill('樂怡教室')
  await editorCode
  await context.setOffline(true)
  await button(page, '自我介紹').click()
  await expect(dialog(page).getByRole('textbox', {name: '撰寫自我介紹'})).toBeVisible()
  await button(dialog(page), '返回').click()
  await expect(name).toHaveValue('樂怡教室')
})

test('licences, plans and links are checked and saved, and a cleared link stays empty', async ({
  openApp,
  page,
  sandbox,
}) => {
  await openApp(asPro)
  await openDraft(page)
  await button(page, '儲存並繼續').click()
  const next = button(page, '儲存並繼續')

  await test.step('two licences', async () => {
    const choosing = page.waitForEvent('filechooser')
    await button(page, '新增').click()
    await (await choosing).setFiles([picture('degree.svg'), picture('award.svg')])
    const form = dialog(page)
    const save = button(form, '儲存')
    const name = form.getByRole('textbox', {name: '證書'})
    await name.fill('Degree')
    await expect(save).toBeDisabled()
    await button(form, '媒體檔案 2').click()
    await expect(name).toHaveValue('')
    await name.fill('Award')
    await expect(save).toBeEnabled()
    await button(form, '媒體檔案 2').dragTo(button(form, '媒體檔案 1'))
    await expect(button(form, '媒體檔案 1')).toHaveAttribute('aria-pressed', 'true')

    await sandbox.fail({path: '/uploads/*', method: 'PUT', status: 403})
    await save.click()
    await expect(dialog(page).last()).toContainText('上傳失敗')
    await button(dialog(page).last(), '關閉').click()
    await pressAgain(save, button(page, 'Degree'))
    for (const license of ['Degree', 'Award']) await expect(button(page, license)).toBeVisible()
  })
  const addresses = await sandbox.requests({path: '/api/file/uploadTempUrl'})
  expect(
    addresses.map(({body}) => (body as {fileNames: string[]}).fileNames.map(name => name.split('/').pop())),
  ).toEqual([
    ['award.jpg', 'degree.jpg'],
    ['award.jpg', 'degree.jpg'],
  ])
  const sent = (await sandbox.requests({method: 'PUT'})).slice(-2)
  expect(sent.map(({path}) => path.split('/').pop())).toEqual(['award.jpg', 'degree.jpg'])
  for (const {headers} of sent) {
    expect(headers['content-type']).toBe('image/jpeg')
    expect(Object.keys(headers).filter(header => /cookie|^x-/.test(header))).toEqual([])
  }

  await test.step('a plan', async () => {
    await button(page, '新增方案').click()
    await page.getByRole('textbox', {name: '方案名稱'}).fill('試堂')
    await page.getByRole('textbox', {name: '方案詳情'}).fill('一小時')
    const price = page.getByRole('textbox', {name: '金額'})
    await price.fill('0')
    await price.blur()
    await expect(dialog(page)).toContainText('請輸入正確金額')
    await expect(button(dialog(page), '儲存')).toBeDisabled()
    await price.fill('100')
    await button(dialog(page), '儲存').click()
    await expect(page.getByText('$100')).toBeVisible()
  })

  const website = page.getByRole('textbox', {name: '公司網址'})
  await website.fill('http://a.hk')
  await website.blur()
  await expect(page.getByText('請輸入正確網址 i.e. https://')).toBeVisible()
  await expect(next).toBeDisabled()
  await website.fill('https://a.hk')
  await next.click()
  await expect(heading(page, '條款及細則')).toBeVisible()
  expect((await savesOf(sandbox)).at(-1)).toMatchObject({
    fields: expect.arrayContaining(['profileLicenses', 'website', 'promotionPlan']),
    website: 'https://a.hk',
    profileLicenses: [{licenseName: 'Award'}, {licenseName: 'Degree'}],
    promotionPlan: [{name: '試堂', detail: '一小時', price: '100'}],
  })

  await test.step('an emptied link', async () => {
    await button(dialog(page), '關閉').click()
    await website.fill('')
    await next.click()
    await expect(heading(page, '條款及細則')).toBeVisible()
    expect((await sandbox.state()).profiles.byId.P13.website ?? '').toBe('')
  })
})

plainTest('the text editor for phones works on its own page, and enforces its limit', async ({page}) => {
  const settings = {
    title: 'Text',
    textLimit: 20,
    placeholder: '',
    initialContent: {type: 'doc', content: [{type: 'paragraph'}]},
  }
  await page.addInitScript(() => {
    const messages: unknown[] = []
    const postMessage = (text: string) => messages.push(JSON.parse(text))
    Object.assign(window, {messages, ReactNativeWebView: {postMessage}})
  })
  await page.goto('about:blank')
  await page.setContent(editorHtml.replace('SETTINGS', JSON.stringify(settings)))
  const editor = page.getByRole('textbox')
  await editor.click()
  await page.keyboard.type('0123456789012345678')
  // While a character is composed its letters do not count, only the character in the end.
  const keyboard = await page.context().newCDPSession(page)
  await keyboard.send('Input.imeSetComposition', {text: 'hao', selectionStart: 3, selectionEnd: 3})
  await keyboard.send('Input.insertText', {text: '好'})
  await expect(editor).toHaveText('0123456789012345678好')
  await page.keyboard.type('more')
  await expect(editor).toHaveText('0123456789012345678好')

  for (const _ of 'four') await page.keyboard.press('Backspace')
  await editor.evaluate(element => {
    const clipboardData = new DataTransfer()
    clipboardData.setData('text/plain', 'pasted')
    element.dispatchEvent(new ClipboardEvent('paste', {clipboardData, bubbles: true, cancelable: true}))
  })
  await expect(editor).toHaveText('0123456789012345past')
  await page.evaluate(() => (window as unknown as {editorSendContent(id: number): void}).editorSendContent(7))
  const messages = () => page.evaluate(() => (window as unknown as {messages: object[]}).messages)
  const content = [{type: 'paragraph', content: [{type: 'text', text: '0123456789012345past'}]}]
  expect(await messages()).toContainEqual({id: 7, content})
  expect((await messages()).findLast(message => 'state' in message)).toMatchObject({
    state: {wordCount: 20, isFocused: true},
  })
  // The content is also sent without a request, in case the phone unloads the page.
  await expect.poll(messages).toContainEqual({content})
})
