export const APP_LOADING = 'APP_LOADING'
export const APP_LOADING_COMPLETE = 'APP_LOADING_COMPLETE'
export const FIRST_LOAD = 'FIRST_LOAD'
export const INITIAL_SETUP = 'INITIAL_SETUP'
export const INITIAL_SETUP_COMPLETE = 'INITIAL_SETUP_COMPLETE'
export const APP_REFRESH_WITH_LINK = 'APP_REFRESH_WITH_LINK'
export const APP_REFRESH_WITH_LINK_COMPLETE = 'APP_REFRESH_WITH_LINK_COMPLETE'
export const RESET_ENTRY_LOADING_ROUTE_STATUS = 'RESET_ENTRY_LOADING_ROUTE_STATUS'
export const APP_NEED_UPDATE = 'APP_NEED_UPDATE'
export const APP_SHOW_SOFT_UPDATE = 'APP_SHOW_SOFT_UPDATE'
export const CLEAR_APP_UPDATE_WARNING = 'CLEAR_APP_UPDATE_WARNING'
export const APP_META_CONTENT = 'APP_META_CONTENT'
export const START_UPDATE_APP = 'START_UPDATE_APP'

/** Shows the loading overlay, which blocks the whole app. The next `triggerLoadingComplete` from anywhere hides it. */
export const triggerLoading = ({
  transparent = false,
  noAnimation = false,
}: {
  transparent?: boolean
  noAnimation?: boolean
} = {}) => ({type: APP_LOADING, transparent, noAnimation}) as const
export const triggerLoadingComplete = () => ({type: APP_LOADING_COMPLETE}) as const
export const firstLoad = () => ({type: FIRST_LOAD}) as const
/** Runs the start-up, which then opens the link `destination`, if there is one. Nothing reads `skipCheckUpdate`. */
export const initialSetup = (destination?: string, skipCheckUpdate = false) =>
  ({type: INITIAL_SETUP, destination, payload: {skipCheckUpdate}}) as const
/** Opens a link that arrives after the start. `active`: the app was in the foreground. */
export const appRefreshWithLink = (destination?: string, active = false) =>
  ({type: APP_REFRESH_WITH_LINK, destination, active}) as const
export const resetEntryLoadingRouteStatus = () => ({type: RESET_ENTRY_LOADING_ROUTE_STATUS}) as const
export const cleanAppUpdateWarning = () => ({type: CLEAR_APP_UPDATE_WARNING}) as const
