/** Serves a page that shows the shared controls in their states, instead of the app. */
import {join} from 'node:path'
import {appPort, bundle, giveUp, prepare, root, startSandbox} from './setup.mjs'

const port = await appPort()
prepare()
const folder = join(root, 'dist/gallery')
await bundle(folder, {mode: 'gallery'}).catch(error => giveUp(error.message))
await startSandbox(port, {WEB_ROOT: folder})
console.log(`\n  The gallery runs at http://localhost:${port}\n`)
