import type {Page} from '@playwright/test'
import {button, dialog, expect, field, loseReply, pressAgain, test, touchSimulator} from './app'

const noAccount = {payouts: {accounts: {BA1: null}}}

const hangSeng = {
  bankName: '恒生銀行',
  bankCode: '024',
  bankAccountNumber: '123456789',
  holdName: 'CHAN LOK YI',
  cardType: 'BA',
}

async function fillAccount(page: Page) {
  await button(page, '銀行名稱 選擇相應銀行').click()
  await page.getByRole('searchbox').fill('HSBC')
  await expect(page.getByText('沒有搜尋結果')).toBeVisible()
  await page.getByRole('searchbox').fill('匯豐')
  await expect(button(page, '(004) - 香港上海滙豐銀行')).toBeVisible()
  await page.getByRole('searchbox').fill('恒生')
  await button(page, '(024) - 恒生銀行').click()
  await expect(button(page, '銀行名稱 (024) - 恒生銀行')).toBeVisible()
  await field(page, '戶口號碼').fill(hangSeng.bankAccountNumber)
  await field(page, '銀行賬戶持有人名稱').fill(hangSeng.holdName)
}

test('a pro adds a bank account for transfers, and it shows at once', async ({openApp, page, sandbox}) => {
  await openApp({as: 'pro@example.com', link: 'vakopro://settings', state: noAccount})
  await button(page, '管理轉賬資料').click()
  await expect(page.getByText('抱歉！你還沒有提供轉賬資料！')).toBeVisible()
  await button(page, '新增帳戶').click()
  await fillAccount(page)
  await field(page, '戶口號碼').fill('12345678')
  await field(page, '銀行賬戶持有人名稱').fill('陳樂怡')
  await button(page, '確定').click()
  await expect(page.getByText('請輸入9-12位銀行户口數字')).toBeVisible()
  await expect(page.getByText('只能輸入英文')).toBeVisible()

  await field(page, '戶口號碼').fill('123-456-789')
  await field(page, '銀行賬戶持有人名稱').fill(hangSeng.holdName)
  await pressAgain(button(page, '確定'), dialog(page).getByText('確定轉賬資料'))
  await dialog(page).getByRole('button', {name: '確定'}).click()
  await expect(dialog(page)).toContainText('成功新增轉賬資料')
  expect(await sandbox.bodies('/api/payout/card')).toEqual([hangSeng])
  await dialog(page).getByRole('button', {name: '確定'}).click()
  await expect(page.getByText('(024) 恒生銀行')).toBeVisible()
  await expect(page.getByText('CHAN LOK YI')).toBeVisible()
})

test('a bank account added from the earnings shows there, and is not asked for again', async ({openApp, page}) => {
  await openApp({as: 'pro@example.com', link: 'vakopro://jobs', state: noAccount})
  await page.getByRole('tab', {name: '訂單'}).click()
  await button(page, '帳戶').click()
  await button(page, '新增帳戶').click()
  await fillAccount(page)
  await pressAgain(button(page, '確定'), dialog(page).getByText('確定轉賬資料'))
  // It shows even if the accounts cannot be fetched again.
  await page.route('**/api/payout/cards?*', route => route.abort())
  await dialog(page).getByRole('button', {name: '確定'}).click()
  await page.getByRole('dialog', {name: '錯誤'}).getByRole('button', {name: '關閉'}).click()
  await expect(dialog(page)).toContainText('成功新增轉賬資料')
  await dialog(page).getByRole('button', {name: '確定'}).click()
  await expect(page.getByText('轉賬戶口: ********6789')).toBeVisible()
  await expect(button(page, '新增帳戶')).toBeHidden()
})

test('a bank account with a missing field is not asked for again', async ({openApp, page}) => {
  await openApp({
    as: 'pro@example.com',
    link: 'vakopro://settings',
    state: {payouts: {accounts: {BA1: {holdName: null}}}},
  })
  await button(page, '管理轉賬資料').click()
  await expect(page.getByText('銀行賬戶持有人名稱-')).toBeVisible()
  await expect(button(page, '新增帳戶')).toBeHidden()
})

