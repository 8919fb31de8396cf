// Lists the native modules and views of the Android and iOS builds. The lists come from the native sources of the
// packages that autolinking adds to the builds, and from the manifests that `expo prebuild` would write.
const {execFile} = require('node:child_process');
const {existsSync, readdirSync, readFileSync, writeFileSync} = require('node:fs');
const {join} = require('node:path');
const {promisify} = require('node:util');

const {phoneBundlesFolder, projectFolder, offlineExpoEnv} = require('../tools/setUp');

async function runJsonCommand(...command) {
  const env = {...process.env, ...offlineExpoEnv};
  const {stdout} = await promisify(execFile)('npx', command, {cwd: projectFolder, env, maxBuffer: 1e8});
  return JSON.parse(stdout);
}

const sourceFilePatterns = {android: /\.(kt|java)$/, ios: /\.(swift|m|mm|h|cpp)$/};
const excludedFolders = ['node_modules', 'build', '__tests__', 'test', 'androidTest', 'Tests', 'prebuilds'];

function readSources(folder, filePattern) {
  if (!existsSync(folder)) return [];
  return readdirSync(folder, {withFileTypes: true}).flatMap(entry => {
    const path = join(folder, entry.name);
    if (entry.isDirectory()) {
      return excludedFolders.includes(entry.name) ? [] : readSources(path, filePattern);
    }
    return filePattern.test(entry.name) ? [readFileSync(path, 'utf8')] : [];
  });
}

/** Returns the first capturing group of each match. */
const findAll = (source, pattern) => [...source.matchAll(pattern)].map(match => match[1]);

/** Returns the first block in braces after the index, including its nested blocks. */
function getBlockAfter(source, index) {
  const start = source.indexOf('{', index);
  let depth = 0;
  for (let end = start; end < source.length; end++) {
    if (source[end] === '{') depth += 1;
    if (source[end] === '}') depth -= 1;
    if (!depth) return source.slice(start, end + 1);
  }
  return '';
}

// ── Expo's modules ────────────────────────────────────────────────────────────────────────────────────────────────

/** Returns a pattern that captures the names in Kotlin and Swift definitions, such as `AsyncFunction("impactAsync")`. */
const createDefinitionPattern = kind =>
  new RegExp(`(?<![A-Za-z])${kind}\\s*(?:<[^(]*>)?\\(\\s*"([^"]+)"`, 'g');

const readMembers = source => ({
  functions: findAll(source, createDefinitionPattern('Function')),
  asyncFunctions: findAll(source, createDefinitionPattern('AsyncFunction')),
  values: [
    ...findAll(source, createDefinitionPattern('Constant')),
    ...findAll(source, createDefinitionPattern('Property')),
  ],
  props: findAll(source, createDefinitionPattern('Prop(?:Group)?')),
  events: findAll(source, /Events\(([^)]*)\)/g).flatMap(list => findAll(list, /"(on[^"]+)"/g)),
});

/** Parses the Kotlin or Swift source of a module. Returns the module's name and its members. */
function readExpoModule(source) {
  const [name] = [
    ...findAll(source, createDefinitionPattern('Name')),
    ...findAll(source, /moduleName(?::\s*String)? = "([^"]+)"/g),
  ];
  let sourceWithoutClasses = source;
  const classes = {};
  const classPattern = /\bClass\s*(?:<[^(]*>)?\(\s*(?:"([^"]+)",\s*)?([A-Za-z]+)?(?:::class|\.self)?[^)]*\)/g;
  for (const match of source.matchAll(classPattern)) {
    const block = getBlockAfter(source, match.index);
    sourceWithoutClasses = sourceWithoutClasses.replace(block, '');
    const {functions, asyncFunctions} = readMembers(block);
    classes[match[1] ?? match[2]] = [...functions, ...asyncFunctions];
  }
  const members = readMembers(sourceWithoutClasses);
  // Older modules list all their constants in one block: `Constants { ["name": value] }`.
  const constantsIndex = sourceWithoutClasses.search(/\bConstants\b/);
  if (constantsIndex >= 0) {
    const constants = getBlockAfter(sourceWithoutClasses, constantsIndex);
    members.values.push(...findAll(constants, /"([^"]+)"\s*(?:to|:)/g));
  }
  return [name, {...members, classes, hasView: /\bView\(/.test(sourceWithoutClasses)}];
}

function readExpoModules(packages, platform) {
  return packages.flatMap(({packageName, projects = [], modules = []}) => {
    const classNames =
      platform === 'android'
        ? projects.flatMap(project => project.modules.map(({classifier}) => classifier.split('.').at(-1)))
        : modules.map(module => module.class);
    const folder = join(projectFolder, 'node_modules', packageName, platform);
    const sources = readSources(folder, sourceFilePatterns[platform]);
    return classNames.flatMap(className => {
      const classPattern = new RegExp(`class ${className}\\b[^{]*\\{`);
      const source = sources.find(text => classPattern.test(text) && /\bName\(/.test(text));
      return source ? [readExpoModule(source)] : [];
    });
  });
}

// ── React Native's modules and views ──────────────────────────────────────────────────────────────────────────────

const moduleNamePatterns = {
  android: [
    /\b(?:NAME|REACT_CLASS|MODULE_NAME)(?::\s*String)?\s*=\s*"([^"]+)"/g,
    /getName\(\)[^{=]*[{=]\s*(?:return\s*)?"([^"]+)"/g,
    /@ReactModule\(name\s*=\s*"([^"]+)"/g,
    /(?:extends|:)\s+Native(\w+)Spec\b/g,
  ],
  ios: [/RCT_EXPORT_MODULE\(\s*(\w+)\s*\)/g, /moduleName\s*\{\s*return\s*@"([^"]+)"/g],
};

