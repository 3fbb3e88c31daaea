export const seedSettings = () => ({
  /** Each links one identity from elsewhere to the account that asked for it, by that account's id. */
  bindTokens: {} as Record<string, string>,
})