test('a bank account whose reply was lost is not sent twice', async ({openApp, page, sandbox}) => {
  const path = '/api/payout/card'
  await openApp({as: 'pro@example.com', link: 'vakopro://settings', state: noAccount})
  await button(page, '管理轉賬資料').click()
  await button(page, '新增帳戶').click()
  await fillAccount(page)
  await button(page, '確定').click()
  await page.route(`**${path}?*`, route => route.abort(), {times: 1})
  await dialog(page).getByRole('button', {name: '確定'}).click()
  await page.getByRole('dialog', {name: '錯誤'}).getByRole('button', {name: '關閉'}).click()
  // The account did arrive.
  await sandbox.patch({payouts: {accounts: {BA9: {id: 'BA9', ownerId: '202405120317', ...hangSeng}}}})
  // As long as that cannot be checked, it is not sent again either.
  await sandbox.fail({path: '/api/payout/cards', status: 500, times: 2})
  await pressAgain(dialog(page).getByRole('button', {name: '確定'}), page.getByRole('dialog', {name: '錯誤'}))
  await page.getByRole('dialog', {name: '錯誤'}).getByRole('button', {name: '關閉'}).click()
  await pressAgain(dialog(page).getByRole('button', {name: '確定'}), dialog(page).getByText('成功新增轉賬資料'))
  expect(await sandbox.requests({path})).toEqual([])
})

test('correcting a bank account after a lost reply shows the one that was stored', async ({openApp, page}) => {
  const path = '/api/payout/card'
  const confirm = () => dialog(page).getByRole('button', {name: '確定'}).click()
  await openApp({as: 'pro@example.com', link: 'vakopro://settings', state: noAccount})
  await button(page, '管理轉賬資料').click()
  await button(page, '新增帳戶').click()
  await fillAccount(page)
  await button(page, '確定').click()
  await loseReply(page, `**${path}?*`)
  await page.route('**/api/payout/cards?*', route => route.abort(), {times: 1})
  await confirm()
  await page.getByRole('dialog', {name: '錯誤'}).getByRole('button', {name: '關閉'}).click()
  await dialog(page).getByRole('button', {name: '返回修改'}).click()
  await field(page, '戶口號碼').fill('123456780')
  await pressAgain(button(page, '確定'), dialog(page).getByText('123456780'))
  await confirm()
  await expect(dialog(page)).toContainText('你已提供轉賬資料。')
  await dialog(page).getByRole('button', {name: '關閉'}).click()
  await expect(page.getByText(hangSeng.bankAccountNumber)).toBeVisible()
})

test('earnings show month by month, and lead to each service and transfer', async ({openApp, page, sandbox}) => {
  const today = '2026-11-18'
  const earlier = '2026-10-10'
  const usage = (code: string, serviceDate: string, payoutAmount: number) => ({
    code,
    usageId: `U${code}`,
    serviceDate,
    payoutAmount,
  })
  await openApp({as: 'pro@example.com', link: 'vakopro://jobs'})
  const {deals} = await sandbox.state()
  await sandbox.patch({
    deals: {
      orders: {
        ...Object.fromEntries(Object.keys(deals.orders).map(id => [id, null])),
        DT1: {
          ...deals.orders.DT5002,
          id: 'DT1',
          codes: [
            usage('1', `${today} 00:00`, 100),
            usage('2', `${earlier} 10:00`, 1_234_550),
            usage('3', `${earlier} 09:00`, 0),
          ],
        },
      },
    },
  })
  await page.getByRole('tab', {name: '訂單'}).click()
  await button(page, '帳戶').click()
  await expect(page.getByRole('heading', {name: '賬戶'})).toBeVisible()
  await expect(page.getByText(/^上次轉賬日期: \d{4}年\d+月\d+日$/)).toBeVisible()
  await expect(page.getByText('轉賬戶口: ********6882')).toBeVisible()
  await expect(page.getByRole('heading', {name: today})).toBeVisible()
  await expect(button(page, /方太.*計算中/)).toBeVisible()

  await page.getByRole('radio').click()
  await dialog(page).getByRole('radio', {name: '2026年10月'}).click()
  await dialog(page).getByRole('button', {name: '確定'}).click()
  await expect(page.getByText('$ 12,345.5')).toBeVisible()
  await expect(page.getByRole('heading', {name: earlier})).toBeVisible()
  expect(
    (await sandbox.requests({path: '/api/payout/history/details'})).map(
      ({query}) => `${query.startDay} ${query.endDay}`,
    ),
  ).toEqual(['2026-11-01 2026-11-18', '2026-10-01 2026-10-31'])

  await button(page, /方太.*\$12,345\.5/).click()
  await expect(page.getByRole('heading', {name: '服務資料'})).toBeVisible()
  await expect(button(page, '兌換')).toBeHidden()
  await page.goBack()

  await page.getByRole('tab', {name: '轉賬紀錄'}).click()
  await expect(button(page, /^系統轉賬/)).toHaveCount(6)
  await expect(page.getByRole('radio')).toBeDisabled()
  await button(page, /系統轉賬.*\$2,146\.2/).click()
  for (const text of ['轉賬金額', '收款銀行', '收款戶口', '收款戶口持有人', '期數', '轉賬日期']) {
    await expect(page.getByText(text, {exact: true})).toBeVisible()
  }
  await expect(page.getByText('$2,146.2').last()).toBeVisible()

  // A link to a transfer that fails to load must not show the previous one.
  await page.evaluate(() => window.phone.link('vakopro://merchantPayout/P/unknown'))
  await dialog(page).getByRole('button', {name: '關閉'}).click()
  await expect(button(page, '重試')).toBeVisible()
  await expect(page.getByText('收款銀行', {exact: true})).toBeHidden()
})

