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
  /** Tells in the person's record that the identity is linked. */
  mark: 'fbId' | 'lineId'
  /** What the provider calls the person. */
  id?: string
}

const isLinked = (mark: Binding['mark']) =>
  postApi<SignedInUser>('/api/user/loginstatus/').then(
    ({data}) => Boolean(data?.[mark]),
    () => false,
  )

/** Links an identity from elsewhere to the account that the person is in. Each time takes a token of its own. */
export function useBinding() {
  const dispatch = useAppDispatch()
  const {userId} = useAppSelector(getUser)
  const token = useQueryWithError<string | undefined>(
    ['userBindToken', userId],
    () => postApi<string>('/api/user/generate/bindtoken', {data: {}}),
    false,
    // One that an earlier visit fetched may be spent.
    {gcTime: 0, staleTime: 0},
    undefined,
  )
  const canBind = !!token.data && !token.isFetching && !token.isError

  const binding = useMutationWithError(
    async ({path, identity, mark}: Binding) => {
      try {
        return await postApi(path, {data: {...identity, vakoActBindToken: token.data}})
      } catch (error) {
        // Where the answer got lost, the identity may be linked all the same.
        if (isUnanswered(error as ErrorRecord) && (await isLinked(mark))) return {}
        throw error
      }
    },
    {
      onMutate: () => void dispatch(triggerLoading()),
      onSuccess: (_reply, {mark, id}) => void dispatch(revalidateToken(id ? {[mark]: id} : undefined)),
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
      binding.mutate({path: '/api/user/fblogin', identity: {userID, accessToken}, mark: 'fbId', id: userID}),
    bindLine: ({accessToken: lineAccessToken, userId: id}: {accessToken: string; userId?: string}) =>
      binding.mutate({path: '/api/user/linelogin', identity: {lineAccessToken}, mark: 'lineId', id}),
  }
}
