import {startApp} from '@/platform/root'

startApp(async () => (await import('@/app/AppContainer')).AppContainer)
