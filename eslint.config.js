import angular from 'angular-eslint';
import { defineConfig } from 'eslint/config';
import tseslint from 'typescript-eslint';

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

/** Used by all areas, they know none of them. */
const sharedFolders = ['components', 'site-services'];

const refuse = (patterns) => ({ 'no-restricted-imports': ['error', { patterns }] });
const commonStandsAlone = {
  group: ['@mobile/*', '**/mobile/**'],
  message: 'common/ knows nothing of the app on top of it.',
};
const momentHasOneHome = {
  group: ['moment', 'moment-timezone', 'moment/*', 'moment-timezone/*'],
  message: 'Dates and durations come from common/vocabulary/time.',
};

export default defineConfig([
  { ignores: ['dist/', '.angular/', 'src/assets/', 'test-results/', 'playwright-report/'] },
  {
    files: ['**/*.ts'],
    extends: [tseslint.configs.recommended, tseslint.configs.stylistic],
    rules: {
      '@typescript-eslint/no-unused-vars': ['error', { argsIgnorePattern: '^_', ignoreRestSiblings: true }],
      '@typescript-eslint/consistent-type-imports': ['error', { fixStyle: 'inline-type-imports' }],
      '@typescript-eslint/no-empty-function': 'off',
    },
  },
  // Node.js runs these as they are, and would load the module of `import { type … }`.
  {
    files: ['simulator/**/*.ts', 'tools/**/*.ts'],
    rules: { '@typescript-eslint/no-import-type-side-effects': 'error' },
  },
  {
    files: ['src/**/*.ts'],
    extends: [angular.configs.tsRecommended],
    processor: angular.processInlineTemplates,
    rules: {
      '@angular-eslint/component-selector': ['error', { type: 'element', prefix: ['app', 'lib'], style: 'kebab-case' }],
      ...refuse([momentHasOneHome]),
    },
  },
  { files: ['src/common/**/*.ts'], rules: refuse([commonStandsAlone, momentHasOneHome]) },
  { files: ['src/common/vocabulary/time*.ts'], rules: refuse([commonStandsAlone]) },
  ...[...areas, ...sharedFolders].map((folder) => ({
    files: [`src/mobile/${folder}/**/*.ts`],
    rules: refuse([
      momentHasOneHome,
      {
        group: areas.filter((area) => area !== folder).map((area) => `@mobile/${area}/*`),
        message: 'What two areas need lives in mobile/components, mobile/site-services or common/.',
      },
    ]),
  })),
  { files: ['src/**/*.html'], extends: [angular.configs.templateRecommended, angular.configs.templateAccessibility] },
]);
