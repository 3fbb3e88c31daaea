import type {ReactNode} from 'react'
import {StyleSheet, Text, View} from 'react-native'
import {FormattedMessage} from 'react-intl'
import {typography} from '@/Component/tokens'
import type {EduDegree, SupplierProfile} from '@/profile'
import {BulletList} from './BulletList'
import {Section} from './Section'

type QualificationSectionProps = Pick<SupplierProfile, 'workExperiences' | 'eduDegrees' | 'awards'>

const degreeText = ({sy: startYear, ey: endYear, u: university, s: subject, d: degree}: EduDegree) =>
  [startYear && endYear && `${startYear}~${endYear}`, university, subject, degree].filter(Boolean).join(' ')

/** Older profiles may have a string instead of a list, which is ignored. */
const isFilled = (list: unknown) => Array.isArray(list) && list.length > 0

export const hasQualifications = ({workExperiences, eduDegrees, awards}: QualificationSectionProps) =>
  [workExperiences, eduDegrees, awards].some(isFilled)

export function QualificationSection({workExperiences, eduDegrees, awards}: QualificationSectionProps) {
  return (
    <Section title="qualification">
      <View style={styles.lists}>
        <Items
          title={<FormattedMessage id="tutorProfile.workExperience" defaultMessage="工作經驗" />}
          items={workExperiences}
        />
        <Items
          title={<FormattedMessage id="tutorProfile.educationBackground" defaultMessage="教育背景" />}
          items={Array.isArray(eduDegrees) ? eduDegrees.map(degreeText) : undefined}
        />
        <Items title={<FormattedMessage id="tutorProfile.award" defaultMessage="證書或獎項" />} items={awards} />
      </View>
    </Section>
  )
}

const Items = ({title, items}: {title: ReactNode; items?: string[]}) =>
  items && isFilled(items) ? (
    <View style={styles.items}>
      <Text style={typography.BodyRegular}>{title}</Text>
      <BulletList items={items} />
    </View>
  ) : null

const styles = StyleSheet.create({
  lists: {rowGap: 16},
  items: {rowGap: 8},
})
