export {settingsTabRoutes} from './routes'
