import {
  getUser,
  isUnanswered,
  postApi,
  revalidateToken,
  triggerLoading,
  triggerLoadingComplete,
  useAppDispatch,
  useAppSelector,
  useMutationWithError,
  useQueryWithError,
} from '@/core'
import type {ErrorRecord, SignedInUser} from '@/core'

interface Binding {
  path: string
  identity: object
  /** The field of the user record that shows that the account is linked. */
  userField: 'fbId' | 'lineId'
  /** The pro's user id at the provider. */
  id?: string
}

const isLinked = (userField: Binding['userField']) =>
  postApi<SignedInUser>('/api/user/loginstatus/').then(
    ({data}) => Boolean(data?.[userField]),
    () => false,
  )

/** Links a social account to the pro's account. Each attempt needs a new token. */
export function useBinding() {
  const dispatch = useAppDispatch()
  const {userId} = useAppSelector(getUser)
  const token = useQueryWithError<string | undefined>(
    ['userBindToken', userId],
    () => postApi<string>('/api/user/generate/bindtoken', {data: {}}),
    false,
    // Never cached: a token from an earlier visit may have been used.
    {gcTime: 0, staleTime: 0},
    undefined,
  )
  const canBind = !!token.data && !token.isFetching && !token.isError

  const binding = useMutationWithError(
    async ({path, identity, userField}: Binding) => {
      try {
        return await postApi(path, {data: {...identity, vakoActBindToken: token.data}})
      } catch (error) {
        // The reply was lost, but the account may have been linked anyway.
        if (isUnanswered(error as ErrorRecord) && (await isLinked(userField))) return {}
        throw error
      }
    },
    {
      onMutate: () => void dispatch(triggerLoading()),
      onSuccess: (_reply, {userField, id}) => void dispatch(revalidateToken(id ? {[userField]: id} : undefined)),
      onSettled() {
        dispatch(triggerLoadingComplete())
        void token.refetch()
      },
    },
  )

  return {
    canBind,
    hasFailed: token.isError,
    retry: () => void token.refetch(),
    bindFacebook: ({token: accessToken, userId: userID}: {token: string; userId: string}) =>
      binding.mutate({path: '/api/user/fblogin', identity: {userID, accessToken}, userField: 'fbId', id: userID}),
    bindLine: ({accessToken: lineAccessToken, userId: id}: {accessToken: string; userId?: string}) =>
      binding.mutate({path: '/api/user/linelogin', identity: {lineAccessToken}, userField: 'lineId', id}),
  }
}
