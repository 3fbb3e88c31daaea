export const seedCore = () => ({
  /** Country of the device's IP address. In "CN" the app avoids services that are blocked there. */
  country: 'HK',
  /** All values are strings, as in the content service. Older release builds have to be updated. */
  appMeta: {
    android_version: '3.0.0',
    ios_version: '3.0.0',
    cs_phone_country_code: '+852',
    cs_phone_number: '00000000',
    cs_email: 'support@example.com',
  },
  /** Yes/no questions to the pro, shown above the lead list. */
  proposals: [
    {
      id: 7001,
      subject: {
        zh: '附近客戶也在找這項服務，要加入你的檔案嗎？',
        en: 'Customers near you also look for this. Add it to your profile?',
      },
      contentAbbr: {zh: '傢俬拆裝', en: 'Furniture assembly'},
    },
    {
      id: 7002,
      subject: {zh: '再多一項服務，收到更多客戶需求：', en: 'One more service brings you more requests:'},
      contentAbbr: {zh: '迷你倉服務', en: 'Storage'},
    },
  ],
  /** Set by tests to override the real unread counts. */
  unread: {} as {unreadChatMessages?: number; unreadInsiteMessages?: number},
  /** Usage events that the app reported, newest last. */
  appEvents: [] as {code: string; data: unknown}[],
})
