export const seedCore = () => ({
  /** "CN" keeps the app from services that are out of reach there. */
  country: 'HK',
  /** Texts, as the content service keeps them. A version above the app's own forces an update. */
  appMeta: {
    android_version: '3.0.0',
    ios_version: '3.0.0',
    cs_phone_country_code: '+852',
    cs_phone_number: '30016888',
    cs_email: 'support@vako.example',
  },
  /** Questions to the pro that wait for a yes or no above the lead list. */
  proposals: [
    {
      id: 7001,
      subject: '新增服務地區',
      contentAbbr: '最近多了九龍東的客戶找你的服務，要把觀塘加入你的服務地區嗎？',
    },
  ],
  unread: {unreadChatMessages: 0, unreadInsiteMessages: 0},
  /** What the app reported about itself, newest last. */
  appEvents: [] as {code: string; data: unknown}[],
})
