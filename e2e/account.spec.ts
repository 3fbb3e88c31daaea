import type {Page} from '@playwright/test'
import {button, dialog, expect, field, LAG_MS, loseReply, pressAgain, pressInSheet, test} from './app'

const introduction = (page: Page) => page.getByText('歡迎使用Vako專家版')

const openAccount = async (page: Page, row: string) => {
  await pressAgain(page.getByRole('button', {name: /賬號設定/}), button(page, row))
  await button(page, row).click()
}
const typeCode = async (page: Page, code = '1234') => {
  for (const [at, digit] of [...code].entries()) await field(page, `電話驗證碼 ${at + 1}`).fill(digit)
}

test('account data is saved at once, a new phone number only after an SMS code', async ({openApp, page, sandbox}) => {
  const saves = () => sandbox.bodies('/api/user/basicinfo')
  const info = {fullname: '陳樂怡', name: 'Lok Yi', countryCode: '+852', phone: '91234567', email: 'newer@example.com'}
  await openApp({as: 'pro@example.com', link: 'vakopro://settings'})
  // Changed on another phone. All fields are saved together, which must not restore the old address.
  await sandbox.patch({accounts: {users: {pro: {email: info.email}}}})
  await openAccount(page, '查看並編緝個人資料')
  await expect(field(page, '電郵地址')).toHaveValue(info.email)
  await field(page, '暱稱').fill('樂怡老師')
  await button(page, '儲存').click()
  await expect(page.getByText('已成功更改個人檔案')).toBeVisible()
  expect(await saves()).toEqual([{...info, name: '樂怡老師'}])

  const choosing = page.waitForEvent('filechooser')
  await button(page, '上傳照片').click()
  await pressInSheet(page.getByText('從照片庫選擇'))
  await (await choosing).setFiles('assets/icon.png')
  await expect(page.getByText('移動及縮放')).toBeVisible()
  // The account page stays visible behind the picture.
  await expect(page.getByText('聯絡人')).toBeVisible()
  await page.getByText('取消', {exact: true}).click()

  // Spaces alone are not a name.
  await field(page, '聯絡人').fill('  ')
  await button(page, '儲存').click()
  await expect(page.getByText('必須填寫')).toBeVisible()
  expect(await saves()).toHaveLength(1)

  await field(page, '聯絡人').fill('陳小怡 ')
  // With a space at the end, as phone keyboards insert it.
  await field(page, '電郵地址').fill(`${info.email} `)
  await field(page, '手提電話').fill('6123 4567')
  await pressAgain(button(page, '儲存'), field(page, '電話驗證碼 1'))
  await sandbox.fail({path: '/api/user/basicinfo', errorMessage: '系統繁忙'})
  await typeCode(page)
  await dialog(page).getByRole('button', {name: '關閉'}).click()
  // The number is verified by now: saving again needs no other code.
  await expect(field(page, '聯絡人')).toHaveValue('陳小怡 ')
  expect(await page.evaluate(() => JSON.stringify(localStorage))).not.toContain('陳小怡')
  await button(page, '儲存').click()
  await expect.poll(saves).toHaveLength(3)
  expect((await saves()).at(-1)).toEqual({...info, fullname: '陳小怡', name: '樂怡老師', phone: '61234567'})
  expect(await sandbox.bodies('/api/phone/sendvalidsms')).toEqual([
    {countryCode: '+852', phone: '61234567', userType: 'S'},
  ])

  await button(page, '返回').click()
  await button(page, '返回').click()
  await expect(page.getByText('樂怡老師')).toBeVisible()
})

test('a new password needs the old one, and signs the pro out', async ({openApp, page, sandbox}) => {
  await openApp({as: 'pro@example.com', link: 'vakopro://settings'})
  await openAccount(page, '修改密碼')
  await field(page, '新密碼').fill('12345')
  await field(page, '再次確認密碼').fill('better-one')
  await field(page, '現有密碼').fill('wrong-one')
  await expect(page.getByRole('alert').filter({hasText: '密碼長度最少6個字元'})).toBeVisible()
  await expect(page.getByRole('alert').filter({hasText: '密碼不一致'})).toBeVisible()
  await field(page, '新密碼').fill('better-one')

  await button(page, '確認').click()
  await expect(page.getByText('現有密碼不正確。')).toBeVisible()
  await expect(button(page, '確認')).toBeDisabled()
  await field(page, '現有密碼').fill('vako1234')
  // The password is changed, but the reply is lost: the old one no longer works.
  await loseReply(page, '**/api/user/resetpassword*')
  await pressAgain(button(page, '確認'), page.getByText(/新密碼可能已經生效/))
  await button(page, '關閉').click()
  await pressAgain(button(page, '確認'), dialog(page))

  await expect(dialog(page)).toContainText('密碼已重設成功')
  await button(page, '重新登入').click()
  await expect(introduction(page)).toBeVisible()
  expect(await sandbox.requests({path: '/api/user/logout'})).toHaveLength(1)
})

