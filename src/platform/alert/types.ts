export interface AlertButton {
  text: string
  onPress?: () => void
  style?: 'default' | 'cancel' | 'destructive'
}
/** Shows the phone's native alert. Without `buttons` it gets a single one that closes it. */
export type ShowAlert = (
  title: string,
  message?: string,
  buttons?: AlertButton[],
  options?: {cancelable?: boolean},
) => void
