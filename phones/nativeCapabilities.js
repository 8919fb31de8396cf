// What the native half of the phone builds offers: read from the native sources of the packages that autolinking takes
// in, and from the manifests that `expo prebuild` would write.
const {execFile} = require('node:child_process');
const {existsSync, readdirSync, readFileSync, writeFileSync} = require('node:fs');
const {join} = require('node:path');
const {promisify} = require('node:util');

const {phoneBundlesFolder, projectFolder, offlineExpoEnv} = require('../tools/setUp');

const packageFolder = name => join(projectFolder, 'node_modules', name);

async function ask(...command) {
  const env = {...process.env, ...offlineExpoEnv};
  const {stdout} = await promisify(execFile)('npx', command, {cwd: projectFolder, env, maxBuffer: 1e8});
  return JSON.parse(stdout);
}

const sources = {android: /\.(kt|java)$/, ios: /\.(swift|m|mm|h|cpp)$/};
const notBuilt = ['node_modules', 'build', '__tests__', 'test', 'androidTest', 'Tests', 'prebuilds'];

function readSources(folder, pattern) {
  if (!existsSync(folder)) return [];
  return readdirSync(folder, {withFileTypes: true}).flatMap(entry => {
    const path = join(folder, entry.name);
    if (entry.isDirectory()) return notBuilt.includes(entry.name) ? [] : readSources(path, pattern);
    return pattern.test(entry.name) ? [readFileSync(path, 'utf8')] : [];
  });
}

const all = (text, pattern) => [...text.matchAll(pattern)].map(match => match[1]);

/** The text between the first bracket after a place and its counterpart. */
function blockAfter(text, place) {
  const start = text.indexOf('{', place);
  let depth = 0;
  for (let end = start; end < text.length; end++) {
    if (text[end] === '{') depth += 1;
    if (text[end] === '}') depth -= 1;
    if (!depth) return text.slice(start, end + 1);
  }
  return '';
}

// Expo's modules say in Kotlin and Swift alike: AsyncFunction("impactAsync") { … }
const named = kind => new RegExp(`(?<![A-Za-z])${kind}\\s*(?:<[^(]*>)?\\(\\s*"([^"]+)"`, 'g');

const readMembers = text => ({
  functions: all(text, named('Function')),
  asyncFunctions: all(text, named('AsyncFunction')),
  values: [...all(text, named('Constant')), ...all(text, named('Property'))],
  props: all(text, named('Prop(?:Group)?')),
  events: all(text, /Events\(([^)]*)\)/g).flatMap(list => all(list, /"(on[^"]+)"/g)),
});

function readExpoModule(text) {
  const name = all(text, named('Name'))[0] ?? all(text, /moduleName(?::\s*String)? = "([^"]+)"/g)[0];
  let own = text;
  const classes = {};
  const classPattern = /\bClass\s*(?:<[^(]*>)?\(\s*(?:"([^"]+)",\s*)?([A-Za-z]+)?(?:::class|\.self)?[^)]*\)/g;
  for (const match of text.matchAll(classPattern)) {
    const block = blockAfter(text, match.index);
    own = own.replace(block, '');
    const {functions, asyncFunctions} = readMembers(block);
    classes[match[1] ?? match[2]] = [...functions, ...asyncFunctions];
  }
  const olderConstants = own.search(/\bConstants\b/);
  const members = readMembers(own);
  if (olderConstants >= 0)
    members.values.push(...all(blockAfter(own, olderConstants), /"([^"]+)"\s*(?:to|:)/g));
  return [name, {...members, classes, hasView: /\bView\(/.test(own)}];
}

function readExpoModules(packages, platform) {
  return packages.flatMap(({packageName, projects = [], modules = []}) => {
    const classes =
      platform === 'android'
        ? projects.flatMap(project => project.modules.map(({classifier}) => classifier.split('.').at(-1)))
        : modules.map(module => module.class);
    const texts = readSources(join(packageFolder(packageName), platform), sources[platform]);
    return classes.flatMap(name => {
      const definition = new RegExp(`class ${name}\\b[^{]*\\{`);
      const text = texts.find(one => definition.test(one) && /\bName\(/.test(one));
      return text ? [readExpoModule(text)] : [];
    });
  });
}

const moduleNames = {
  android: [
    /\b(?:NAME|REACT_CLASS|MODULE_NAME)(?::\s*String)?\s*=\s*"([^"]+)"/g,
    /getName\(\)[^{=]*[{=]\s*(?:return\s*)?"([^"]+)"/g,
    /@ReactModule\(name\s*=\s*"([^"]+)"/g,
    /(?:extends|:)\s+Native(\w+)Spec\b/g,
  ],
  ios: [/RCT_EXPORT_MODULE\(\s*(\w+)\s*\)/g, /moduleName\s*\{\s*return\s*@"([^"]+)"/g],
};

