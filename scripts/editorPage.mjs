/**
 * Builds the page with the rich text editor for phones, from the same sources as the browser's editor. Run it after a
 * change there; a test fails if you forget.
 */
import {readFileSync, writeFileSync} from 'node:fs'
import {join} from 'node:path'
import {build} from 'vite'
import {root} from './setup.mjs'

const folder = join(root, 'src/platform/rich-text')
const target = join(folder, 'editorPage.ts')

const result = await build({
  configFile: false,
  logLevel: 'error',
  root,
  define: {'process.env.NODE_ENV': '"production"'},
  build: {
    write: false,
    target: 'es2020',
    lib: {entry: join(folder, 'editor/page.ts'), formats: ['iife'], name: 'editorPage'},
    minify: true,
  },
})
const [output] = [result].flat()
if (!output || !('output' in output)) throw new Error('The page was not built')
const script = output.output[0].code.replace(/<\/(script)|<!--/gi, (match, name) => (name ? `<\\/${name}` : '\\x3C!--'))

const page = `<!doctype html>
<html lang="en">
<head>
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1.0">
<title>RichTextEditor</title>
<style>html, body { height: 100%; margin: 0; background: white; }</style>
</head>
<body>
<script>window.editorSettings=SETTINGS</script>
<script type="module">${script}</script>
</body>
</html>
`
const text = `/** Made by scripts/editorPage.mjs. */\nexport const editorHtml = ${JSON.stringify(page)}\n`

if (!process.argv.includes('--check')) writeFileSync(target, text)
else if (readFileSync(target, 'utf8') !== text) {
  console.error("The phones' editor page is older than its sources: run node scripts/editorPage.mjs")
  process.exit(1)
}
