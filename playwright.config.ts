import {defineConfig} from '@playwright/test'
import {findBrowser} from './scripts/browser.cjs'

const port = process.env.PORT ?? '8080'

export default defineConfig({
  testDir: 'e2e',
  fullyParallel: true,
  // Journeys mostly wait, but the server and the browsers need room, too.
  workers: '75%',
  forbidOnly: Boolean(process.env.CI),
  // Every wait ends with what it waits for; a busy machine gets its time.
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
