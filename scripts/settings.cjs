const {readFileSync} = require('node:fs')
const {join} = require('node:path')

/**
 * The values that a build inserts for `process.env.EXPO_PUBLIC_…`. In the environment the names have no prefix;
 * src/buildSettings.ts is the only list of them.
 * @type {Record<string, string>}
 */
exports.settings = Object.fromEntries(
  [...readFileSync(join(__dirname, '../src/buildSettings.ts'), 'utf8').matchAll(/EXPO_PUBLIC_(\w+)/g)].map(
    ([name, plain = '']) => [name, process.env[plain] ?? ''],
  ),
)
