import {useEffect, useState} from 'react'
import type {ReactElement} from 'react'
import type {StyleProp, ViewStyle} from 'react-native'
import {PullToRefresh} from '@/platform/pull-to-refresh'
import {useDelayedFlag} from '../hooks'
import {appColors} from '../tokens'

interface ListRefreshProps {
  isLoading: boolean
  onRefresh: () => void
  /** Both are passed by the list. */
  style?: StyleProp<ViewStyle>
  children?: ReactElement
}

/** A list's pull-to-refresh. A pull shows the spinner at once, any other loading only if it takes long. */
export function ListRefresh({isLoading, onRefresh, ...listProps}: ListRefreshProps) {
  const isLong = useDelayedFlag(isLoading)
  const [isPulled, setIsPulled] = useState(false)
  useEffect(() => {
    if (!isLoading) setIsPulled(false)
  }, [isLoading])
  const pull = () => {
    setIsPulled(true)
    onRefresh()
  }
  return (
    <PullToRefresh
      {...listProps}
      refreshing={isLoading && (isPulled || isLong)}
      onRefresh={pull}
      color={appColors.main}
    />
  )
}
