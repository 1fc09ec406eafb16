const { defineConfig, globalIgnores } = require('eslint/config');
const expo = require('eslint-config-expo/flat');
const hooks = require('eslint-plugin-react-hooks');

// Imports go one way: app → features' views → features' state → services, with ui, theme and i18n beside them.
const upwards = (...folders) => ({
  group: folders.map(folder => `@/${folder}/**`),
  message: 'Imports go one way: app → views → state → services, with ui, theme and i18n beside them.',
});

const otherFeaturesInsides = {
  regex: '^@/features/[^/]+/(?!state/|shared/)',
  message: 'Of another feature only its state/ and its shared/ folder are imported.',
};

const viewsFromState = {
  regex: '^\\.\\./|^@/features/[^/]+/(?!state/)',
  message: 'What state/ knows does not depend on a view.',
};

const featuresAbove = {
  regex: '^@/features/(?!catalogue/)',
  message: '`catalogue` and `line` are read everywhere: of the features they import only `catalogue`.',
};

const oldWay = (name, importNames, message) => ({ name, importNames, message });

const oldWays = [
  oldWay('@/services/gateway/httpClient', ['httpClient'], 'Call through `gateway` and `at`.'),
  oldWay('react-redux', ['useSelector'], 'Use `useSlice` or `useAppSelector`.'),
  oldWay('react-native', ['BackHandler'], 'Use `useBackKey`.'),
  oldWay('@react-navigation/native', ['ParamListBase'], 'Declare the route in `RouteParams`.'),
];

// `Dialog` draws its children outside of their screen, over all of them.
const lostInDialogs = [
  oldWay('react', ['createContext'], 'Make it in ui/dialogs/contexts, where dialogs are told to hand it on.'),
  oldWay('react-native', ['Modal'], "Use `Dialog` or a sheet: the phone's own windows lie over them."),
];

const toolkitText = {
  name: 'react-native',
  importNames: ['Text'],
  message: 'AppText knows the fonts, sizes and the writing direction.',
};

const imports = restrictions => ({ '@typescript-eslint/no-restricted-imports': ['error', restrictions] });

const stateImports = (...patterns) =>
  imports({
    paths: [toolkitText, ...oldWays],
    patterns: [upwards('app', 'ui'), viewsFromState, ...patterns],
  });

const noTraps = {
  'no-restricted-syntax': [
    'error',
    {
      selector: 'Literal[value=/^(#[0-9a-f]{3,8}|rgba?\\(.*)$/i]',
      message: 'Colours come from theme/colors.',
    },
    {
      selector:
        'JSXOpeningElement[name.name="View"]:not(:has(JSXAttribute[name.name="collapsable"])) ' +
        '> JSXAttribute[name.name="pointerEvents"] > JSXExpressionContainer > ConditionalExpression',
      message: 'Add `collapsable={false}`: each change would move its children, and Android may lose them.',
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
        // It takes the files of two platforms for one.
        'import/no-duplicates',
      ]),
      'react-hooks/exhaustive-deps': 'error',
      'import/order': [
        'error',
        {
          groups: ['builtin', 'external', 'internal', 'parent', 'sibling', 'index'],
          pathGroups: [{ pattern: '@/**', group: 'internal' }],
          alphabetize: { order: 'asc', caseInsensitive: true },
          'newlines-between': 'never',
        },
      ],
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
      ...imports({
        paths: [toolkitText, ...oldWays],
        patterns: [upwards('app'), otherFeaturesInsides],
      }),
      ...noTraps,
    },
  },
  { files: ['src/features/*/state/**'], rules: stateImports() },
  {
    files: ['src/features/{catalogue,line}/**'],
    // Tests order what the other features sell.
    ignores: ['**/*.test.*'],
    rules: stateImports(featuresAbove),
  },
  { files: ['src/app/**'], rules: { ...imports({ paths: [toolkitText] }), ...noTraps } },
  {
    files: ['src/**'],
    ignores: ['src/ui/dialogs/contexts.ts', 'src/ui/windowInsets.ts'],
    rules: { 'no-restricted-imports': ['error', { paths: lostInDialogs }] },
  },
]);
