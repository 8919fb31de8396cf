const {createHash} = require('node:crypto');
const {readFileSync} = require('node:fs');
const {relative} = require('node:path');
const {createTransformer} = require('babel-jest').default;

const hash = (...parts) => createHash('sha1').update(parts.join('\0')).digest('hex');

const settings = [
  __filename,
  require.resolve('../../babel.config'),
  require.resolve('../../package-lock.json'),
];
const baseCacheKey = hash(
  process.version,
  process.env.NODE_ENV,
  ...settings.map(file => readFileSync(file, 'utf8')),
);

module.exports = {
  /** Changes with everything but the modules themselves. */
  baseCacheKey,
  createTransformer(options) {
    const transformer = createTransformer(options);
    return {
      ...transformer,
      // The usual one reads Babel's settings anew for each module that a test loads.
      getCacheKey: (source, file, {config}) => hash(baseCacheKey, relative(config.rootDir, file), source),
      process(...input) {
        const {code, map} = transformer.process(...input);
        // The map is kept by itself. Within the code, of which it would be the larger part, only debuggers read it.
        return {code: code.replace(/\n\/\/# sourceMappingURL=data:.*$/, ''), map};
      },
    };
  },
};
