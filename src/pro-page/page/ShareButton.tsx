import {IconButton} from '@/Component/buttons/IconButton'
import {useSpoken} from '@/Component/displayable'
import {ShareSVGIcon} from '@/Component/icons'
import {BugReporter} from '@/core'
import {share} from '@/platform/share'

interface ShareButtonProps {
  message: string
  url: string
}

export function ShareButton({message, url}: ShareButtonProps) {
  const spoken = useSpoken()
  const openSocialShare = () => share({message, url}).catch(error => BugReporter.logMessage(error))
  return (
    <IconButton
      size="small"
      color="white"
      noShadow
      icon={<ShareSVGIcon />}
      iconColor="black"
      testID="share_btn"
      aria-label={spoken('share')}
      onPress={() => void openSocialShare()}
    />
  )
}
