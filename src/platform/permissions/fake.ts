import type {PermissionAnswer, PermissionName, Permissions} from './types'

export const fakePermissions = {
  /** How things stand; what is left out was not asked for yet. */
  answers: {} as Partial<Record<PermissionName, PermissionAnswer>>,
  /** What the person says when asked. */
  whenAsked: {} as Partial<Record<PermissionName, PermissionAnswer>>,
  requested: [] as PermissionName[],
}

export const permissions: Permissions = {
  check: async name => fakePermissions.answers[name] ?? 'denied',
  request: async name => {
    fakePermissions.requested.push(name)
    const now = fakePermissions.answers[name]
    // Who blocked a permission, or gave it, is not asked again.
    if (now && now !== 'denied') return now
    return (fakePermissions.answers[name] = fakePermissions.whenAsked[name] ?? now ?? 'granted')
  },
}

export type * from './types'
