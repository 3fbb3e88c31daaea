const {readFileSync} = require('node:fs')
const {join} = require('node:path')

/**
 * What a build puts in place of `process.env.EXPO_PUBLIC_…`. People set each name without the prefix;
 * the app's own file of settings is the one list of them.
 * @type {Record<string, string>}
 */
exports.settings = Object.fromEntries(
  [...readFileSync(join(__dirname, '../src/buildSettings.ts'), 'utf8').matchAll(/EXPO_PUBLIC_(\w+)/g)].map(
    ([name, plain = '']) => [name, process.env[plain] ?? ''],
  ),
)
