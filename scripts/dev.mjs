/** Runs the app with live reload. The sandbox forwards to the dev server, so everything has the same origin. */
import {appPort, freePort, greet, prepare, root, startSandbox} from './setup.mjs'

const port = await appPort()
prepare()
// Imported only here, since `prepare` may have just installed it.
const {createServer} = await import('vite')
const bundlerPort = (await freePort(0)) ?? 0
const bundler = await createServer({root, server: {port: bundlerPort, strictPort: true}})
await bundler.listen()

await startSandbox(port, {BUNDLER_PORT: String(bundlerPort)})
greet(port)