test('a first password needs an SMS code, which is only asked for if it was sent', async ({openApp, page, sandbox}) => {
  await openApp({
    as: 'pro@example.com',
    state: {accounts: {users: {pro: {mustResetPassword: true}}}},
    link: 'vakopro://settings',
  })
  await openAccount(page, '修改密碼')
  await field(page, '密碼').fill('first-one')
  await field(page, '再次確認密碼').fill('first-one')
  await sandbox.fail({path: '/api/phone/sendresetpwdsms', status: 502})
  await button(page, '確認').click()
  await dialog(page).getByRole('button', {name: '關閉'}).click()
  await pressAgain(button(page, '確認'), page.getByRole('heading', {name: '電話驗證碼'}))
  await typeCode(page, '9999')
  await expect(page.getByText('驗證碼不正確，請重新輸入。')).toBeVisible()
  await typeCode(page)
  await expect(dialog(page)).toContainText('密碼已設定成功')
  expect((await sandbox.state()).accounts.users.pro.password).toBe('first-one')
})

test('a deleted account is signed out, even if the reply is lost', async ({openApp, page, sandbox}) => {
  const deletions = () => sandbox.bodies('/api/user/202405120317/delete')
  await openApp({as: 'pro@example.com', link: 'vakopro://settings'})
  await openAccount(page, '移除帳戶')
  await expect(button(page, '下一步')).toBeDisabled()
  await page.getByRole('radio', {name: '關閉通知設定'}).click()
  await button(page, '下一步').click()
  await expect(page.getByRole('heading', {name: '專家電郵設定'})).toBeVisible()
  await button(page, '返回').click()
  await openAccount(page, '移除帳戶')
  await page.getByRole('radio', {name: '繼續移除我的賬戶'}).click()
  await button(page, '下一步').click()

  await page.getByRole('radio', {name: '其他'}).click()
  await page.getByRole('textbox').fill('我要退休了')
  await button(page, '下一步').click()
  await expect(dialog(page)).toContainText('確定要繼續移除帳戶嗎?')
  await sandbox.fail({path: '/api/user/202405120317/delete', errorMessage: '你仍有未完成的服務。'})
  await button(page, '確認').click()
  await expect(dialog(page)).toContainText('你仍有未完成的服務。')
  await button(page, '關閉').click()

  await pressAgain(button(page, '下一步'), dialog(page))
  await loseReply(page, '**/delete*')
  await button(page, '確認').click()
  await expect(dialog(page)).toContainText('網絡錯誤')
  await button(page, '關閉').click()
  await expect(dialog(page)).toContainText('已成功移除帳戶')
  await button(page, '確認').click()
  await expect(introduction(page)).toBeVisible()
  expect(await deletions()).toEqual([{reason: '我要退休了'}, {reason: '我要退休了'}])
  await page.reload()
  await expect(page.getByRole('tab')).toHaveCount(0)
})

test('each social account is linked with its own token', async ({openApp, page, sandbox}) => {
  await sandbox.fail({path: '/api/user/generate/bindtoken', errorMessage: '系統繁忙'})
  await openApp({
    as: 'new@example.com',
    state: {accounts: {users: {new: {firstTimeLogin: false}}}},
    link: 'vakopro://settings',
  })
  await openAccount(page, '管理社交帳戶')
  await button(page, '關閉').click()
  await expect(button(page, '連結 Facebook')).toBeDisabled()
  await button(page, '重試').click()

  await button(page, '連結 Facebook').click()
  await button(page, 'Known account').click()
  await expect(dialog(page)).toContainText('此社交帳戶已連結至另一個帳戶。')
  await button(page, '關閉').click()
  await button(page, '連結 Facebook').click()
  await button(page, 'New account').click()
  await expect(page.getByText('facebook-new')).toBeVisible()
  await loseReply(page, '**/api/user/linelogin*')
  await sandbox.fail({path: '/api/user/loginstatus/', delay: LAG_MS})
  await button(page, '連結 Line').click()
  await button(page, 'New account').click()
  await expect(page.getByText('line-new')).toBeVisible()
  await expect(dialog(page)).toBeHidden()
  await expect(button(page, '解除連結').first()).toBeDisabled()
})
