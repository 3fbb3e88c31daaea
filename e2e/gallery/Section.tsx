import type {ReactNode} from 'react'
import {StyleSheet, Text, View} from 'react-native'
import {typography} from '@/Component/tokens'
import {useDisplayLocale} from '@/Component/useDisplayLocale'

export interface PartProps {
  /** Returns the text in the gallery's current language. */
  say: (zh: string, en: string) => string
}

export function useSay(): PartProps['say'] {
  const isChinese = useDisplayLocale().includes('zh')
  return (zh, en) => (isChinese ? zh : en)
}

export function Section({name, children}: {name: string; children: ReactNode}) {
  return (
    <View style={styles.section} role="region" aria-label={name}>
      <Text role="heading" style={typography.Large}>
        {name}
      </Text>
      {children}
    </View>
  )
}

const styles = StyleSheet.create({section: {padding: 16, rowGap: 16}})
