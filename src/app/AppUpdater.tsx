import {useEffect, useEffectEvent, useState} from 'react'
import {FormattedMessage} from 'react-intl'
import {StyleSheet, Text, View} from 'react-native'
import {ProgressBar} from '@/Component/bars/ProgressBar'
import {colorTokens, typography} from '@/Component/tokens'
import {CODEPUSH_ANDROID_KEY, CODEPUSH_IOS_KEY} from '@/buildSettings'
import {device} from '@/platform/device'
import {updates} from '@/platform/updates'
import {BugReporter} from '@/core/tracking/BugReporter'

/** The channel for over-the-air updates. */
export const CODE_PUSH_KEY = device.os === 'android' ? CODEPUSH_ANDROID_KEY : CODEPUSH_IOS_KEY

interface AppUpdaterProps {
  barBackgroundOpacity?: boolean
  progressTextColor?: string
  /** The update failed, or there was none: the caller continues with the installed version. */
  onError: () => void
}

async function handleFailure() {
  const latest = await updates.latest()
  BugReporter.logCodePushUpdateFail(
    `CodePush update fail, ${latest ? JSON.stringify(latest) : 'no previous version installed'}`,
  )
  await updates.clearDownloads()
}

/** Downloads and installs an over-the-air update. The app then restarts by itself. */
export function AppUpdater({
  barBackgroundOpacity = false,
  progressTextColor = colorTokens.black,
  onError,
}: AppUpdaterProps) {
  const [{received, total}, setProgress] = useState({received: 0, total: 0})
  const skipUpdate = useEffectEvent(onError)

  useEffect(() => {
    const fail = () => handleFailure().catch(BugReporter.logError).finally(skipUpdate)
    updates
      .sync({
        key: CODE_PUSH_KEY,
        onStatus: status => {
          if (status === 'upToDate') skipUpdate()
          if (status === 'failed') void fail()
        },
        onProgress: (bytes, all) => setProgress({received: bytes, total: all}),
      })
      .catch(fail)
  }, [])

  if (total <= 0) return null
  return (
    <View style={styles.column}>
      <Text style={[styles.text, {color: progressTextColor}]}>
        <FormattedMessage
          defaultMessage="更新中...{progress}%"
          id="componentV2.appUpdater.updating"
          values={{progress: Math.round((received / total) * 100)}}
        />
      </Text>
      <ProgressBar
        activeColor={colorTokens.white}
        barBackground={colorTokens.grey15}
        barBackgroundOpacity={barBackgroundOpacity}
        containerStyle={styles.bar}
        hideText
        total={total}
        value={received}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  column: {marginTop: 40, alignItems: 'center'},
  text: {...typography.BodyRegular, marginBottom: 16},
  bar: {width: 212},
})
