import {useState} from 'react'
import {FormattedMessage} from 'react-intl'
import {LinkRows} from '@/pro-page/sections'
import {RenderSection} from '../form/supplementary/RenderSection'
import {EditButton} from '../components/EditButton'
import {trackSectionViewed} from './sections'
import {SocialMediaSheet} from './SocialMediaSheet'
import {useOpenProfile} from './useOpenProfile'

const header = <FormattedMessage id="editProfile.socialMedia.header" defaultMessage="社交媒體" />

export function SocialMedia() {
  const {id, ...links} = useOpenProfile('id', 'website', 'fbUrl', 'instagramUrl', 'linkedinUrl')
  const {website, fbUrl, instagramUrl, linkedinUrl} = links
  const [isOpen, setIsOpen] = useState(false)
  const open = () => {
    trackSectionViewed(id, 'social')
    setIsOpen(true)
  }
  return (
    <RenderSection
      header={header}
      action={<EditButton name={header} onPress={open} />}
      description={
        <FormattedMessage
          id="editProfile.socialMedia.description"
          defaultMessage="提供你的社交媒體讓客戶多方面了解你。"
        />
      }
    >
      <LinkRows
        links={[
          ['website', website],
          ['facebook', fbUrl],
          ['instagram', instagramUrl],
          ['linkedin', linkedinUrl],
        ]}
      />
      <SocialMediaSheet visible={isOpen} profileId={id} links={links} onClose={() => setIsOpen(false)} />
    </RenderSection>
  )
}
