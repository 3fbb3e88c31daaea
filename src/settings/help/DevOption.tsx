import {ScrollView, StyleSheet} from 'react-native'
import {SettingsRowItem} from '@/Component/lists/SettingsRowItem'
import {colorTokens} from '@/Component/tokens'
import {BugReporter, sessionToken} from '@/core'
import {storage} from '@/platform/storage'

/** Clears all stored data, so that the next start is like that of a new installation. */
const clearStoredData = () => {
  Promise.all([storage.clear(), sessionToken.remove()]).catch(BugReporter.logError)
}

/** Tools for developing and testing the app. Not offered in release builds. */
export const DevOption = () => (
  <ScrollView style={styles.screen}>
    <SettingsRowItem leftText="Reset App Saved Data" onPress={clearStoredData} />
  </ScrollView>
)

const styles = StyleSheet.create({screen: {flex: 1, backgroundColor: colorTokens.white}})
