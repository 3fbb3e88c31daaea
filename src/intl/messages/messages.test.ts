import {readFileSync, readdirSync} from 'node:fs'
import {join} from 'node:path'
import {loadMessages} from '.'
import type {MessageTable} from '.'

const SOURCES = join(__dirname, '../..')

/** Texts whose English version leaves out the app's name. */
const WITHOUT_NAME = [
  'confirmBox.toSettingConfirmBox.fileUploaderMsg',
  'confirmBox.toSettingConfirmBox.storageMsg',
  'qrCodeScanner.settingConfirmHeader',
  'qrCodeScanner.settingConfirmMsg',
]

/** The values that a text takes. For a plural or a choice, that is the value that decides it. */
const placeholdersOf = (text: string) => {
  const names = text.replace(/\{(\w+), (?:plural|select), .*?\}\}/g, '{$1}').matchAll(/\{(\w+)\}/g)
  return [...new Set([...names].map(([, name]) => name))].sort().join()
}

const load = async () => ({
  chinese: await loadMessages('zh-hk'),
  english: await loadMessages('en'),
  taiwanese: await loadMessages('zh-tw'),
})

test('every language has the same texts, none of them empty', async () => {
  const {chinese, english, taiwanese} = await load()
  const ids = Object.keys(chinese).sort()
  expect(Object.keys(english).sort()).toEqual(ids)
  expect(Object.keys(taiwanese).sort()).toEqual(ids)
  expect([chinese, english].flatMap(table => Object.values(table)).filter(text => text.trim() === '')).toEqual([])
})

test('a translation has the same placeholders as its original', async () => {
  const {chinese, english} = await load()
  const differing = (Object.keys(chinese) as Array<keyof MessageTable>).filter(
    id => placeholdersOf(chinese[id]) !== placeholdersOf(english[id]),
  )
  expect(differing.sort()).toEqual(WITHOUT_NAME)
})

test('the texts for Taiwan differ from those for Hong Kong only in the name of the wallet', async () => {
  const {chinese, taiwanese} = await load()
  expect(taiwanese).toEqual({...chinese, 'settings.wallet': '管理Vako錢包'})
  expect(await loadMessages('th-th')).toBe(await loadMessages('en-sg'))
})

/** The source of the element or object that contains a text's id. */
const around = (source: string, at: number, isElement: boolean) =>
  source.slice(source.lastIndexOf(isElement ? '<' : '{', at), source.indexOf(isElement ? '/>' : '}', at))

test('every text id in the source is in the tables, or has its English text next to it', async () => {
  const {chinese} = await load()
  const files = readdirSync(SOURCES, {recursive: true, encoding: 'utf8'}).filter(
    file => /\.tsx?$/.test(file) && !/\.test\.|intl.messages/.test(file),
  )
  const unknown = files.flatMap(file => {
    const source = readFileSync(join(SOURCES, file), 'utf8').replace(/\{\w+\}/g, '')
    return [...source.matchAll(/\bid(=|: ?|=\{)['"]([A-Za-z0-9]+(?:\.[A-Za-z0-9]+)+)['"]/g)]
      .filter(({index, 1: sign = '', 2: id = ''}) => {
        const text = around(source, index, sign.startsWith('='))
        // Some features have an `OwnText` that takes only an id. Its type ensures that the text exists.
        return !(id in chinese) && !/\benglish\b|^<OwnText(?!.*defaultMessage)/s.test(text)
      })
      .map(([, , id]) => `${file}: ${id}`)
  })
  expect(unknown).toEqual([])
})
