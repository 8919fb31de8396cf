const {readFileSync} = require('node:fs');
const {createScriptTransformer} = require('@jest/transform');

let transformer;

exports.setup = async config => {
  transformer = await createScriptTransformer(config);
};

/** Leaves in jest's cache what Babel makes of a module, and gives the names of those that it takes. */
exports.transpile = file => {
  const {code} = transformer.transform(file, {coverageProvider: 'v8'}, readFileSync(file, 'utf8'));
  return Array.from(code.matchAll(/\brequire(?:Actual)?\(["']([^"']+)["']\)/g), ([, name]) => name);
};
