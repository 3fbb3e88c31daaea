/** Builds the app for a phone or emulator, installs and opens it, and runs the sandbox as its back end. */
import {spawn, spawnSync} from 'node:child_process'
import {appPort, giveUp, greet, prepare, startSandbox, startTool} from './setup.mjs'

const platform = process.argv[2]
const has = (/** @type {string} */ command) => !spawnSync(command, ['--version'], {stdio: 'ignore'}).error
if (platform === 'android' && !has('adb')) giveUp('This needs the Android SDK, with its platform tools on the PATH.')
if (platform === 'ios' && !has('xcodebuild')) giveUp('This needs a Mac with Xcode.')

const port = await appPort()
prepare()
await startSandbox(port)
greet(port)
if (platform === 'android') {
  // Lets the phone reach the sandbox on localhost. Waits for the device, since an emulator may only start with the app.
  const bridge = spawn('adb', ['wait-for-device', 'reverse', `tcp:${port}`, `tcp:${port}`], {stdio: 'inherit'})
  process.on('exit', () => bridge.kill())
}

startTool('expo', [`run:${platform}`], {
  // Keeps the bundler offline and turns its telemetry off.
  env: {API_URL: `http://localhost:${port}`, ...process.env, EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1'},
  stdio: 'inherit',
}).on('exit', code => process.exit(code ?? 1))
