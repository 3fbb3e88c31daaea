import {BulletList} from './BulletList'
import {Section} from './Section'

export const ServiceDetailSection = ({serviceDetail}: {serviceDetail: string[]}) => (
  <Section title="serviceDetail">
    <BulletList items={serviceDetail} />
  </Section>
)
