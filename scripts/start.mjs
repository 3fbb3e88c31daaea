import {appPort, buildWeb, giveUp, greet, prepare, startSandbox} from './setup.mjs'

const port = await appPort()
prepare()
await buildWeb().catch(error => giveUp(error.message))
await startSandbox(port)
greet(port)
