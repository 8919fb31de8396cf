// The lint rule `house/imports`: defines which modules may import which others.
const {join} = require('node:path').posix;

/**
 * The folders of `src`, from the lowest to the highest layer. Modules import only from their own layer and lower ones.
 */
const layers = [
  'constants|platform',
  'utils|theme',
  'i18n|store',
  'services|realtime',
  'icons|illustrations|components|navigation',
  'screens|operations',
  'main|gallery|testing',
];
const layersBelowScreens = layers.slice(0, 5).join('|');
const getHigherLayers = layer => layers.slice(layers.indexOf(layer) + 1).join('|');

/**
 * Forbidden imports. `file` matches the path of the importing module in `src`, and `source` matches the imported path.
 *
 * A rule with `names` forbids only these names, unless they are imported as types.
 */
const rules = [
  // All layers may import `services/records`, because it contains only types.
  ...layers.slice(0, -1).map(layer => ({
    file: new RegExp(`^(${layer})/`),
    source: new RegExp(`^@/(?!services/records)(${getHigherLayers(layer)})(/|$)`),
    message: "Don't import from a higher layer. Move the code that you need to this layer or a lower one.",
  })),
  {
    file: /./,
    source: /^@\/constants$/,
    message: 'Import the constant from its own file, such as @/constants/screens.',
  },
  {
    file: /./,
    source: /^@\/constants\/unusedEnums$/,
    message: 'Move the enum to the file for its subject in src/constants, because it is now used.',
  },
  {
    file: /^(?!constants|utils|theme)/,
    source: /^@\/theme\/./,
    message: 'Import colors, typography, and sizes from @/theme.',
  },
  {
    file: new RegExp(`^(${layersBelowScreens})/`),
    source: /^@\/(utils|components|navigation)$/,
    message:
      'Import from the file itself. Only screens may use this index file. In lower layers, it causes import cycles, and constants can be undefined while modules load.',
  },
  {
    file: /^(screens|main|gallery|testing)\//,
    source: /^@\/(utils|realtime)\/./,
    message: 'Import from the index file, @/utils or @/realtime.',
  },
  {
    file: /^screens\//,
    source: /^(@\/navigation|@react-navigation)\/./,
    message: 'Import navigation functions from @/navigation.',
  },
  {
    file: /^screens\//,
    source: /^@\/(icons|illustrations|components\/(?!levels|navigationHeader|popup).*)$/,
    message: 'Import components, icons, and illustrations from @/components.',
  },
  {
    file: /^screens\/.*\.tsx$/,
    source: /^@\/screens\/(?!shared\/)/,
    message:
      'Import operations of other features from @/operations. Move components that several features use to src/screens/shared.',
  },
  {
    file: /^screens\/.*\.ts$/,
    source: /^@\/screens\/(?!shared\/|.*\/use[A-Z][^/]*$)/,
    message:
      'Import only operations (hooks) from other features. Move other code that several features use to src/screens/shared.',
  },
  {
    file: /^screens\/.*\.ts$/,
    source: /^@\/operations$/,
    message:
      'Import the operation from its own file. @/operations also imports this file, which causes an import cycle.',
  },
  {
    file: /^screens\//,
    source: /^@\/operations$/,
    names: [
      'useAppDispatch',
      'useAppState',
      'useDrawerOverlay',
      'useEntry',
      'useExecuteIfAuthedElseFallback',
      'useExpandEntry',
      'useIsAdmin',
      'useIsSignedIn',
      'useKeyboardHeight',
      'useNotificationConsent',
      'useNotificationPrompt',
      'useNotificationSettings',
      'useReduxSelector',
      'useSSEListener',
    ],
    message:
      "Import this hook from @/components, @/store, @/navigation, @/realtime, or src/screens/shared. It doesn't belong to a feature.",
  },
  {
    file: /^screens\//,
    source: /^react-native$/,
    names: ['RefreshControl', 'ScrollView', 'Text', 'TextInput'],
    message:
      "Import this component from @/components. That version uses the app's fonts and scaling, and behaves the same on all platforms.",
  },
  {
    file: /^screens\//,
    source: /^react-native$/,
    names: ['Button', 'Pressable', 'TouchableHighlight', 'TouchableOpacity'],
    message:
      'Use PressableOpacity or a button from @/components. They have large touch areas, and a double tap presses them once.',
  },
  {
    file: /^screens\//,
    source: /^react-native$/,
    names: ['FlatList', 'SectionList', 'VirtualizedList'],
    message: 'Use LongList from @/components.',
  },
  {
    file: /^screens\//,
    source: /^@\/components$/,
    names: ['DismissKeyboardView', 'KeyboardAvoidingContainer'],
    message: 'Use FormPage from src/screens/shared.',
  },
  {
    file: /^screens\//,
    source: /^@\/utils$/,
    names: ['scaledWidth', 'wp', 'hp'],
    message: 'Import colors, typography, and sizes from @/theme.',
  },
];

/**
 * Returns the path from `src`, such as `@/store/user`. Returns undefined for imports within a feature or layer folder.
 */
function getAbsoluteSource(file, source) {
  if (!source.startsWith('.')) return source;
  const target = join(file, '..', source);
  const ownFolder = /^(screens\/)?[^/]+/.exec(file)[0];
  const isInOwnFolder = target === ownFolder || target.startsWith(`${ownFolder}/`);
  return isInOwnFolder ? undefined : `@/${target}`;
}

const imports = {
  create(context) {
    const file = context.filename.replaceAll('\\', '/').split('/src/').pop();

    function checkImport(node) {
      const source = node.source && getAbsoluteSource(file, node.source.value);
      if (!source) return;
      const importedValues = (node.specifiers ?? [])
        .filter(({importKind}) => node.importKind !== 'type' && importKind !== 'type')
        .map(({imported}) => imported?.name);
      const brokenRule = rules.find(rule => {
        if (!rule.file.test(file) || !rule.source.test(source)) return false;
        return !rule.names || rule.names.some(name => importedValues.includes(name));
      });
      if (brokenRule) context.report({node: node.source, message: brokenRule.message});
    }

    return {
      ImportDeclaration: checkImport,
      ExportNamedDeclaration: checkImport,
      ExportAllDeclaration: checkImport,
    };
  },
};

module.exports = {meta: {name: 'house'}, rules: {imports}};
