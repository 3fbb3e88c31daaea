// Set here, because test files only see a copy of process.env, which does not change the time zone.
process.env.TZ = 'Asia/Hong_Kong'

/** Jest finds these packages as ES modules or uncompiled sources, so it has to compile them. */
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

/** For the few `*.phone.test.tsx` files. They load the real platform code instead of the fakes, once for each OS. */
const phoneProject = os => ({
  displayName: os,
  preset: `jest-expo/${os}`,
  testMatch: ['<rootDir>/src/**/*.phone.test.tsx'],
  transformIgnorePatterns,
  moduleNameMapper: {'^@/(.*)$': '<rootDir>/src/$1'},
})

module.exports = {
  // Long enough to compile the modules that a test is the first to load.
  testTimeout: 30000,
  projects: [
    {
      displayName: 'app',
      preset: 'jest-expo/ios',
      testMatch: ['<rootDir>/src/**/*.test.ts?(x)'],
      testPathIgnorePatterns: ['/node_modules/', '\\.phone\\.test\\.tsx$'],
      transformIgnorePatterns,
      moduleNameMapper: {
        // Tests control the phone through the fake of each platform module.
        '^@/platform/([^/]+)$': '<rootDir>/src/platform/$1/fake',
        '^@/(.*)$': '<rootDir>/src/$1',
      },
    },
    phoneProject('android'),
    phoneProject('ios'),
    {
      displayName: 'sandbox',
      testEnvironment: 'node',
      testMatch: ['<rootDir>/sandbox/**/*.test.ts'],
    },
  ],
}
