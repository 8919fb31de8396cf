const {createHash} = require('node:crypto');
const {readFileSync} = require('node:fs');
const {relative} = require('node:path');
const {createTransformer} = require('babel-jest').default;

const getHash = (...parts) => createHash('sha1').update(parts.join('\0')).digest('hex');

const configFiles = [
  __filename,
  require.resolve('../../babel.config'),
  require.resolve('../../package-lock.json'),
];
const baseCacheKey = getHash(
  process.version,
  process.env.NODE_ENV,
  ...configFiles.map(file => readFileSync(file, 'utf8')),
);

module.exports = {
  /** Changes whenever all modules have to be transformed again. */
  baseCacheKey,
  createTransformer(options) {
    const transformer = createTransformer(options);
    return {
      ...transformer,
      // Replaces the function from `babel-jest`, which loads Babel's configuration again for each imported module.
      getCacheKey: (source, file, {config}) => getHash(baseCacheKey, relative(config.rootDir, file), source),
      process(...args) {
        const {code, map} = transformer.process(...args);
        // Remove the inline source map, which only debuggers use. Jest stores the source map in a separate file.
        return {code: code.replace(/\n\/\/# sourceMappingURL=data:.*$/, ''), map};
      },
    };
  },
};
