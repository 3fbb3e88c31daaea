// Here, because the process.env that a test file sees does not reach the clock.
process.env.TZ = 'Asia/Hong_Kong'

/** They come as modern modules only. */
const modernPackages = [
  'react-native',
  '@react-native',
  'react-navigation',
  '@react-navigation',
  'expo',
  '@expo',
  '@sentry/react-native',
  '@shopify/flash-list',
  'react-redux',
  'react-intl',
  '@formatjs',
  'intl-messageformat',
]

const transformIgnorePatterns = [`/node_modules/(?!(${modernPackages.join('|')}))`]

/** The few tests that need the phones' own halves, once for each kind of phone. */
const phone = os => ({
  displayName: os,
  preset: `jest-expo/${os}`,
  testMatch: ['<rootDir>/src/**/*.phone.test.tsx'],
  setupFilesAfterEnv: ['<rootDir>/jest.setup.ts'],
  transformIgnorePatterns,
  moduleNameMapper: {'^@/(.*)$': '<rootDir>/src/$1'},
})

module.exports = {
  // The first test of a file also compiles what it needs.
  testTimeout: 30000,
  projects: [
    {
      displayName: 'app',
      preset: 'jest-expo/ios',
      testMatch: ['<rootDir>/src/**/*.test.ts?(x)'],
      testPathIgnorePatterns: ['/node_modules/', '\\.phone\\.test\\.tsx$'],
      setupFilesAfterEnv: ['<rootDir>/jest.setup.ts'],
      transformIgnorePatterns,
      moduleNameMapper: {
        // Tests drive the phone through the scripted half of each facility.
        '^@/platform/([^/]+)$': '<rootDir>/src/platform/$1/fake',
        '^@/(.*)$': '<rootDir>/src/$1',
      },
    },
    phone('android'),
    phone('ios'),
    {
      displayName: 'sandbox',
      testEnvironment: 'node',
      testMatch: ['<rootDir>/sandbox/**/*.test.ts'],
      setupFilesAfterEnv: ['<rootDir>/jest.setup.ts'],
    },
  ],
}
