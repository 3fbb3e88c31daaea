import {fileURLToPath} from 'node:url'
import react from '@vitejs/plugin-react'
import {defineConfig} from 'vite'
import {settings} from './scripts/settings.cjs'
import {groups, preloadStart} from './scripts/webFiles.mjs'

/** @param {string} path */
const inRepository = path => fileURLToPath(new URL(path, import.meta.url))

// Like our own code, packages keep their browser versions next to those for phones.
const extensions = ['.web.tsx', '.web.ts', '.web.js', '.tsx', '.ts', '.mjs', '.js', '.json']

/** The browser build. Phones get theirs from metro.config.js. */
export default defineConfig(({command, mode}) => ({
  resolve: {
    alias: [
      // `npm run gallery` builds a page with the shared controls instead of the app.
      ...(mode === 'gallery' ? [{find: '@/app/AppContainer', replacement: inRepository('e2e/gallery/index.tsx')}] : []),
      {find: /^@\//, replacement: inRepository('src/')},
      {find: /^react-native$/, replacement: 'react-native-web'},
      // react-native-web's animations always import its lists, which the app does not use.
      {find: /^\.\/components\/Animated(Flat|Section)List$/, replacement: './components/AnimatedView'},
    ],
    extensions,
  },
  define: {
    __DEV__: command === 'serve',
    // Libraries for phones use the older name of the global object.
    global: 'globalThis',
    ...Object.fromEntries(
      Object.entries(settings).map(([name, value]) => [`process.env.${name}`, JSON.stringify(value)]),
    ),
  },
  optimizeDeps: {rolldownOptions: {resolve: {extensions}}},
  build: {
    outDir: 'dist/web',
    emptyOutDir: true,
    modulePreload: {polyfill: false},
    // Only the app itself is large enough to be split.
    rolldownOptions: mode === 'production' ? {output: {codeSplitting: {groups}}} : {},
  },
  plugins: [react(), ...(mode === 'production' ? [preloadStart] : [])],
}))
