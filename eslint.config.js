/*
 * Sets the lint rules in blocks, from general to particular: first TypeScript anywhere, then the
 * app's own sources with their Angular rules and the borders between folders, and last the
 * templates. Where several blocks match a file, the later one wins, so the exceptions for tests
 * and for files directly in src have to stay below the block they loosen. The borders are worked
 * out from the order of the two lists of names below.
 */
import eslint from '@eslint/js';
import angular from 'angular-eslint';
import prettier from 'eslint-config-prettier/flat';
import boundaries from 'eslint-plugin-boundaries';
import { defineConfig, globalIgnores } from 'eslint/config';
import tseslint from 'typescript-eslint';
import { sameIds } from './tools/same-ids.js';

// Each room may import itself and those named before it.
const layers = ['model', 'plugins', 'store', 'core', 'ui', 'device', 'session'];
/**
 * The order is the rule here, too: orders may import payment, but payment may not import orders. A
 * new name also needs a folder of the same name in src, because its pattern is made from it.
 */
const features = [
  'people',
  'memberships',
  'reservation',
  'event',
  'seatplan',
  'cart',
  'content',
  'discovery',
  'payment',
  'orders',
  'packages',
  'user',
];
/**
 * The place in this list decides what may be imported. For plugins, at index 1, the slice holds
 * model and plugins; for cart, at index 12, the seven layers and the features from people to cart.
 * The app comes last and may use them all. The folder testing is not in the list, so a room that
 * imports it is refused.
 */
const rooms = [...layers, ...features, 'root', 'app'];
/**
 * Puts a name into the form in which the border rule wants both sides, the importing and the
 * imported.
 */
const element = (type) => ({ element: { type } });

/**
 * Among the folders, the narrower ones stand before those that contain them: a file in
 * src/store/model fits the pattern of src/store as well and should count as model.
 */
export default defineConfig([
  globalIgnores(['dist/', '.angular/', 'android/', 'ios/']),
  {
    files: ['**/*.ts'],
    extends: [
      eslint.configs.recommended,
      tseslint.configs.recommended,
      tseslint.configs.stylistic,
      prettier,
    ],
  },
  {
    files: ['src/**/*.ts'],
    extends: [angular.configs.tsRecommended],
    processor: angular.processInlineTemplates,
    plugins: { boundaries },
    settings: {
      'import/resolver': { node: { extensions: ['.ts', '.js'] } },
      'boundaries/elements': [
        { type: 'root', pattern: 'src/store/root' },
        { type: 'model', pattern: 'src/store/model' },
        { type: 'store', pattern: 'src/store' },
        { type: 'plugins', pattern: 'src/device/plugins' },
        { type: 'device', pattern: 'src/device' },
        { type: 'core', pattern: 'src/core' },
        { type: 'ui', pattern: 'src/ui' },
        { type: 'session', pattern: 'src/session' },
        { type: 'app', pattern: 'src/app' },
        { type: 'testing', pattern: 'src/testing' },
        ...features.map((type) => ({ type, pattern: `src/${type}` })),
      ],
    },
    rules: {
      '@angular-eslint/prefer-on-push-component-change-detection': 'error',
      '@angular-eslint/prefer-signals': 'error',
      '@typescript-eslint/no-restricted-imports': [
        'error',
        {
          name: '@ionic/angular',
          allowTypeImports: true,
          message:
            'Import from @ionic/angular/<name>: the root pulls every control into the first load.',
        },
      ],
      'no-restricted-syntax': [
        'error',
        {
          selector:
            'ClassDeclaration:has(Decorator[expression.callee.name="Component"]) > ClassBody > PropertyDefinition[readonly!=true][static!=true][accessibility!="private"][key.type!="PrivateIdentifier"]',
          message: 'A field that a template can read is readonly: state that changes is a signal.',
        },
        {
          selector: 'ArrayExpression > Literal[value=".."] + Literal[value=".."]',
          message: "The router reads only the first '..' of a list: write '../../screen'.",
        },
      ],
      'boundaries/dependencies': [
        'error',
        {
          default: 'disallow',
          policies: rooms.map((from, index) => ({
            from: element(from),
            allow: rooms.slice(0, index + 1).map((type) => ({ to: element(type) })),
          })),
        },
      ],
      'boundaries/no-unknown-files': 'error',
      'boundaries/no-unknown-dependencies': 'error',
    },
  },
  // Knowing types takes long: tests do without.
  {
    files: ['src/**/*.ts'],
    ignores: ['src/**/*.spec.ts', 'src/testing/**', 'src/test-setup.ts'],
    plugins: { ids: { rules: { same: sameIds } } },
    languageOptions: { parserOptions: { projectService: true } },
    rules: { 'ids/same': 'error' },
  },
  { files: ['src/*.ts'], rules: { 'boundaries/no-unknown-files': 'off' } },
  // Tests put the whole store together, under the configuration of a real edition.
  {
    files: ['src/**/*.spec.ts', 'src/testing/**'],
    rules: { 'boundaries/dependencies': 'off', 'boundaries/no-unknown-dependencies': 'off' },
  },
  {
    files: ['src/**/*.html'],
    extends: [angular.configs.templateRecommended, angular.configs.templateAccessibility],
  },
]);
