/** How the browser build is split into files, and which of them the page preloads. */
import {fileURLToPath} from 'node:url'
import {normalizePath} from 'vite'

/** @param {string[]} paths */
const modules = (...paths) => paths.map(path => normalizePath(fileURLToPath(new URL(`../${path}`, import.meta.url))))

const entry = modules('index.web.ts', 'src/platform/root/index.web.ts')
const shell = modules('src/app/AppContainer.tsx', 'src/platform/root/renderApp.tsx')
// The first screen is the lead list, or the choice of a language.
const home = modules('src/app/navigation/SupplierTabNavigator.tsx', 'src/leads/RequestListScreen.tsx')
const language = modules('src/intl/LanguageSelectScreen.tsx')
const description = modules('src/profile/description/Description.tsx')
const texts = {zh: modules('src/intl/messages/zh-hk/index.ts'), en: modules('src/intl/messages/en/index.ts')}

/** @typedef {import('vite').Rolldown.ChunkingContext} Graph */

/** @param {readonly string[]} ids @param {Graph} graph */
const neededBy = (ids, graph) => {
  const found = new Set(ids)
  for (const id of found) graph.getModuleInfo(id)?.importedIds.forEach(imported => found.add(imported))
  return found
}

/** @type {Set<string> | undefined} */
let startModules
/** The app's shell, and what both first screens need. @param {string} id @param {Graph} graph */
const appOf = (id, graph) => {
  if (!startModules) {
    const needed = neededBy(language, graph)
    startModules = new Set([...shell, ...[...neededBy(home, graph)].filter(other => needed.has(other))])
  }
  return startModules.has(id) ? 'app' : null
}

/** Separate from the app's own code, so that both are parsed in parallel. @param {string} id @param {Graph} graph */
const librariesOf = (id, graph) => (id.includes('/node_modules/') && appOf(id, graph) ? 'libraries' : null)

/** @param {string} id */
const featureOf = id => /\/src\/(?!(?:app|core|intl|Component|platform)\/)([\w-]+)\//.exec(id)?.[1] ?? null

/**
 * Browsers fetch six files at a time, and the app's first API requests wait in the same queue: a few larger files load
 * faster than twenty small ones. So each screen has its own file, each feature one for code that several of its screens
 * need, and `shared` holds what several features need. `forms` holds the choice of a language, with the form controls
 * that it needs. `editor` and `description` hold the text editor, which is heavy and seldom opened. The first group
 * that matches a module also takes its dependencies.
 *
 * Only the first screens and the text editor are named here. A new screen adds nothing to the files of the start, as
 * long as its feature loads it with `lazyScreen`.
 * @type {import('vite').Rolldown.CodeSplittingGroup[]}
 */
export const groups = [
  {name: 'start', test: id => entry.includes(id) || id.includes('vite/preload-helper')},
  {name: 'react', test: /node_modules\/(react|react-dom|react-native-web|scheduler)\//},
  {name: librariesOf},
  {name: appOf},
  {name: 'home', test: id => home.includes(id)},
  {name: 'forms', test: id => language.includes(id)},
  {name: 'editor', test: /\/node_modules\/@tiptap\/|\/src\/platform\/rich-text\//},
  {name: 'shared', test: id => !featureOf(id), minShareCount: 2},
  {name: 'description', test: id => description.includes(id)},
  {name: featureOf, minShareCount: 2},
]

/**
 * Preloads the app, its texts and the first screen together. Without these links each would be requested only when the
 * one before runs. Which files are needed depends on the session and the language in localStorage.
 * @type {import('vite').Plugin}
 */
export const preloadStart = {
  name: 'preload-start',
  apply: 'build',
  transformIndexHtml: {
    order: 'post',
    handler: (_html, {bundle = {}}) => {
      const files = Object.values(bundle).filter(file => file.type === 'chunk')
      /** @param {readonly string[]} ids @param {readonly string[]} [preloaded] */
      const filesWith = (ids, preloaded = []) => {
        const names = new Set(
          files.filter(file => file.moduleIds.some(id => ids.includes(id))).map(file => file.fileName),
        )
        if (!names.size) throw new Error(`The page preloads a module that the app no longer has: ${ids.join(', ')}`)
        for (const name of names)
          files.find(file => file.fileName === name)?.imports.forEach(imported => names.add(imported))
        return [...names].map(name => `/${name}`).filter(name => !preloaded.includes(name))
      }
      const app = filesWith(shell)
      const filesBesidesApp = (/** @type {readonly string[]} */ ids) => JSON.stringify(filesWith(ids, app))
      const script = `for (const href of [
  ...(localStorage.getItem('auth') ? ${filesBesidesApp(home)} : ${filesBesidesApp(language)}),
  ...(/^(en|th)/.test(localStorage.getItem('locale')) ? ${filesBesidesApp(texts.en)} : ${filesBesidesApp(texts.zh)}),
]) document.head.append(Object.assign(document.createElement('link'), {rel: 'modulepreload', crossOrigin: '', href}))`
      return [
        ...app.map(href => ({tag: 'link', attrs: {rel: 'modulepreload', crossorigin: true, href}})),
        {tag: 'script', children: script},
      ]
    },
  },
}
