import {fileURLToPath} from 'node:url'
import react from '@vitejs/plugin-react'
import {defineConfig} from 'vite'
import {settings} from './scripts/settings.cjs'

/** @param {string} path */
const inRepository = path => fileURLToPath(new URL(path, import.meta.url))

/**
 * The page's own script fetches the app on call. With these links the files are on their way before it runs.
 * @returns {import('vite').Plugin}
 */
const preloadApp = () => ({
  name: 'preload-app',
  transformIndexHtml: {
    order: 'post',
    handler: (_html, {bundle = {}, chunk: entry}) => {
      /** @type {Set<string>} */
      const needed = new Set()
      const need = (/** @type {string} */ name) => {
        const file = bundle[name]
        if (file?.type !== 'chunk' || file === entry || needed.has(name)) return
        needed.add(name)
        file.imports.forEach(need)
      }
      entry?.dynamicImports.forEach(need)
      return [...needed].map(name => ({tag: 'link', attrs: {rel: 'modulepreload', crossorigin: true, href: `/${name}`}}))
    },
  },
})

// Packages keep their halves for browsers beside those for phones, as we do.
const extensions = ['.web.tsx', '.web.ts', '.web.js', '.tsx', '.ts', '.mjs', '.js', '.json']

/** The browser build. Phones get theirs from metro.config.js. */
export default defineConfig(({command, mode}) => ({
  resolve: {
    alias: [
      // The page of all controls takes the app's place in a build of its own (`npm run gallery`).
      ...(mode === 'gallery' ? [{find: '@/app/AppContainer', replacement: inRepository('e2e/gallery/index.tsx')}] : []),
      {find: /^@\//, replacement: inRepository('src/')},
      {find: /^react-native$/, replacement: 'react-native-web'},
      // The library ties its own lists to every animation. Ours are of another kind.
      {find: /^\.\/components\/Animated(Flat|Section)List$/, replacement: './components/AnimatedView'},
    ],
    extensions,
  },
  define: {
    __DEV__: command === 'serve',
    // Libraries written for phones use the older name of the global object.
    global: 'globalThis',
    ...Object.fromEntries(Object.entries(settings).map(([name, value]) => [`process.env.${name}`, JSON.stringify(value)])),
  },
  optimizeDeps: {rolldownOptions: {resolve: {extensions}}},
  build: {outDir: 'dist/web', emptyOutDir: true, modulePreload: {polyfill: false}},
  plugins: [react(), preloadApp()],
}))