function readModules(root, platform) {
  return readSources(root, sources[platform]).flatMap(text => [
    ...moduleNames[platform].flatMap(pattern => all(text, pattern)),
    // Without a name of its own, a module is called like its class.
    ...(/RCT_EXPORT_MODULE\(\s*\)/.test(text) ? all(text, /@implementation\s+(?:RCT(?=[A-Z]))?(\w+)/g) : []),
  ]);
}

/** Views are written down where the build generates their native interfaces from. */
function readViews(root, platform) {
  const {codegenConfig} = JSON.parse(readFileSync(join(root, 'package.json'), 'utf8'));
  if (!codegenConfig?.jsSrcsDir) return [];
  return readSources(join(root, codegenConfig.jsSrcsDir), /\.[jt]sx?$/).flatMap(text => {
    const [, name, options = ''] =
      /codegenNativeComponent(?:<[^(]*>)?\(\s*'([^']+)',?([^)]*)/.exec(text) ?? [];
    const excluded = /excludedPlatforms:\s*\[([^\]]*)/.exec(options)?.[1].toLowerCase() ?? '';
    return name && !excluded.includes(platform) ? [name] : [];
  });
}

function readManifests({_internal: {modResults}, ...config}) {
  const {android, ios} = modResults;
  const queries = android.manifest.manifest.queries ?? [];
  const queried = queries.flatMap(({intent = []}) => intent).flatMap(({data = []}) => data);
  return {
    config,
    /** What links may begin with for the system to say whether an app opens them. */
    schemes: {
      android: queried.map(({$}) => $['android:scheme']),
      ios: ['http', 'https', ...(ios.infoPlist.LSApplicationQueriesSchemes ?? [])],
    },
    /** What the client may ask the player for, by the entries that say why. */
    reasons: {
      android: (android.manifest.manifest['uses-permission'] ?? []).map(({$}) => $['android:name']),
      ios: Object.keys(ios.infoPlist).filter(key => key.endsWith('UsageDescription')),
    },
  };
}

async function readOffered() {
  const manifests = readManifests(await ask('expo', 'config', '--type', 'introspect', '--json'));
  const read = async platform => {
    const [{modules}, {dependencies}] = await Promise.all([
      ask('expo-modules-autolinking', 'resolve', '-p', platform, '--json'),
      ask('expo-modules-autolinking', 'react-native-config', '-p', platform, '--json'),
    ]);
    const roots = Object.values(dependencies).map(({root}) => root);
    return {
      expoModules: Object.fromEntries(readExpoModules(modules, platform)),
      modules: roots.flatMap(root => readModules(root, platform)),
      views: roots.flatMap(root => readViews(root, platform)),
      config: manifests.config,
      schemes: manifests.schemes[platform],
      reasons: manifests.reasons[platform],
    };
  };
  const [android, ios] = await Promise.all([read('android'), read('ios')]);
  return {android, ios};
}

/** Beside the bundles, which a new build replaces. */
const nativeCapabilitiesFile = join(phoneBundlesFolder, 'offered.json');

async function writeNativeCapabilities() {
  if (!existsSync(nativeCapabilitiesFile))
    writeFileSync(nativeCapabilitiesFile, JSON.stringify(await readOffered()));
}

module.exports = {nativeCapabilitiesFile, writeNativeCapabilities};
