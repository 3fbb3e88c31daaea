const {existsSync} = require('node:fs')
const {delimiter, join} = require('node:path')

// The shell comes first: it draws no windows of its own, and journeys take a third less time.
const names = [
  'chromium-headless-shell',
  'chromium',
  'chromium-browser',
  'google-chrome',
  'google-chrome-stable',
  'microsoft-edge',
]
const elsewhere = [
  '/Applications/Google Chrome.app/Contents/MacOS/Google Chrome',
  '/Applications/Chromium.app/Contents/MacOS/Chromium',
]

/**
 * A Chromium for tests and measurements: the one named by the setting CHROMIUM, else one of this machine.
 * @returns {string | undefined}
 */
exports.findBrowser = () => {
  const {CHROMIUM, PATH = ''} = process.env
  if (CHROMIUM) return CHROMIUM
  const onPath = PATH.split(delimiter).flatMap(folder => names.map(name => join(folder, name)))
  return [...onPath, ...elsewhere].find(file => existsSync(file))
}
