const {readFileSync} = require('node:fs');
const {createScriptTransformer} = require('@jest/transform');

let transformer;

exports.setup = async config => {
  transformer = await createScriptTransformer(config);
};

/** Transpiles the file into Jest's cache. Returns the names of the modules that the file imports. */
exports.transpile = file => {
  const {code} = transformer.transform(file, {coverageProvider: 'v8'}, readFileSync(file, 'utf8'));
  return Array.from(code.matchAll(/\brequire(?:Actual)?\(["']([^"']+)["']\)/g), ([, name]) => name);
};
