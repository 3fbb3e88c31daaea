const js = require('@eslint/js')
const {createNodeResolver, importX} = require('eslint-plugin-import-x')
const reactHooks = require('eslint-plugin-react-hooks')
const {readdirSync} = require('node:fs')
const tseslint = require('typescript-eslint')

/** The layers from top to bottom: each may only import from those after it. Features are between app and intl. */
const layers = ['app', 'intl', 'core', 'Component', 'platform']
const features = readdirSync(`${__dirname}/src`, {withFileTypes: true})
  .filter(entry => entry.isDirectory() && !layers.includes(entry.name))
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
  message: 'Missing or different in browsers. Import the facility from @/platform/…',
}
const modal = {
  name: 'react-native',
  importNames: ['Modal'],
  message: 'Build dialogs and sheets on @/Component/layers/ModalLayer.',
}
const bareList = {
  name: '@shopify/flash-list',
  importNames: ['FlashList'],
  message: 'Import the list from @/Component/lists/FlashList.',
}

/** Subfolders with their own index, which may be imported directly, since only few screens need their code. */
const publicSubfolders = [
  'chat/tools',
  'checkout/cards',
  'core/uploads',
  'intl/phone',
  'jobs/components',
  'pro-page/sections',
  'profile/avatar',
  'wallet/cards',
]

const staleEvent = {
  selector: 'CallExpression[callee.name="memo"] CallExpression[callee.name="useEffectEvent"]',
  message:
    'In a memo component, this React version never updates the function. Use useStableCallback from @/Component/hooks.',
}

/** Forbids imports from inside these folders: only their index.ts, state.ts and public subfolders may be imported. */
const noneInside = folders => ({
  regex: `^(@/|(\\.\\./)+)(?!(${publicSubfolders.join('|')})$)(${folders.join('|')})/(?!state$).+`,
  message: 'Import from the index of that folder.',
})
const deepFacility = {
  regex: '^@/platform/[^/]+/(?!types$).+',
  message: 'Import the facility itself: @/platform/<facility>.',
}
/** Forbids imports from these upper layers, even of types: each layer must make sense without those above it. */
const noneFrom = folders => ({
  regex: `^(@/|(\\.\\./)+)(${folders.join('|')})(/|$)`,
  message: 'Imports only go down: app → features → intl → core → Component → platform.',
})

const imports = (patterns, paths = [phoneOnly, modal, bareList]) => ({
  'no-restricted-imports': ['error', {paths, patterns: [sdks, deepFacility, ...patterns]}],
})

const aboveComponent = ['app', ...features, 'intl', 'core']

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
].map(name => ({name, message: 'Missing or different on phones. Import the facility from @/platform/…'}))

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
      // Some libraries expect an app to declare its types in their namespace.
      '@typescript-eslint/no-namespace': ['error', {allowDeclarations: true}],
      '@typescript-eslint/no-unused-vars': [
        'error',
        {argsIgnorePattern: '^_', varsIgnorePattern: '^_', ignoreRestSiblings: true},
      ],
    },
  },
  // Playwright's fixtures call a function named `use`, which is not a hook.
  {files: ['e2e/*.ts'], rules: {'react-hooks/rules-of-hooks': 'off'}},

  {
    files: ['src/**/*.ts', 'src/**/*.tsx'],
    ignores: ['src/platform/**', ...tests],
    rules: {'no-restricted-globals': ['error', ...browserOnly]},
  },
  {
    files: ['src/**/*.ts', 'src/**/*.tsx'],
    ignores: tests,
    languageOptions: {parserOptions: {project: `${__dirname}/tsconfig.json`}},
    rules: {'@typescript-eslint/no-floating-promises': 'error'},
  },
  {files: ['src/**/*.tsx'], rules: {'no-restricted-syntax': ['error', staleEvent]}},
  {files: ['src/app/**'], ignores: tests, rules: imports([noneInside([...features, 'intl'])])},
  ...features.map(feature => ({
    files: [`src/${feature}/**`],
    ignores: tests,
    rules: imports([noneInside([...features, 'core', 'intl'].filter(other => other !== feature)), noneFrom(['app'])]),
  })),
  {files: ['src/intl/**'], ignores: tests, rules: imports([noneInside(['core']), noneFrom(['app', ...features])])},
  {files: ['src/core/**'], ignores: tests, rules: imports([noneFrom(['app', ...features, 'intl'])])},
  {files: ['src/Component/**'], ignores: tests, rules: imports([noneFrom(aboveComponent)])},
  {files: ['src/Component/layers/ModalLayer.tsx'], rules: imports([noneFrom(aboveComponent)], [phoneOnly, bareList])},
  {files: ['src/Component/lists/FlashList.tsx'], rules: imports([noneFrom(aboveComponent)], [phoneOnly, modal])},
  {
    files: ['src/platform/**'],
    ignores: tests,
    rules: {'no-restricted-imports': ['error', {patterns: [noneFrom([...aboveComponent, 'Component'])]}]},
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