function findModuleNames(packageFolder, platform) {
  return readSources(packageFolder, sourceFilePatterns[platform]).flatMap(source => {
    const names = moduleNamePatterns[platform].flatMap(pattern => findAll(source, pattern));
    // On iOS, a module without an explicit name has the name of its class, without the `RCT` prefix.
    const isNamedAfterClass = /RCT_EXPORT_MODULE\(\s*\)/.test(source);
    if (!isNamedAfterClass) return names;
    return [...names, ...findAll(source, /@implementation\s+(?:RCT(?=[A-Z]))?(\w+)/g)];
  });
}

/** Returns the names of the native views that a package declares with `codegenNativeComponent`. */
function findViewNames(packageFolder, platform) {
  const {codegenConfig} = JSON.parse(readFileSync(join(packageFolder, 'package.json'), 'utf8'));
  if (!codegenConfig?.jsSrcsDir) return [];
  return readSources(join(packageFolder, codegenConfig.jsSrcsDir), /\.[jt]sx?$/).flatMap(source => {
    const [, name, options = ''] =
      /codegenNativeComponent(?:<[^(]*>)?\(\s*'([^']+)',?([^)]*)/.exec(source) ?? [];
    const excludedPlatforms = /excludedPlatforms:\s*\[([^\]]*)/.exec(options)?.[1].toLowerCase() ?? '';
    return name && !excludedPlatforms.includes(platform) ? [name] : [];
  });
}

// ── Manifests ─────────────────────────────────────────────────────────────────────────────────────────────────────

function parseManifests({_internal: {modResults}, ...config}) {
  const {android, ios} = modResults;
  const queries = android.manifest.manifest.queries ?? [];
  const queriedData = queries.flatMap(({intent = []}) => intent).flatMap(({data = []}) => data);
  return {
    config,
    /** URL schemes that the app may check with `Linking.canOpenURL`. */
    schemes: {
      android: queriedData.map(({$}) => $['android:scheme']),
      ios: ['http', 'https', ...(ios.infoPlist.LSApplicationQueriesSchemes ?? [])],
    },
    /** Manifest entries for the permissions that the app can request. */
    reasons: {
      android: (android.manifest.manifest['uses-permission'] ?? []).map(({$}) => $['android:name']),
      ios: Object.keys(ios.infoPlist).filter(key => key.endsWith('UsageDescription')),
    },
  };
}

async function readNativeCapabilities() {
  const manifests = parseManifests(await runJsonCommand('expo', 'config', '--type', 'introspect', '--json'));
  const readPlatform = async platform => {
    const [{modules}, {dependencies}] = await Promise.all([
      runJsonCommand('expo-modules-autolinking', 'resolve', '-p', platform, '--json'),
      runJsonCommand('expo-modules-autolinking', 'react-native-config', '-p', platform, '--json'),
    ]);
    const packageFolders = Object.values(dependencies).map(({root}) => root);
    return {
      expoModules: Object.fromEntries(readExpoModules(modules, platform)),
      modules: packageFolders.flatMap(folder => findModuleNames(folder, platform)),
      views: packageFolders.flatMap(folder => findViewNames(folder, platform)),
      config: manifests.config,
      schemes: manifests.schemes[platform],
      reasons: manifests.reasons[platform],
    };
  };
  const [android, ios] = await Promise.all([readPlatform('android'), readPlatform('ios')]);
  return {android, ios};
}

/** Saved next to the bundles so that each new build deletes it. */
const nativeCapabilitiesFile = join(phoneBundlesFolder, 'nativeCapabilities.json');

async function writeNativeCapabilities() {
  if (existsSync(nativeCapabilitiesFile)) return;
  writeFileSync(nativeCapabilitiesFile, JSON.stringify(await readNativeCapabilities()));
}

module.exports = {nativeCapabilitiesFile, writeNativeCapabilities};
