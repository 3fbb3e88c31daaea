import {QueryClient} from '@tanstack/react-query'

// Offline, a request fails at once with an error, instead of waiting silently for the connection.
const common = {retry: false, networkMode: 'always'} as const

/** The cache for requests from screens. Failed requests are not retried automatically. */
export const queryClient = new QueryClient({
  // In a browser the library would re-fetch whenever the window gets the focus, which does not happen on phones.
  defaultOptions: {queries: {...common, refetchOnWindowFocus: false, refetchOnReconnect: false}, mutations: common},
})
