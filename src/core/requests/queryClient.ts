import {QueryClient} from '@tanstack/react-query'

/** The one cache of what single screens ask the back end. A failed request stays failed until it is asked again. */
export const queryClient = new QueryClient({
  defaultOptions: {queries: {retry: false}, mutations: {retry: false}},
})
