import type {ReactNode} from 'react'
import {View} from 'react-native'
import {FormattedMessage} from 'react-intl'
import {dedivevEvuDetailMessages} from '../texts'
import {SectionHeader} from './SectionHeader'
import {sectionStyles} from './styles'

interface SectionProps {
  title: keyof typeof dedivevEvuDetailMessages
  children?: ReactNode
}

/** The frame of most sections: padding, and a heading above the content. */
export const Section = ({title, children}: SectionProps) => (
  <View style={sectionStyles.sectionContainer}>
    <SectionHeader title={<FormattedMessage {...dedivevEvuDetailMessages[title]} />} />
    {children}
  </View>
)
