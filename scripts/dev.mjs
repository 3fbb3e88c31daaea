/** The app with live reload: the bundler works behind the sandbox, so that all stays at one address. */
import {spawn} from 'node:child_process'
import {appPort, expoEnv, freePort, giveUp, greet, prepare, root, startSandbox} from './ground.mjs'

const port = await appPort()
prepare()
const bundlerPort = await freePort(0)
const bundler = spawn('npx', ['expo', 'start', '--port', String(bundlerPort), '--localhost'], {
  cwd: root,
  env: {...process.env, ...expoEnv},
  stdio: ['ignore', 'inherit', 'inherit'],
  shell: process.platform === 'win32',
})
bundler.on('exit', () => giveUp('The bundler ended; the reason stands above.'))
process.on('exit', () => bundler.kill())

const isUp = () => fetch(`http://localhost:${bundlerPort}/status`).then(reply => reply.ok, () => false)
while (!(await isUp())) await new Promise(resolve => setTimeout(resolve, 300))

await startSandbox(port, {BUNDLER_PORT: String(bundlerPort)})
greet(port)
