/** The app with live reload: the bundler works behind the sandbox, so that all stays at one address. */
import {appPort, freePort, greet, prepare, root, startSandbox} from './ground.mjs'

const port = await appPort()
prepare()
// Only now is it sure to be installed.
const {createServer} = await import('vite')
const bundlerPort = (await freePort(0)) ?? 0
const bundler = await createServer({root, server: {port: bundlerPort, strictPort: true}})
await bundler.listen()

await startSandbox(port, {BUNDLER_PORT: String(bundlerPort)})
greet(port)
