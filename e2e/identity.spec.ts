import type {Page} from '@playwright/test'
import {button, expect, heading, LAG_MS, pressAgain, pressInSheet, test} from './app'

const withStatus = (realNameVerifyStatus: string) => ({accounts: {users: {pro: {realNameVerifyStatus}}}})
const unverified = {as: 'pro@example.com', locale: 'en', link: 'vakopro://settings', state: withStatus('NEED_UPLOAD')}

const photo = {
  name: 'photo.svg',
  mimeType: 'image/svg+xml',
  buffer: Buffer.from(
    '<svg xmlns="http://www.w3.org/2000/svg" width="80" height="50"><rect width="80" height="50" fill="teal"/></svg>',
  ),
}
const choose = async (page: Page, option: string, file: typeof photo) => {
  const choosing = page.waitForEvent('filechooser')
  await pressInSheet(button(page, option))
  await (await choosing).setFiles([file])
}

test('a pro uploads two photos to verify their identity, and sees when it is approved', async ({
  openApp,
  page,
  sandbox,
}) => {
  await openApp(unverified)
  await button(page, 'Manage Profiles').click()
  await button(page, 'Verify Now').click()
  await expect(heading(page, 'Verification')).toBeVisible()
  const next = button(page, 'Save and Continue')
  await expect(next).toBeDisabled()
  await page.getByRole('radio', {name: 'Hong Kong permanent residents'}).click()
  await next.click()

  await expect(heading(page, 'Upload ID and Selfie with ID')).toBeVisible()
  await button(page, 'Upload ID').click()
  await choose(page, 'From Photo Library', photo)
  await expect(button(page, 'Re-upload')).toBeVisible()
  await expect(next).toBeDisabled()
  // The arrow goes one step back and keeps the photo. The phone's back button leaves the screen.
  await button(page, 'Back').click()
  await expect(page.getByRole('radio', {name: 'Hong Kong permanent residents'})).toBeChecked()
  await next.click()
  await expect(button(page, 'Re-upload')).toBeVisible()
  await page.goBack()
  await expect(heading(page, 'Profiles')).toBeVisible()
  await button(page, 'Verify Now').click()
  await page.getByRole('radio', {name: 'Hong Kong permanent residents'}).click()
  await next.click()
  await button(page, 'Upload ID').click()
  await choose(page, 'From Photo Library', photo)
  await button(page, 'Upload Selfie with ID').click()
  await choose(page, 'From Photo Library', photo)
  await next.click()

  await expect(heading(page, 'Waiting for identity verification')).toBeVisible()
  const uploads = await sandbox.requests({path: '/api/uploadfile'})
  expect(uploads.map(({body}) => body)).toMatchObject([
    {
      mediaCategory: 'BGID',
      backgroundMediaType: 'ID',
      files: [{filename: 'identity-front.jpg'}, {filename: 'identity-handHold.jpg'}],
    },
  ])
  await button(page, 'Return').click()
  await expect(heading(page, 'Profiles')).toBeVisible()
  await expect(button(page, 'Verify Now')).toBeVisible()

  // The status is fetched again when the pro returns to the app.
  await sandbox.patch(withStatus('APPROVED'))
  await sandbox.fail({path: '/api/user/loginstatus/', delay: LAG_MS})
  await page.evaluate(() => {
    window.phone.state('background')
    window.phone.state('active')
  })
  await expect(page.getByText('Account verified. Complete profile to improve success.')).toBeVisible()
  await button(page, 'Back').click()
  await page.getByRole('button', {name: 'Identity Verification'}).click()
  await expect(heading(page, 'Verified')).toBeVisible()
})

test("a company's document that arrived despite an error is not sent again", async ({openApp, page, sandbox}) => {
  await openApp(unverified)
  await page.getByRole('button', {name: 'Identity Verification'}).click()
  await page.getByRole('radio', {name: 'Registered company'}).click()
  const next = button(page, 'Save and Continue')
  await next.click()
  await button(page, 'Upload Document').click()
  await choose(page, 'Upload file', {name: 'SCAN.PDF', mimeType: 'application/pdf', buffer: Buffer.from('%PDF-1.4')})
  await expect(page.getByText('SCAN.PDF')).toBeVisible()

  const sendAndExpect = async (reason: string) => {
    await pressAgain(next, page.getByRole('dialog').getByText(reason))
    await button(page, 'Close').click()
  }
  await sandbox.fail({path: '/api/uploadfile', errorMessage: 'This document is out of date.'})
  await sendAndExpect('This document is out of date.')
  await sandbox.fail({path: '/api/uploadfile', status: 504})
  await sendAndExpect('We could not complete this. Please try again later.')
  // The document did arrive.
  await sandbox.patch(withStatus('READY_REVIEW'))
  await pressAgain(next, heading(page, 'Waiting for identity verification'))
  const uploads = await sandbox.requests({path: '/api/uploadfile'})
  expect(uploads).toHaveLength(2)
  expect(uploads[0]?.body).toMatchObject({backgroundMediaType: 'B', files: [{filename: 'identity.pdf', type: 'pdf'}]})
})
