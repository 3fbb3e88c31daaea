// First, because it sets up what the app's libraries expect of the phone.
import {startApp} from '@/platform/root'
import {AppContainer} from '@/app/AppContainer'

startApp(AppContainer)
