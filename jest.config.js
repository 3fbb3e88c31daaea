// Here, because the process.env that a test file sees does not reach the clock.
process.env.TZ = 'Asia/Hong_Kong'

const modernPackages = [
  'react-native', '@react-native', 'react-navigation', '@react-navigation', 'expo', '@expo', '@sentry/react-native',
  '@shopify/flash-list', 'react-redux', 'react-intl', '@formatjs', 'intl-messageformat',
]

module.exports = {
  // The first test of a file also compiles what it needs.
  testTimeout: 30000,
  projects: [
    {
      displayName: 'app',
      preset: 'jest-expo/ios',
      testMatch: ['<rootDir>/src/**/*.test.ts?(x)'],
      setupFilesAfterEnv: ['<rootDir>/jest.setup.ts'],
      // Packages that come as modern modules only.
      transformIgnorePatterns: [`/node_modules/(?!(${modernPackages.join('|')}))`],
      moduleNameMapper: {
        // Tests drive the phone through the scripted half of each facility.
        '^@/platform/([^/]+)$': '<rootDir>/src/platform/$1/fake',
        '^@/(.*)$': '<rootDir>/src/$1',
      },
    },
    {
      displayName: 'sandbox',
      testEnvironment: 'node',
      testMatch: ['<rootDir>/sandbox/**/*.test.ts'],
      setupFilesAfterEnv: ['<rootDir>/jest.setup.ts'],
    },
  ],
}
