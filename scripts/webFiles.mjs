/** Which files the browser build consists of, and which of them the page fetches at once. */
import {fileURLToPath} from 'node:url'
import {normalizePath} from 'vite'

/** @param {string[]} paths */
const modules = (...paths) => paths.map(path => normalizePath(fileURLToPath(new URL(`../${path}`, import.meta.url))))

const entry = modules('index.web.ts', 'src/platform/root/index.web.ts')
const shell = modules('src/app/AppContainer.tsx', 'src/platform/root/drawApp.tsx')
// A start leads to the leads, or to the choice of a language.
const home = modules('src/app/navigation/SupplierTabNavigator.tsx', 'src/leads/RequestListScreen.tsx')
const language = modules('src/intl/LanguageSelectScreen.tsx')
const texts = {zh: modules('src/intl/messages/zh-hk/index.ts'), en: modules('src/intl/messages/en/index.ts')}

/** @typedef {import('vite').Rolldown.ChunkingContext} Graph */

/** @param {readonly string[]} ids @param {Graph} graph */
const neededBy = (ids, graph) => {
  const found = new Set(ids)
  for (const id of found) graph.getModuleInfo(id)?.importedIds.forEach(other => found.add(other))
  return found
}

/** @type {Set<string> | undefined} */
let everyStart
/** The app's frame, and what both first screens need. @param {string} id @param {Graph} graph */
const appOf = (id, graph) => {
  if (!everyStart) {
    const needed = neededBy(language, graph)
    everyStart = new Set([...shell, ...[...neededBy(home, graph)].filter(other => needed.has(other))])
  }
  return everyStart.has(id) ? 'app' : null
}

/** Apart from the app's own code, so that a phone's cores read both at once. @param {string} id @param {Graph} graph */
const librariesOf = (id, graph) => (id.includes('/node_modules/') && appOf(id, graph) ? 'libraries' : null)

/** @param {string} id */
const featureOf = id => /\/src\/(?!(?:app|core|intl|Component|platform)\/)([\w-]+)\//.exec(id)?.[1] ?? null

/**
 * Browsers fetch six files at a time, and the start's requests stand in the same queue: twenty small files for a screen
 * cost more than a few larger ones. So each screen has a file of its own, each feature one for what several of its screens
 * need, and `shared` holds what screens of several features need; `forms` came with the choice of a language, or follows the
 * leads. The first group that takes a module also takes what it needs.
 *
 * No screen is named here but the first ones. What a new screen brings never gets into the files of a start, as long as
 * its feature's index leaves it to `lazyScreen`.
 * @type {import('vite').Rolldown.CodeSplittingGroup[]}
 */
export const groups = [
  {name: 'start', test: id => entry.includes(id) || id.includes('vite/preload-helper')},
  {name: 'react', test: /node_modules\/(react|react-dom|react-native-web|scheduler)\//},
  {name: librariesOf},
  {name: appOf},
  {name: 'home', test: id => home.includes(id)},
  {name: 'forms', test: id => language.includes(id)},
  {name: 'shared', test: id => !featureOf(id), minShareCount: 2},
  {name: featureOf, minShareCount: 2},
]

/**
 * The page's own script fetches the app on call, and the app its texts and first screen. With these links all of it is on
 * its way before the first of them runs. The device tells which: it keeps who is signed in, and the language.
 * @type {import('vite').Plugin}
 */
export const preloadStart = {
  name: 'preload-start',
  apply: 'build',
  transformIndexHtml: {
    order: 'post',
    handler: (_html, {bundle = {}}) => {
      const files = Object.values(bundle).filter(file => file.type === 'chunk')
      /** @param {readonly string[]} ids @param {readonly string[]} [known] */
      const filesWith = (ids, known = []) => {
        const names = new Set(
          files.filter(file => file.moduleIds.some(id => ids.includes(id))).map(file => file.fileName),
        )
        if (!names.size) throw new Error(`The page is to fetch a module that the app no longer has: ${ids.join(', ')}`)
        for (const name of names) files.find(file => file.fileName === name)?.imports.forEach(other => names.add(other))
        return [...names].map(name => `/${name}`).filter(name => !known.includes(name))
      }
      const app = filesWith(shell)
      const more = (/** @type {readonly string[]} */ ids) => JSON.stringify(filesWith(ids, app))
      const script = `for (const href of [
  ...localStorage.getItem('auth') ? ${more(home)} : ${more(language)},
  .../^(en|th)/.test(localStorage.getItem('locale')) ? ${more(texts.en)} : ${more(texts.zh)},
]) document.head.append(Object.assign(document.createElement('link'), {rel: 'modulepreload', crossOrigin: '', href}))`
      return [
        ...app.map(href => ({tag: 'link', attrs: {rel: 'modulepreload', crossorigin: true, href}})),
        {tag: 'script', children: script},
      ]
    },
  },
}
