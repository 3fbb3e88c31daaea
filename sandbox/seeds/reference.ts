export const seedReference = () => ({
  /** A device that holds an older version loads the category tree again. */
  categoriesVersion: 3,
  /** Names that replace those of the built-in tree, by the code of a category, occupation or sub-vertical. */
  categoryLabels: {} as Record<string, string>,
  countries: [
    {
      country: 'HK',
      countryCode: '+852',
      currency: 'HKD',
      currencyDisplay: 'HK$',
      label: {ZH_CN: '香港', US_EN: 'Hong Kong'},
    },
    {
      country: 'TW',
      countryCode: '+886',
      currency: 'TWD',
      currencyDisplay: 'NT$',
      label: {ZH_CN: '臺灣', US_EN: 'Taiwan'},
    },
    {
      country: 'SG',
      countryCode: '+65',
      currency: 'SGD',
      currencyDisplay: 'S$',
      label: {ZH_CN: '新加坡', US_EN: 'Singapore'},
    },
  ],
})
