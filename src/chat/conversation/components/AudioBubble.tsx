import {useEffect, useRef, useState} from 'react'
import {StyleSheet, Text, View} from 'react-native'
import {useSpoken} from '@/Component/displayable'
import {useIsCovered, useTurnsTrue} from '@/Component/hooks'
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

/** Plays a voice message in its place. */
export function AudioBubble({message, onLongPress}: AudioBubbleProps) {
  const spoken = useSpoken()
  const {attachmentUrl, isOwner} = message
  const player = useRef<Player>(undefined)
  const isStarted = useRef(false)
  const [isPlaying, setIsPlaying] = useState(false)
  const [playTime, setPlayTime] = useState(0)
  const [length, setLength] = useState(message.duration ?? 0)
  useEffect(() => () => player.current?.release(), [])
  const pause = () => {
    player.current?.pause()
    setIsPlaying(false)
  }
  // The next screen may be another customer's.
  useTurnsTrue(useIsCovered(), pause)

  const load = (address: string) => {
    const loaded = createPlayer(address, {
      onProgress: (position, playable) => {
        setPlayTime(position * 1000)
        if (playable > 0) setLength(playable * 1000)
      },
      onEnd: () => {
        loaded.seek(0)
        setIsPlaying(false)
      },
      onError: () => {
        if (player.current !== loaded) return
        // It would never play again; the next press begins with a fresh one, on a better line perhaps.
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
    if (!isStarted.current) UniversalTracker.mpEventTrack('Voice Play', {business_model: 'Lead'})
    isStarted.current = true
    player.current ??= load(attachmentUrl)
    player.current.play()
    setIsPlaying(true)
  }

  const Icon = isPlaying ? PauseSVGIcon : PlaySVGIcon
  return (
    <View style={styles.row}>
      <Text style={styles.time}>{clockTime(isPlaying ? playTime : length)}</Text>
      <Touchable
        aria-label={spoken(isPlaying ? 'pauseVoice' : 'playVoice')}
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
