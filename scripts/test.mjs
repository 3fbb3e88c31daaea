/** Runs all tests and checks. The last line of its output says how many passed and failed. */
import {spawnSync} from 'node:child_process'
import {existsSync, mkdtempSync, readFileSync, rmSync} from 'node:fs'
import {tmpdir} from 'node:os'
import {join} from 'node:path'
import browser from './browser.cjs'
import {buildWeb, freePort, giveUp, prepare, run} from './setup.mjs'

const ensureBrowser = () => {
  if (browser.findBrowser()) return
  const mayInstall = process.getuid?.() === 0 && !spawnSync('apt-get', ['--version']).error
  if (mayInstall) {
    console.log('Installing a browser for the tests …')
    const apt = (/** @type {string[]} */ args) =>
      spawnSync('apt-get', ['-qq', ...args], {
        stdio: ['ignore', 'ignore', 'inherit'],
        env: {...process.env, DEBIAN_FRONTEND: 'noninteractive'},
      })
    apt(['update'])
    // Older systems have no package for the headless shell.
    for (const name of ['chromium-headless-shell', 'chromium']) {
      if (!browser.findBrowser()) apt(['install', '-y', '--no-install-recommends', name])
    }
  }
  if (!browser.findBrowser()) {
    giveUp(
      'The browser tests need Chromium or Chrome. Install one, or set its path: CHROMIUM=/path/to/chromium npm test',
    )
  }
}

prepare()
ensureBrowser()

const reports = mkdtempSync(join(tmpdir(), 'vako-tests-'))
const total = {passed: 0, failed: 0}

/** @param {string} name @param {() => Promise<{failed: boolean, output: string}>} check */
const runStep = async (name, check) => {
  const start = Date.now()
  const {failed, output} = await check()
  const seconds = ((Date.now() - start) / 1000).toFixed(0)
  // Playwright's list of tests that passed only at the second try.
  const flaky = output?.match(/^ *\d+ flaky\n(?: {4}.*\n)*/m)?.[0]
  const details = failed ? output : flaky
  console.log(`${failed ? '✗' : '✓'} ${name} (${seconds} s)${details ? `\n${details}` : ''}`)
  return failed
}

/**
 * Runs a check that has no tests to count: only a failure adds to the total.
 * @param {string} name @param {'tsc' | 'eslint' | 'prettier'} tool @param {string[]} args
 */
const runCheck = async (name, tool, args) => {
  if (await runStep(name, () => run(tool, args))) total.failed += 1
}

/**
 * Runs tests, and adds the numbers in their JSON report to the total. "REPORT" in the arguments becomes its path.
 * @param {string} name @param {'jest' | 'playwright'} tool @param {string[]} args @param {NodeJS.ProcessEnv} env
 * @param {(report: any) => [passed: number, failed: number]} count
 */
const runTests = async (name, tool, args, env, count) => {
  const file = join(reports, `${name}.json`)
  const failed = await runStep(name, () =>
    run(
      tool,
      args.map(arg => arg.replace('REPORT', file)),
      env,
    ),
  )
  const [passed, failures] = existsSync(file) ? count(JSON.parse(readFileSync(file, 'utf8'))) : [0, 0]
  total.passed += passed
  // A run that crashed before its first test is a failure, too.
  total.failed += failed ? Math.max(failures, 1) : failures
}

let isBuilt = false
await Promise.all([
  runCheck('types of the phone app', 'tsc', ['--noEmit', '-p', 'tsconfig.json']),
  runCheck('types of the browser app', 'tsc', ['--noEmit', '-p', 'tsconfig.web.json']),
  runCheck('types of sandbox, browser tests and scripts', 'tsc', ['--noEmit', '-p', 'tsconfig.node.json']),
  runCheck('lint', 'eslint', ['--max-warnings', '0', '.']),
  runCheck('format', 'prettier', ['--check', '--log-level', 'warn', '.']),
  runTests('unit tests', 'jest', ['--json', '--outputFile=REPORT'], {}, report => [
    report.numPassedTests,
    report.numFailedTests + report.numRuntimeErrorTestSuites,
  ]),
  runStep('browser build', () =>
    buildWeb().then(
      () => {
        isBuilt = true
        return {failed: false, output: ''}
      },
      error => {
        total.failed += 1
        return {failed: true, output: error.message}
      },
    ),
  ),
])

if (isBuilt) {
  const port = String(await freePort(0))
  await runTests(
    'browser tests',
    'playwright',
    ['test', '--reporter=list,json'],
    {PORT: port, PLAYWRIGHT_JSON_OUTPUT_NAME: join(reports, 'browser tests.json')},
    ({stats, errors}) => [stats.expected + stats.flaky, stats.unexpected + errors.length],
  )
}

rmSync(reports, {recursive: true, force: true})
console.log(`\n${total.passed} passed, ${total.failed} failed`)
process.exit(total.failed ? 1 : 0)
