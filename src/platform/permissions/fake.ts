import type {PermissionAnswer, PermissionName, Permissions} from './types'

export const fakePermissions = {
  /** The current answers. A permission that is missing was not requested yet. */
  answers: {} as Partial<Record<PermissionName, PermissionAnswer>>,
  /** What the pro answers when asked. */
  whenAsked: {} as Partial<Record<PermissionName, PermissionAnswer>>,
  requested: [] as PermissionName[],
}

export const permissions: Permissions = {
  check: async name => fakePermissions.answers[name] ?? 'denied',
  request: async name => {
    fakePermissions.requested.push(name)
    const now = fakePermissions.answers[name]
    // The phone does not ask again for a permission that was granted or blocked.
    if (now && now !== 'denied') return now
    return (fakePermissions.answers[name] = fakePermissions.whenAsked[name] ?? now ?? 'granted')
  },
}

export type * from './types'
