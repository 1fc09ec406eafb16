const expo = require('eslint-config-expo/flat');
const hooks = require('eslint-plugin-react-hooks');
const { defineConfig, globalIgnores } = require('eslint/config');

// Imports go one way: app → features → ui → theme, i18n and services.
const upwards = (...folders) => ({
  group: folders.map(folder => `@/${folder}/**`),
  message: 'Imports go one way: app → features → ui → theme, i18n, services.',
  allowTypeImports: true,
});

const otherFeaturesScreens = {
  group: ['@/features/*/[A-Z]*', '!@/features/session/*'],
  caseSensitive: true,
  message: 'Of another feature only state files are imported, and what features/session offers.',
};

const toolkitText = {
  name: 'react-native',
  importNames: ['Text'],
  message: 'AppText knows the fonts, sizes and the writing direction.',
};

const imports = restrictions => ({ '@typescript-eslint/no-restricted-imports': ['error', restrictions] });

const noRawColours = {
  'no-restricted-syntax': [
    'error',
    {
      selector: 'Literal[value=/^(#[0-9a-f]{3,8}|rgba?\\(.*)$/i]',
      message: 'Colours come from theme/colors.',
    },
  ],
};

// These are for the React Compiler, which this app does without.
const compilerRules = Object.keys(hooks.rules).filter(
  rule => rule !== 'rules-of-hooks' && rule !== 'exhaustive-deps',
);

const off = rules => Object.fromEntries(rules.map(rule => [rule, 'off']));

module.exports = defineConfig([
  globalIgnores(['dist/*', 'build/*', 'android/*', 'ios/*', '.expo/*', '**/*.json']),
  expo,
  {
    rules: {
      ...off([
        ...compilerRules.map(rule => `react-hooks/${rule}`),
        // The types tell it sooner.
        'import/no-unresolved',
        'import/no-named-as-default-member',
        // What is loaded when it is first needed is required.
        '@typescript-eslint/no-require-imports',
      ]),
    },
  },
  {
    files: ['**/*.ts', '**/*.tsx'],
    rules: {
      '@typescript-eslint/no-unused-vars': [
        'error',
        { args: 'none', caughtErrors: 'none', ignoreRestSiblings: true },
      ],
    },
  },
  {
    files: ['scripts/**', 'plugins/**', '*.config.*'],
    languageOptions: { globals: { Buffer: false, process: false } },
    rules: { 'expo/no-env-var-destructuring': 'off' },
  },
  {
    files: ['src/theme/**', 'src/i18n/**', 'src/services/**'],
    rules: imports({ patterns: [upwards('ui', 'features', 'app')] }),
  },
  { files: ['src/ui/**'], rules: imports({ patterns: [upwards('features', 'app')] }) },
  {
    files: ['src/features/**'],
    rules: {
      ...imports({ paths: [toolkitText], patterns: [upwards('app'), otherFeaturesScreens] }),
      ...noRawColours,
    },
  },
  { files: ['src/app/**'], rules: { ...imports({ paths: [toolkitText] }), ...noRawColours } },
]);
