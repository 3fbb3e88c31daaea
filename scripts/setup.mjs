/** Shared by all commands: checks Node.js, installs the dependencies, builds the browser app, starts the sandbox. */
import {spawn, spawnSync} from 'node:child_process'
import {createHash} from 'node:crypto'
import {existsSync, readFileSync, readdirSync, renameSync, rmSync, writeFileSync} from 'node:fs'
import {createServer} from 'node:net'
import {dirname, join} from 'node:path'
import {fileURLToPath} from 'node:url'
import {settings} from './settings.cjs'

export const root = dirname(dirname(fileURLToPath(import.meta.url)))
export const webRoot = join(root, 'dist/web')

/** @param {string} message @returns {never} */
export const giveUp = message => {
  console.error(`\n${message}\n`)
  process.exit(1)
}

/** @param {string} file */
const read = file => readFileSync(join(root, file), 'utf8')

/** Understands ranges like "^20.19 || >=22.12" in package.json. */
const checkNode = () => {
  const [major = 0, minor = 0] = process.versions.node.split('.').map(Number)
  /** @type {string} */
  const needed = JSON.parse(read('package.json')).engines.node
  const fits = [...needed.matchAll(/(\^|>=)(\d+)\.(\d+)/g)].some(
    ([, operator, neededMajor, neededMinor]) =>
      (major === Number(neededMajor) && minor >= Number(neededMinor)) ||
      (operator === '>=' && major > Number(neededMajor)),
  )
  if (fits) return
  const [first, second] = needed.match(/\d+\.\d+/g) ?? []
  giveUp(
    `This needs Node.js ${first}, or ${second} and newer; you have ${process.versions.node}. Get it from https://nodejs.org`,
  )
}

const dependenciesAreComplete = () => {
  if (!existsSync(join(root, 'node_modules/.package-lock.json'))) return false
  const installed = JSON.parse(read('node_modules/.package-lock.json')).packages
  return Object.entries(JSON.parse(read('package-lock.json')).packages).every(
    // After an interrupted installation the list also names packages that are missing.
    ([path, {version, optional}]) =>
      path === '' || optional || (installed[path]?.version === version && existsSync(join(root, path))),
  )
}

const install = () => {
  if (dependenciesAreComplete()) return
  console.log('Installing the dependencies (a few minutes the first time) …')
  // `ci` starts with an empty folder; `install` is faster if only a few packages are missing.
  const command = existsSync(join(root, 'node_modules')) ? 'install' : 'ci'
  const {status, error} = spawnSync('npm', [command, '--loglevel=error'], {
    cwd: root,
    stdio: ['ignore', 'inherit', 'inherit'],
    shell: process.platform === 'win32',
  })
  if (status !== 0) {
    giveUp(
      `The dependencies could not be installed${error ? ` (${error.message})` : ''}. ` +
        'Check the network and the free disk space, then start this command again.',
    )
  }
}

export const prepare = () => {
  checkNode()
  install()
}

/** @param {string} path @returns {string[]} */
const filesUnder = path => {
  const full = join(root, path)
  if (!existsSync(full)) return []
  return readdirSync(full, {recursive: true, withFileTypes: true})
    .filter(entry => entry.isFile() && !/(\.test\.tsx?|^fake\.tsx?)$/.test(entry.name))
    .map(entry => join(entry.parentPath ?? entry.path, entry.name))
    .sort()
}

/** A hash of everything that goes into the browser build, including the settings in the environment. */
const sourcesHash = () => {
  const hash = createHash('sha256').update(JSON.stringify(settings))
  const single = [
    'index.html',
    'index.web.ts',
    'vite.config.mjs',
    'scripts/webFiles.mjs',
    'package.json',
    'package-lock.json',
  ].map(file => join(root, file))
  for (const file of [...single, ...['src', 'public'].flatMap(filesUnder)]) hash.update(file).update(readFileSync(file))
  return hash.digest('hex')
}

const tools = {
  eslint: 'eslint/bin/eslint.js',
  expo: 'expo/bin/cli',
  jest: 'jest/bin/jest.js',
  playwright: '@playwright/test/cli.js',
  prettier: 'prettier/bin/prettier.cjs',
  tsc: 'typescript/bin/tsc',
  vite: 'vite/bin/vite.js',
}

/**
 * Starts a tool from node_modules directly with Node.js, without npx or a shell, so that no child process outlives it.
 * @param {keyof typeof tools} tool @param {readonly string[]} args
 * @param {import('node:child_process').SpawnOptions} options
 */
