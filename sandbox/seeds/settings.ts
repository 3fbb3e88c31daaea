export const seedSettings = () => ({
  /** One-time tokens for linking a social account, with the id of the user who asked for it. */
  bindTokens: {} as Record<string, string>,
})
