export {checkoutRoutes} from './routes'
