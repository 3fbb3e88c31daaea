import {ScrollView, StyleSheet} from 'react-native'
import {SettingsRowItem} from '@/Component/lists/SettingsRowItem'
import {colorTokens} from '@/Component/tokens'
import {BugReporter, sessionToken} from '@/core'
import {storage} from '@/platform/storage'

/** The next start is that of a new installation. */
const forgetEverything = () => {
  Promise.all([storage.clear(), sessionToken.remove()]).catch(BugReporter.logError)
}

/** For those who build and test the app. */
export const DevOption = () => (
  <ScrollView style={styles.screen}>
    <SettingsRowItem leftText="Reset App Saved Data" onPress={forgetEverything} />
  </ScrollView>
)

const styles = StyleSheet.create({screen: {flex: 1, backgroundColor: colorTokens.white}})
