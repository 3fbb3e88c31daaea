const {existsSync} = require('node:fs')
const {delimiter, join} = require('node:path')

// The headless shell comes first: browser tests take a third less time with it.
const names = [
  'chromium-headless-shell',
  'chromium',
  'chromium-browser',
  'google-chrome',
  'google-chrome-stable',
  'microsoft-edge',
]
const macPaths = [
  '/Applications/Google Chrome.app/Contents/MacOS/Google Chrome',
  '/Applications/Chromium.app/Contents/MacOS/Chromium',
]

/**
 * Finds Chromium for tests and benchmarks: the one that the variable CHROMIUM names, else an installed one.
 * @returns {string | undefined}
 */
exports.findBrowser = () => {
  const {CHROMIUM, PATH = ''} = process.env
  if (CHROMIUM) return CHROMIUM
  const onPath = PATH.split(delimiter).flatMap(folder => names.map(name => join(folder, name)))
  return [...onPath, ...macPaths].find(file => existsSync(file))
}
