import {startApp} from '@/platform/root'

// Loaded on call: a wide browser window only holds the phone that runs the app.
startApp(() => {
  // eslint-disable-next-line @typescript-eslint/no-require-imports
  const {AppContainer} = require('@/core/app/AppContainer') as typeof import('@/core/app/AppContainer')
  return AppContainer
})
