import {useEffect, useRef, useState} from 'react'
import {StyleSheet, Text, View} from 'react-native'
import {useCommonLabel} from '@/Component/displayable'
import {useIsCovered, useOnTurnTrue} from '@/Component/hooks'
import {PauseSVGIcon, PlaySVGIcon} from '@/Component/icons'
import {Touchable} from '@/Component/buttons/Touchable'
import {appColors, colorTokens, typography} from '@/Component/tokens'
import {BugReporter, UniversalTracker} from '@/core'
import {createPlayer} from '@/platform/audio'
import type {Player} from '@/platform/audio/types'
import {clockTime, isSafeMedia} from '../media'
import type {DisplayMessage} from '../messageModel'

interface AudioBubbleProps {
  message: DisplayMessage
  onLongPress: () => void
}

/** The content of a voice message: its duration and a play button. */
export function AudioBubble({message, onLongPress}: AudioBubbleProps) {
  const commonLabel = useCommonLabel()
  const {attachmentUrl, isOwner} = message
  const player = useRef<Player>(undefined)
  const isTracked = useRef(false)
  const [isPlaying, setIsPlaying] = useState(false)
  const [playTime, setPlayTime] = useState(0)
  const [duration, setDuration] = useState(message.duration ?? 0)
  useEffect(() => () => player.current?.release(), [])
  const pause = () => {
    player.current?.pause()
    setIsPlaying(false)
  }
  // Pauses when another screen opens on top, which may be another customer's conversation.
  useOnTurnTrue(useIsCovered(), pause)

  const load = (address: string) => {
    const loaded = createPlayer(address, {
      onProgress: (position, length) => {
        setPlayTime(position * 1000)
        if (length > 0) setDuration(length * 1000)
      },
      onEnd: () => {
        loaded.seek(0)
        setIsPlaying(false)
      },
      onError: () => {
        if (player.current !== loaded) return
        // A player that has failed never plays again: the next press creates a new one.
        loaded.release()
        player.current = undefined
        setIsPlaying(false)
        BugReporter.logMessage('Play audio error')
      },
    })
    return loaded
  }

  const toggle = () => {
    if (isPlaying) return pause()
    if (!isSafeMedia(attachmentUrl)) return
    if (!isTracked.current) UniversalTracker.mpEventTrack('Voice Play', {business_model: 'Lead'})
    isTracked.current = true
    player.current ??= load(attachmentUrl)
    player.current.play()
    setIsPlaying(true)
  }

  const Icon = isPlaying ? PauseSVGIcon : PlaySVGIcon
  return (
    <View style={styles.row}>
      <Text style={styles.time}>{clockTime(isPlaying ? playTime : duration)}</Text>
      <Touchable
        aria-label={commonLabel(isPlaying ? 'pauseVoice' : 'playVoice')}
        onPress={toggle}
        delayLongPress={300}
        onLongPress={onLongPress}
      >
        <Icon width={36} height={36} color={isOwner ? `${appColors.main}80` : colorTokens.black} />
      </Touchable>
    </View>
  )
}

const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', columnGap: 12, marginHorizontal: 4},
  time: {...typography.BodyLight, fontVariant: ['tabular-nums'], minWidth: 42},
})
