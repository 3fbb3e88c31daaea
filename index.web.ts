import {startApp} from '@/platform/root'

startApp(async () => (await import('@/core/app/AppContainer')).AppContainer)
