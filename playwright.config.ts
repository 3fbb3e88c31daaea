import {defineConfig} from '@playwright/test'
import {findBrowser} from './scripts/browser.cjs'

const port = process.env.PORT ?? '8080'

export default defineConfig({
  testDir: 'e2e',
  fullyParallel: true,
  // The tests mostly wait, but the server and the browsers need processor time, too.
  workers: '75%',
  forbidOnly: Boolean(process.env.CI),
  // `npm test` lists the tests that needed a second try.
  retries: 1,
  // Long enough for a busy machine; each wait ends as soon as its condition is met.
  timeout: 90_000,
  expect: {timeout: 20_000},
  use: {
    baseURL: `http://localhost:${port}`,
    viewport: {width: 390, height: 844},
    locale: 'zh-HK',
    timezoneId: 'Asia/Hong_Kong',
    trace: 'retain-on-failure',
    launchOptions: {executablePath: findBrowser()},
  },
  webServer: {
    command: 'node scripts/start.mjs',
    url: `http://localhost:${port}/sandbox/requests`,
    reuseExistingServer: true,
    timeout: 600_000,
  },
})
