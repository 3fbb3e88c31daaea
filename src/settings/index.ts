export {settingsRoutes, settingsTabRoutes} from './routes'
