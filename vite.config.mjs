import {fileURLToPath} from 'node:url'
import react from '@vitejs/plugin-react'
import {defineConfig} from 'vite'
import {settings} from './scripts/settings.cjs'
import {groups, preloadStart} from './scripts/webFiles.mjs'

/** @param {string} path */
const inRepository = path => fileURLToPath(new URL(path, import.meta.url))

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
    ...Object.fromEntries(
      Object.entries(settings).map(([name, value]) => [`process.env.${name}`, JSON.stringify(value)]),
    ),
  },
  optimizeDeps: {rolldownOptions: {resolve: {extensions}}},
  build: {
    outDir: 'dist/web',
    emptyOutDir: true,
    modulePreload: {polyfill: false},
    // Other pages than the app's have little to divide.
    rolldownOptions: mode === 'production' ? {output: {codeSplitting: {groups}}} : {},
  },
  plugins: [react(), ...(mode === 'production' ? [preloadStart] : [])],
}))
