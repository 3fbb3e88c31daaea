import {QueryClient} from '@tanstack/react-query'

// Without a network a request fails at once and says so, instead of waiting unseen for its return.
const common = {retry: false, networkMode: 'always'} as const

/** The one cache of what single screens ask the back end. A failed request stays failed until it is asked again. */
export const queryClient = new QueryClient({
  // A browser would ask again at each look at the page; phones do not.
  defaultOptions: {queries: {...common, refetchOnWindowFocus: false, refetchOnReconnect: false}, mutations: common},
})
