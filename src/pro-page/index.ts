export {proPageRoutes} from './routes'
