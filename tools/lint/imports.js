// The lint rule `house/imports`: which module may import what. Every entry that fits holds, so each is said once.
const {join} = require('node:path').posix;

/** From the ground up. A module imports from its own layer and from those below it. */
const layers = [
  'constants|platform',
  'utils|theme',
  'i18n|store',
  'services|realtime',
  'icons|illustrations|components|navigation',
  'screens|operations',
  'main|gallery|testing',
];
const belowScreens = layers.slice(0, 5).join('|');
const above = layer => layers.slice(layers.indexOf(layer) + 1).join('|');

/** `in` fits the importing file, `from` what it imports. With `names` only these are meant, and their types are free. */
const rules = [
  // Records are types, and for all.
  ...layers.slice(0, -1).map(layer => ({
    in: new RegExp(`^(${layer})/`),
    from: new RegExp(`^@/(?!services/records)(${above(layer)})(/|$)`),
    why: 'A module never imports from a layer above it.',
  })),
  {
    in: /./,
    from: /^@\/constants$/,
    why: 'A constant comes from its own file.',
  },
  {
    in: /./,
    from: /^@\/constants\/unread$/,
    why: 'What is read moves to the file of its subject.',
  },
  {
    in: /^(?!constants|utils|theme)/,
    from: /^@\/theme\/./,
    why: 'Colours, type and sizes come from @/theme.',
  },
  {
    in: new RegExp(`^(${belowScreens})/`),
    from: /^@\/(utils|components|navigation)$/,
    why: 'Import points are for screens; take the file itself, or tables read undefined while modules load.',
  },
  {
    in: /^(screens|main|gallery|testing)\//,
    from: /^@\/(utils|realtime)\/./,
    why: 'Screens take it from the import point, the folder itself.',
  },
  {
    in: /^screens\//,
    from: /^(@\/navigation|@react-navigation)\/./,
    why: 'Ways to other screens come from @/navigation.',
  },
  {
    in: /^screens\//,
    from: /^@\/(icons|illustrations|components\/(?!levels|navigationHeader|popup).*)$/,
    why: 'Screens take it from @/components.',
  },
  {
    in: /^screens\/.*\.tsx$/,
    from: /^@\/screens\/(?!shared\/)/,
    why: "Another feature's operations come from @/operations. What two features draw moves to src/screens/shared.",
  },
  {
    in: /^screens\/.*\.ts$/,
    from: /^@\/screens\/(?!shared\/|.*\/use[A-Z][^/]*$)/,
    why: "Operations take another feature's operations only. What two features need moves to src/screens/shared.",
  },
  {
    in: /^screens\/.*\.ts$/,
    from: /^@\/operations$/,
    why: 'Operations take each other from their own files: through the import point they would import themselves.',
  },
  {
    in: /^screens\//,
    from: /^@\/operations$/,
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
    why: 'No feature owns it: take it from @/components, @/store, @/navigation, @/realtime or src/screens/shared.',
  },
  {
    in: /^screens\//,
    from: /^react-native$/,
    names: ['RefreshControl', 'ScrollView', 'Text', 'TextInput'],
    why: "Take it from @/components: it knows the client's type and scaling, and works alike everywhere.",
  },
  {
    in: /^screens\//,
    from: /^react-native$/,
    names: ['Button', 'Pressable', 'TouchableHighlight', 'TouchableOpacity'],
    why: 'Take PressableOpacity or a button from @/components: fingers hit them, and a double tap presses once.',
  },
  {
    in: /^screens\//,
    from: /^react-native$/,
    names: ['FlatList', 'SectionList', 'VirtualizedList'],
    why: 'Take LongList from @/components.',
  },
  {
    in: /^screens\//,
    from: /^@\/components$/,
    names: ['DismissKeyboardView', 'KeyboardAvoidingContainer'],
    why: 'Forms stand in FormPage of src/screens/shared.',
  },
  {
    in: /^screens\//,
    from: /^@\/utils$/,
    names: ['scaledWidth', 'wp', 'hp'],
    why: 'Colours, type and sizes come from @/theme.',
  },
];

/** What a feature or a layer imports from within itself is its own affair; all else is named from the top. */
function nameFromTop(file, source) {
  if (!source.startsWith('.')) return source;
  const target = join(file, '..', source);
  const home = /^(screens\/)?[^/]+/.exec(file)[0];
  return target === home || target.startsWith(`${home}/`) ? undefined : `@/${target}`;
}

const imports = {
  create(context) {
    const file = context.filename.replaceAll('\\', '/').split('/src/').pop();

    function check(node) {
      const source = node.source && nameFromTop(file, node.source.value);
      if (!source) return;
      const values = (node.specifiers ?? [])
        .filter(({importKind}) => node.importKind !== 'type' && importKind !== 'type')
        .map(({imported}) => imported?.name);
      const broken = rules.find(
        rule =>
          rule.in.test(file) &&
          rule.from.test(source) &&
          (!rule.names || rule.names.some(name => values.includes(name))),
      );
      if (broken) context.report({node: node.source, message: broken.why});
    }

    return {ImportDeclaration: check, ExportNamedDeclaration: check, ExportAllDeclaration: check};
  },
};

module.exports = {meta: {name: 'house'}, rules: {imports}};
