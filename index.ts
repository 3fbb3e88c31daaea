// Has to come first: it loads Expo, which sets up globals that the app's libraries need.
import {startApp} from '@/platform/root'
import {AppContainer} from '@/app/AppContainer'

startApp(AppContainer)
