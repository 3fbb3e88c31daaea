import {IconButton} from '@/Component/buttons/IconButton'
import {useCommonLabel} from '@/Component/displayable'
import {ShareSVGIcon} from '@/Component/icons'
import {BugReporter} from '@/core'
import {share} from '@/platform/share'

interface ShareButtonProps {
  message: string
  url: string
}

export function ShareButton({message, url}: ShareButtonProps) {
  const commonLabel = useCommonLabel()
  const openSocialShare = () => share({message, url}).catch(error => BugReporter.logMessage(error))
  return (
    <IconButton
      size="small"
      color="white"
      noShadow
      icon={<ShareSVGIcon />}
      iconColor="black"
      testID="share_btn"
      aria-label={commonLabel('share')}
      onPress={() => void openSocialShare()}
    />
  )
}
