/** Shows every control in its states, in place of the app. */
import {join} from 'node:path'
import {appPort, bundle, giveUp, prepare, root, startSandbox} from './ground.mjs'

const port = await appPort()
prepare()
console.log('Building the gallery …')
const folder = join(root, 'dist/gallery')
const {failed, output} = await bundle('web', folder, {GALLERY: '1'})
if (failed) giveUp(output)
await startSandbox(port, {WEB_ROOT: folder})
console.log(`\n  The gallery stands at http://localhost:${port}\n`)
