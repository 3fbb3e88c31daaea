import {useState} from 'react'
import {IconButton} from '@/Component/buttons/IconButton'
import {useCommonLabel} from '@/Component/displayable'
import {BookmarkFilledSVGIcon, BookmarkSVGIcon, InfoSVGIcon} from '@/Component/icons'
import {DialogWrapper} from '@/Component/layers/DialogWrapper'
import {OwnText} from '@/Component/texts/OwnText'
import {getIsAuthenticated, navigationService, UniversalTracker, useAppSelector, useMutationWithError} from '@/core'
import type {ProfileId} from '@/profile'
import {postFavorite} from '../requests'

interface FavoriteButtonProps {
  isFav: boolean
  itemId: ProfileId
  type: 'profile' | 'store' | 'case'
}

const businessOf = {profile: 'Lead', store: 'Store', case: 'Interior'}

/** Adds an item to the customer's favourites, or removes it. */
export function FavoriteButton({isFav, itemId, type}: FavoriteButtonProps) {
  const commonLabel = useCommonLabel()
  const isAuthenticated = useAppSelector(getIsAuthenticated)
  const [isLoginAsked, setIsLoginAsked] = useState(false)
  const [state, setState] = useState({given: isFav, isKept: isFav})
  if (state.given !== isFav) setState({given: isFav, isKept: isFav})
  const {isKept} = state

  const change = useMutationWithError((keep: boolean) => postFavorite(type, itemId, keep), {
    onSuccess: (_reply, keep) => {
      setState({given: isFav, isKept: keep})
      UniversalTracker.incrementFieldMixpanel({
        [keep ? `total_${type}_bookmarked` : 'total_profile_bookmarked']: keep ? 1 : -1,
      })
      if (!keep) return
      const business = businessOf[type]
      UniversalTracker.mpEventTrack('Bookmarked', {
        id: itemId,
        vertical_name: business,
        bookmarkType: type,
        business_model: business,
      })
    },
  })
  const closeDialog = () => setIsLoginAsked(false)
  const signIn = () => {
    closeDialog()
    navigationService.navigate({routeName: 'Login', rootRouteName: 'LoginRoute'})
  }
  return (
    <>
      <IconButton
        size="small"
        color="white"
        noShadow
        icon={isKept ? <BookmarkFilledSVGIcon /> : <BookmarkSVGIcon />}
        iconColor={isKept ? 'primary' : 'black'}
        disabled={change.isLoading}
        testID="storeCard_favBtn"
        aria-label={commonLabel('favourite')}
        onPress={() => (isAuthenticated ? change.mutate(!isKept) : setIsLoginAsked(true))}
      />
      <DialogWrapper
        visible={isLoginAsked}
        middleIcon={<InfoSVGIcon />}
        header={<OwnText id="favorite.login.header" defaultMessage="溫馨提示" english="Reminder" />}
        message={
          <OwnText
            id="favorite.login.message"
            defaultMessage="用戶登入後方可使用收藏功能"
            english="Please log in to save favourites"
          />
        }
        onRequestClose={closeDialog}
        actions={[
          {label: 'close', color: 'secondary', onPress: closeDialog},
          {
            label: <OwnText id="favorite.login.confirm" defaultMessage="註冊/登入" english="Sign up / Log in" />,
            onPress: signIn,
          },
        ]}
      />
    </>
  )
}