export const startTool = (tool, args, {env, ...options}) =>
  spawn(process.execPath, [join(root, 'node_modules', tools[tool]), ...args], {
    cwd: root,
    env: {...process.env, ...env},
    ...options,
  })

/**
 * Runs a tool until it ends, and returns its output.
 * @param {keyof typeof tools} tool @param {readonly string[]} args @param {NodeJS.ProcessEnv} [env]
 * @returns {Promise<{failed: boolean, output: string}>}
 */
export const run = (tool, args, env = {}) =>
  new Promise(resolve => {
    const child = startTool(tool, args, {env, stdio: ['ignore', 'pipe', 'pipe']})
    let output = ''
    const collect = (/** @type {Buffer} */ part) => {
      output += part
    }
    child.stdout?.on('data', collect)
    child.stderr?.on('data', collect)
    child.on('error', error => resolve({failed: true, output: error.message}))
    child.on('close', code => resolve({failed: code !== 0, output}))
  })

/**
 * Builds for the browser into `folder`. `page` is the folder of the index.html, `mode` selects what is built.
 * @param {string} folder @param {{page?: string, mode?: 'production' | 'gallery' | 'minimal'}} [options]
 */
export const bundle = async (folder, {page = root, mode = 'production'} = {}) => {
  const args = [
    'build',
    page,
    '--config',
    join(root, 'vite.config.mjs'),
    '--mode',
    mode,
    '--outDir',
    folder,
    '--logLevel',
    'warn',
  ]
  const {failed, output} = await run('vite', args)
  if (!failed) return
  rmSync(folder, {recursive: true, force: true})
  throw new Error(`${output}\nThe browser app could not be built; see the error above.`)
}

/** Builds the browser app if anything has changed since the last build. */
export const buildWeb = async () => {
  const hash = sourcesHash()
  const hashFile = join(root, 'dist/web.sources')
  if (existsSync(join(webRoot, 'index.html')) && existsSync(hashFile) && read('dist/web.sources') === hash) return
  console.log('Building the browser app …')
  const newBuild = join(root, `dist/web.${process.pid}`)
  await bundle(newBuild)
  rmSync(webRoot, {recursive: true, force: true})
  renameSync(newBuild, webRoot)
  writeFileSync(hashFile, hash)
}

/**
 * @param {number} port 0 for any
 * @returns {Promise<number | undefined>} the port, or undefined if it is taken
 */
export const freePort = port =>
  new Promise(resolve => {
    const server = createServer()
    server.on('error', () => resolve(undefined))
    server.listen(port, '127.0.0.1', () => {
      const address = server.address()
      server.close(() => resolve(typeof address === 'object' && address ? address.port : port))
    })
  })

export const appPort = async () => {
  const port = Number(process.env.PORT || 8080)
  if (!(port > 0 && port < 65536)) giveUp(`PORT must be a number from 1 to 65535, not "${process.env.PORT}".`)
  if (!(await freePort(port))) {
    const {npm_lifecycle_event: script = 'start'} = process.env
    const command = script === 'start' ? script : `run ${script}`
    giveUp(
      `Port ${port} is taken. Stop the program that uses it, or choose another port: PORT=${port + 1} npm ${command}`,
    )
  }
  return port
}

/**
 * Starts the sandbox, which serves the app as well; resolves once it answers.
 * @param {number} port @param {NodeJS.ProcessEnv} [env]
 * @returns {Promise<import('node:child_process').ChildProcess>}
 */
export const startSandbox = (port, env = {}) =>
  new Promise(resolve => {
    const child = spawn(process.execPath, ['--import', 'tsx', 'sandbox/main.ts'], {
      cwd: root,
      env: {...process.env, PORT: String(port), ...env},
      stdio: ['ignore', 'pipe', 'inherit'],
    })
    child.stdout.once('data', () => resolve(child))
    child.on('exit', code => process.exit(code ?? 1))
    process.on('exit', () => child.kill())
    for (const signal of ['SIGINT', 'SIGTERM']) process.once(signal, () => child.kill())
  })

/** @param {number} port */
export const greet = port =>
  console.log(`
  The app runs at  http://localhost:${port}   (stop it with Ctrl+C)

  Sign in with     pro@example.com         91234567   complete, with leads
                   new@example.com         92345678   first sign-in, no profile
                   (no e-mail)             93456789
                   unverified@example.com  94567890   phone not verified
                   reset@example.com       95678901   temporary password
                   customer@example.com    96789012   becomes a pro at sign-in
  Password         vako1234                SMS code   1234

  Already signed in: http://localhost:${port}/?as=pro@example.com   (&locale=en for English)
`)
