import {join} from 'node:path'
import {startSandbox} from './server'

// The app reads times without a zone as Hong Kong time.
process.env.TZ = 'Asia/Hong_Kong'

const {PORT, BUNDLER_PORT, WEB_ROOT} = process.env

startSandbox({
  port: Number(PORT ?? 8080),
  webRoot: WEB_ROOT ?? join(__dirname, '../dist/web'),
  bundlerPort: BUNDLER_PORT ? Number(BUNDLER_PORT) : undefined,
}).then(
  // The script that starts the sandbox waits for this line.
  ({port}) => console.log(`http://localhost:${port}`),
  (error: NodeJS.ErrnoException) => {
    console.error(error.code === 'EADDRINUSE' ? `Port ${PORT ?? 8080} is taken.` : error)
    process.exit(1)
  },
)
