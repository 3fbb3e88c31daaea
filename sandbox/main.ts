import {join} from 'node:path'
import {startSandbox} from './server'

// Times without a zone are read in Hong Kong by the app.
process.env.TZ = 'Asia/Hong_Kong'

const {PORT, BUNDLER_PORT, WEB_ROOT} = process.env

startSandbox({
  port: Number(PORT ?? 8080),
  webRoot: WEB_ROOT ?? join(__dirname, '../dist/web'),
  bundlerPort: BUNDLER_PORT ? Number(BUNDLER_PORT) : undefined,
}).then(
  // Whoever started the sandbox waits for this line.
  ({port}) => console.log(`http://localhost:${port}`),
  (error: NodeJS.ErrnoException) => {
    console.error(error.code === 'EADDRINUSE' ? `Port ${PORT ?? 8080} is taken.` : error)
    process.exit(1)
  },
)
