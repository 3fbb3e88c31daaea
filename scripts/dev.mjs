/** The app with live reload: the bundler works behind the sandbox, so that all stays at one address. */
import {appPort, expoEnv, freePort, giveUp, greet, prepare, startSandbox, startTool} from './ground.mjs'

const port = await appPort()
prepare()
const bundlerPort = await freePort(0)
const bundler = startTool('expo', ['start', '--port', String(bundlerPort), '--localhost'], {
  env: expoEnv,
  stdio: ['ignore', 'inherit', 'inherit'],
})
bundler.on('exit', () => giveUp('The bundler ended; the reason stands above.'))
process.on('exit', () => bundler.kill())

const isUp = () => fetch(`http://localhost:${bundlerPort}/status`).then(reply => reply.ok, () => false)
while (!(await isUp())) await new Promise(resolve => setTimeout(resolve, 300))

await startSandbox(port, {BUNDLER_PORT: String(bundlerPort)})
greet(port)
