import {navigationService, UniversalTracker} from '@/core'
import type {ProfileId} from '../requests'

/** The routes of the sections that are edited on a separate screen. */
const routes = {
  'basic-info': 'ProfileEditBasicInfo',
  'travel-type': 'ProfileEditTravelType',
  licenses: 'ProfileEditLicense',
}
type EditedSection = keyof typeof routes

const tracked = (id: ProfileId | undefined) => ({profile_id: id, business_model: 'Lead'})

export const trackSectionViewed = (id: ProfileId | undefined, section: string) =>
  UniversalTracker.mpEventTrack('Profile Edit Viewed', {...tracked(id), profile_detail_section: section})
export const trackSectionEdited = (id: ProfileId | undefined, section: string) =>
  UniversalTracker.mpEventTrack('Profile Edited', {...tracked(id), profile_detail_edited: section})

export function openSection(id: ProfileId | undefined, section: EditedSection): void {
  trackSectionViewed(id, section)
  navigationService.navigate({routeName: routes[section]})
}