test.describe('with touch on a small phone', () => {
  test.use({hasTouch: true, viewport: {width: 320, height: 568}})

  test('the earnings collapse and expand with a swipe, even one that starts on the tabs', async ({openApp, page}) => {
    const codes = Array.from({length: 30}, (_, at) => ({
      code: `${at}`,
      usageId: `U${at}`,
      serviceDate: '2026-11-18 10:00',
    }))
    await openApp({
      as: 'pro@example.com',
      link: 'vakopro://merchantPayout',
      state: {deals: {orders: {DT5002: {codes}}}},
    })
    await expect(button(page, /方太/).first()).toBeVisible()
    const tabs = page.getByRole('tablist')
    const top = async () => (await tabs.boundingBox())?.y ?? 0
    const expandedTop = await top()
    const touch = await touchSimulator(page)
    const swipeTabs = async (distance: number) => {
      const from = (await top()) + 24
      // The finger rests before it lifts, so that the page does not keep scrolling.
      const start = Date.now() / 1000
      await touch('touchStart', [[160, from]], start)
      for (const part of [0.2, 0.4, 0.6, 0.8, 1])
        await touch('touchMove', [[160, from + distance * part]], start + part)
      await touch('touchEnd', [], start + 2)
    }
    const barHeight = 56
    await swipeTabs(-190)
    await expect.poll(top).toBe(barHeight)
    await swipeTabs(220)
    await expect.poll(top).toBe(expandedTop)

    // The other tab starts at its first row.
    await page.mouse.move(160, 400)
    await page.mouse.wheel(0, 1200)
    await expect.poll(top).toBe(barHeight)
    await page.getByRole('tab', {name: '轉賬紀錄'}).click()
    const newest = button(page, /^系統轉賬.*\$2,146\.2/)
    const tabsHeight = (await tabs.boundingBox())?.height ?? 0
    await expect.poll(async () => (await newest.boundingBox())?.y).toBeGreaterThan(barHeight + tabsHeight)
  })
})

test('the next pro on the same phone sees no data of the previous one, whatever fails', async ({
  openApp,
  page,
  sandbox,
}) => {
  const firstProsData = ['320', 'CHAN LOK YI', '方太', '********6882']
  const openAll = async (check: () => Promise<unknown>) => {
    for (const row of ['管理Vako銀包', '管理轉賬資料', '管理兌換及轉賬記錄']) {
      await expect(button(page, row)).toBeVisible()
      await expect(async () => {
        if (await button(page, row).isVisible()) await button(page, row).click({timeout: 1000})
        await expect(button(page, row)).toBeHidden({timeout: 1000})
      }).toPass()
      await check()
      await button(page, '返回').click()
    }
  }
  await openApp({
    as: 'pro@example.com',
    link: 'vakopro://settings',
    state: {accounts: {users: {noEmail: {email: 'b@example.com'}}}},
  })
  const seen = new Set<string>()
  await openAll(async () => {
    await expect(async () => {
      const text = await page.locator('body').innerText()
      const found = firstProsData.filter(word => text.includes(word))
      expect(found.length).toBeGreaterThan(0)
      found.forEach(word => seen.add(word))
    }).toPass()
  })
  expect([...seen]).toEqual(expect.arrayContaining(['320', 'CHAN LOK YI']))
  await button(page, '登出').click()

  for (const path of ['/api/account/*', '/api/payout/*', '/api/profile', '/api/supplier/deal/*']) {
    await sandbox.fail({path, times: 1000, errorMessage: '系統繁忙'})
  }
  await button(page, '繼續').click()
  await pressAgain(button(page, '繼續'), button(page, '電話'))
  await button(page, '電話').click()
  await button(page, '使用密碼登入').click()
  await field(page, '電話號碼').fill('93456789')
  await field(page, '密碼').fill('vako1234')
  await button(page, '登入').click()
  await page.getByRole('tab', {name: '賬戶'}).click()
  await openAll(async () => {
    await page.waitForTimeout(700)
    const text = await page.locator('body').innerText()
    expect(firstProsData.filter(word => text.includes(word))).toEqual([])
    const close = dialog(page).getByRole('button', {name: '關閉'})
    if (await close.isVisible()) await close.click()
  })
})
