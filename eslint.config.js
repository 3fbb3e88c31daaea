const js = require('@eslint/js')
const {createNodeResolver, importX} = require('eslint-plugin-import-x')
const reactHooks = require('eslint-plugin-react-hooks')
const {readdirSync} = require('node:fs')
const tseslint = require('typescript-eslint')

/** Each folder may use what stands after it, never what stands before; features stand between app and intl. */
const notFeatures = ['app', 'intl', 'core', 'Component', 'platform']
const features = readdirSync(`${__dirname}/src`, {withFileTypes: true})
  .filter(entry => entry.isDirectory() && !notFeatures.includes(entry.name))
  .map(entry => entry.name)

const code = ['**/*.ts', '**/*.tsx']
const tests = ['**/*.test.ts', '**/*.test.tsx', '**/fake.ts', '**/fake.tsx']

const sdks = {
  regex:
    '^(expo(-.+)?|@expo/.+|@react-native-.+|@sentry/.+|@xmartlabs/.+|mixpanel-.+|react-native-(?!safe-area-context).+)$',
  message: 'Phone SDKs are used inside src/platform only. Import the facility from @/platform/…',
}
const phoneOnly = {
  name: 'react-native',
  importNames: [
    'Alert',
    'AppState',
    'BackHandler',
    'Linking',
    'NativeModules',
    'PermissionsAndroid',
    'Platform',
    'Share',
    'StatusBar',
  ],
  message: 'Does not hold in a browser. Import the facility from @/platform/…',
}
const modal = {
  name: 'react-native',
  importNames: ['Modal'],
  message: 'Dialogs and sheets stand on @/Component/layers/ModalLayer.',
}
const bareList = {
  name: '@shopify/flash-list',
  importNames: ['FlashList'],
  message: 'Import the list from @/Component/lists/FlashList.',
}

/** Entries of their own, for what few screens load. */
const ownEntries =
  '(?!chat/tools$|checkout/cards$|intl/phone$|core/uploads$|jobs/components$|profile/avatar$|profile/form$|pro-page/sections$|wallet/cards$)'

const staleEvent = {
  selector: 'CallExpression[callee.name="memo"] CallExpression[callee.name="useEffectEvent"]',
  message: 'This React keeps the first function for ever in a component in memo. Take useSteady of @/Component/hooks.',
}

/** What lies inside another folder is its own business; its index.ts is for everybody. */
const insides = folders => ({
  regex: `^(@/|(\\.\\./)+)${ownEntries}(${folders.join('|')})/(?!state$).+`,
  message: 'Import from the index of that folder.',
})
const deepFacility = {
  regex: '^@/platform/[^/]+/(?!types$).+',
  message: 'Import the facility itself: @/platform/<facility>.',
}
/** Types included: who knows a type of the upper floor can't be read without it. */
const upwards = folders => ({
  regex: `^(@/|(\\.\\./)+)(${folders.join('|')})(/|$)`,
  message: 'The house shows its way down: app → features → intl → core → Component → platform.',
})

const imports = (patterns, paths = [phoneOnly, modal, bareList]) => ({
  'no-restricted-imports': ['error', {paths, patterns: [sdks, deepFacility, ...patterns]}],
})

const notControls = ['app', ...features, 'intl', 'core']

const browserOnly = [
  'window',
  'document',
  'navigator',
  'location',
  'history',
  'localStorage',
  'sessionStorage',
  'alert',
  'confirm',
  'prompt',
  'fetch',
  'XMLHttpRequest',
  'WebSocket',
].map(name => ({name, message: 'Does not hold on a phone. Import the facility from @/platform/…'}))

module.exports = tseslint.config(
  {ignores: ['node_modules', 'dist', 'android', 'ios', '.expo', 'test-results', 'playwright-report']},
  {
    files: code,
    extends: [js.configs.recommended, tseslint.configs.recommended],
    plugins: {'import-x': importX, 'react-hooks': reactHooks},
    linterOptions: {reportUnusedDisableDirectives: 'error'},
    settings: {
      'import-x/extensions': ['.ts', '.tsx'],
      'import-x/parsers': {'@typescript-eslint/parser': ['.ts', '.tsx']},
      'import-x/resolver-next': [
        createNodeResolver({
          extensions: ['.ts', '.tsx', '.js', '.json'],
          tsconfig: {configFile: `${__dirname}/tsconfig.json`, references: 'auto'},
        }),
      ],
    },
    rules: {
      'import-x/no-cycle': ['error', {ignoreExternal: true}],
      'react-hooks/rules-of-hooks': 'error',
      'react-hooks/exhaustive-deps': 'error',
      '@typescript-eslint/consistent-type-imports': ['error', {disallowTypeAnnotations: false}],
      // Libraries let an app state its own types in their namespaces.
      '@typescript-eslint/no-namespace': ['error', {allowDeclarations: true}],
      '@typescript-eslint/no-unused-vars': [
        'error',
        {argsIgnorePattern: '^_', varsIgnorePattern: '^_', ignoreRestSiblings: true},
      ],
    },
  },
  // Playwright's fixtures hand on by a function named `use`.
  {files: ['e2e/*.ts'], rules: {'react-hooks/rules-of-hooks': 'off'}},

  {
    files: ['src/**/*.ts', 'src/**/*.tsx'],
    ignores: ['src/platform/**', ...tests],
    rules: {'no-restricted-globals': ['error', ...browserOnly]},
  },
  {files: ['src/**/*.tsx'], rules: {'no-restricted-syntax': ['error', staleEvent]}},
  {files: ['src/app/**'], ignores: tests, rules: imports([insides([...features, 'intl'])])},
  ...features.map(feature => ({
    files: [`src/${feature}/**`],
    ignores: tests,
    rules: imports([insides([...features, 'core', 'intl'].filter(other => other !== feature)), upwards(['app'])]),
  })),
  {files: ['src/intl/**'], ignores: tests, rules: imports([insides(['core']), upwards(['app', ...features])])},
  {files: ['src/core/**'], ignores: tests, rules: imports([upwards(['app', ...features, 'intl'])])},
  {files: ['src/Component/**'], ignores: tests, rules: imports([upwards(notControls)])},
  {files: ['src/Component/layers/ModalLayer.tsx'], rules: imports([upwards(notControls)], [phoneOnly, bareList])},
  {files: ['src/Component/lists/FlashList.tsx'], rules: imports([upwards(notControls)], [phoneOnly, modal])},
  {
    files: ['src/platform/**'],
    ignores: tests,
    rules: {'no-restricted-imports': ['error', {patterns: [upwards([...notControls, 'Component'])]}]},
  },

  {
    files: features.map(feature => `src/${feature}/**/*.tsx`),
    ignores: [...tests, '**/pictures.tsx'],
    rules: {
      'no-restricted-syntax': [
        'error',
        staleEvent,
        {
          selector: 'Literal[value=/^(#([0-9a-f]{3,4}|[0-9a-f]{6}|[0-9a-f]{8})|rgba?\\(.*\\))$/i]',
          message: 'Colours come from @/Component/tokens.',
        },
      ],
    },
  },
)
