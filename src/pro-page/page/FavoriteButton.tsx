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
  const [isLoginDialogOpen, setIsLoginDialogOpen] = useState(false)
  // Shows the saved change until the prop itself changes.
  const [state, setState] = useState({prop: isFav, isFavourite: isFav})
  if (state.prop !== isFav) setState({prop: isFav, isFavourite: isFav})
  const {isFavourite} = state

  const change = useMutationWithError((add: boolean) => postFavorite(type, itemId, add), {
    onSuccess: (_reply, add) => {
      setState({prop: isFav, isFavourite: add})
      // Removals of every type are subtracted from the profiles' counter.
      UniversalTracker.incrementFieldMixpanel({
        [add ? `total_${type}_bookmarked` : 'total_profile_bookmarked']: add ? 1 : -1,
      })
      if (!add) return
      const business = businessOf[type]
      UniversalTracker.mpEventTrack('Bookmarked', {
        id: itemId,
        vertical_name: business,
        bookmarkType: type,
        business_model: business,
      })
    },
  })
  const closeDialog = () => setIsLoginDialogOpen(false)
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
        icon={isFavourite ? <BookmarkFilledSVGIcon /> : <BookmarkSVGIcon />}
        iconColor={isFavourite ? 'primary' : 'black'}
        disabled={change.isLoading}
        testID="storeCard_favBtn"
        aria-label={commonLabel('favourite')}
        onPress={() => (isAuthenticated ? change.mutate(!isFavourite) : setIsLoginDialogOpen(true))}
      />
      <DialogWrapper
        visible={isLoginDialogOpen}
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
