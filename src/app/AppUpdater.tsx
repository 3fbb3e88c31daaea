import {useEffect, useEffectEvent, useState} from 'react'
import {FormattedMessage} from 'react-intl'
import {StyleSheet, Text, View} from 'react-native'
import {ProgressBar} from '@/Component/bars/ProgressBar'
import {colorTokens, typography} from '@/Component/tokens'
import {CODEPUSH_ANDROID_KEY, CODEPUSH_IOS_KEY} from '@/buildSettings'
import {device} from '@/platform/device'
import {updates} from '@/platform/updates'
import {BugReporter} from '@/core/tracking/BugReporter'

/** Names the channel that the app's script updates come from. */
export const CODE_PUSH_KEY = device.os === 'android' ? CODEPUSH_ANDROID_KEY : CODEPUSH_IOS_KEY

interface AppUpdaterProps {
  barBackgroundOpacity?: boolean
  progressTextColor?: string
  /** There was nothing to install, or it failed: the caller goes on with the app as it is. */
  onError: () => void
}

async function reportFailure() {
  const latest = await updates.latest()
  BugReporter.logCodePushUpdateFail(
    `CodePush update fail, ${latest ? JSON.stringify(latest) : 'no previous version installed'}`,
  )
  await updates.clearDownloads()
}

/** Fetches and installs a script update; the app then starts again by itself. */
export function AppUpdater({
  barBackgroundOpacity = false,
  progressTextColor = colorTokens.black,
  onError,
}: AppUpdaterProps) {
  const [{received, total}, setProgress] = useState({received: 0, total: 0})
  const goOn = useEffectEvent(onError)

  useEffect(() => {
    const fail = () => reportFailure().catch(BugReporter.logError).finally(goOn)
    updates
      .sync({
        key: CODE_PUSH_KEY,
        onStatus: status => {
          if (status === 'upToDate') goOn()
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
