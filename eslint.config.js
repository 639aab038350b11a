/*
 * Lint rules that, besides the usual style checks, keep the folders of the app, of common/ and of
 * the simulator from importing each other in the wrong direction. Small helpers turn folder names
 * into import patterns, and the exported list applies them by file path. Two rules carry the
 * patterns: refuse sets the core rule, which also stops type imports, and refuseToLoad sets the
 * TypeScript one, which lets types through. As the rule names differ, one file can be under both
 * at once. Two entries for the same rule don't add up, so the order of the list matters.
 */
import angular from 'angular-eslint';
import { defineConfig } from 'eslint/config';
import tseslint from 'typescript-eslint';

/**
 * Folders of src/mobile that the other areas and the shared folders must not import from. A new
 * area has to be added here, or the rules below neither restrict nor protect it.
 */
const areas = [
  'account',
  'sites',
  'onboarding',
  'devices',
  'networks',
  'ports',
  'clients',
  'monitoring',
  'guest-portal',
];

/** All areas use these folders. They must not import from any area. */
const sharedFolders = ['components', 'site-services'];

/**
 * For account and sites this gives (account|sites). The names go into regular expressions
 * unescaped, so they must not contain special characters.
 */
const anyOf = (folders) => `(${folders.join('|')})`;
const toolkitInParts = {
  regex: '^@ionic/angular$',
  message: 'One import from the root drags all of the toolkit into the first chunk: @ionic/angular/ion-toggle.',
};
/** Adds the import patterns to the rules below. Types can always be imported, since they load nothing. */
const refuseToLoad = (...patterns) => ({
  '@typescript-eslint/no-restricted-imports': [
    'error',
    { patterns: [toolkitInParts, ...patterns].map((pattern) => ({ ...pattern, allowTypeImports: true })) },
  ],
});
const pastIos17 = 'Phones with iOS 17.0 lack it.';

/**
 * Pass the full set of patterns for the files in question, since a later entry that matches them
 * replaces this list instead of extending it.
 */
const refuse = (patterns) => ({ 'no-restricted-imports': ['error', { patterns }] });
const commonStandsAlone = {
  group: ['@mobile/*', '**/mobile/**'],
  message: 'common/ knows nothing of the app on top of it.',
};
const momentHasOneHome = {
  group: ['moment', 'moment-timezone', 'moment/*', 'moment-timezone/*'],
  message: 'Dates and durations come from common/vocabulary/time.',
};
/** A folder of the simulator can import only these files, the shared ones and its own. */
const simulatorKnowsOnly = (known) => [
  {
    regex: `^\\.\\./(\\.\\./)*(?!\\.\\./|src/|(body|chance|clock|http)\\.ts$|${known})`,
    message: 'Imports go one way: state, site.ts, rules, calls (simulator/README.md).',
  },
];

export default defineConfig([
  { ignores: ['dist/', 'android/', 'ios/', '.angular/', 'src/assets/', 'test-results/', 'playwright-report/'] },
  {
    files: ['**/*.ts'],
    extends: [tseslint.configs.recommended, tseslint.configs.stylistic],
    rules: {
      '@typescript-eslint/no-unused-vars': ['error', { argsIgnorePattern: '^_', ignoreRestSiblings: true }],
      '@typescript-eslint/consistent-type-imports': ['error', { fixStyle: 'inline-type-imports' }],
      '@typescript-eslint/no-empty-function': 'off',
    },
  },
  // Node.js runs these files without a compiler, and would load a module even for `import { type … }`.
  {
    files: ['simulator/**/*.ts', 'tools/**/*.ts'],
    rules: { '@typescript-eslint/no-import-type-side-effects': 'error' },
  },
  {
    files: ['simulator/*/state/**/*.ts', 'simulator/sites/site.ts'],
    rules: refuse(simulatorKnowsOnly('[\\w-]+/state/')),
  },
  {
    files: ['simulator/*/rules/**/*.ts'],
    rules: refuse(simulatorKnowsOnly('([\\w-]+/)?(state|rules)/|(sites/)?site\\.ts$')),
  },
  {
    files: ['src/**/*.ts'],
    extends: [angular.configs.tsRecommended],
    processor: angular.processInlineTemplates,
    languageOptions: { parserOptions: { project: 'tsconfig.spec.json' } },
    rules: {
      '@typescript-eslint/no-floating-promises': 'error',
      '@angular-eslint/component-selector': ['error', { type: 'element', prefix: ['app', 'lib'], style: 'kebab-case' }],
      ...refuse([momentHasOneHome]),
      ...refuseToLoad(),
      'no-restricted-globals': [
        'error',
        ...['requestIdleCallback', 'scheduler', 'ViewTransition'].map((name) => ({ name, message: pastIos17 })),
      ],
      'no-restricted-properties': [
        'error',
        { object: 'URL', property: 'parse', message: pastIos17 },
        { object: 'AbortSignal', property: 'any', message: pastIos17 },
        ...['checkVisibility', 'requestIdleCallback', 'startViewTransition'].map((property) => ({
          property,
          message: pastIos17,
        })),
      ],
    },
  },
  { files: ['src/common/**/*.ts'], rules: refuse([commonStandsAlone, momentHasOneHome]) },
  { files: ['src/common/vocabulary/{date-library,time*}.ts'], rules: refuse([commonStandsAlone]) },
  ...[...areas, ...sharedFolders].map((folder) => ({
    files: [`src/mobile/${folder}/**/*.ts`],
    rules: refuse([
      momentHasOneHome,
      {
        regex: `^(@mobile|\\.\\.(/\\.\\.)*)/${anyOf(areas.filter((area) => area !== folder))}/`,
        message: 'What two areas need lives in mobile/components, mobile/site-services or common/.',
      },
    ]),
  })),
  {
    files: ['src/common/vocabulary/**/*.ts'],
    ignores: ['**/*.test.ts'],
    rules: refuseToLoad({
      regex: '^(@common|\\.\\.)/(?!vocabulary/)',
      message: 'vocabulary/ knows nothing of the rest of common/.',
    }),
  },
  {
    files: ['src/common/session/**/*.ts'],
    ignores: ['**/*.test.ts', '**/*-for-tests.ts'],
    rules: refuseToLoad({ regex: '^(@common|\\.\\.)/(?!vocabulary/)', message: 'session/ knows no area.' }),
  },
  {
    files: ['src/mobile/shell/**/*.ts'],
    rules: refuseToLoad({
      regex: `^@mobile/${anyOf(areas)}/(?!.*-routes$)`,
      message: 'Pages are loaded when they are opened.',
    }),
  },
  { files: ['src/**/*.html'], extends: [angular.configs.templateRecommended, angular.configs.templateAccessibility] },
]);
