// Minifies the web bundle with esbuild. Metro's default minifier uses 20% of the build's CPU time.
const {transform} = require('esbuild');

const toSourceMapComment = map =>
  `\n//# sourceMappingURL=data:application/json;base64,${Buffer.from(JSON.stringify(map)).toString('base64')}`;

module.exports = async ({code, map: babelMap, filename}) => {
  // Adds Babel's source map so that the new source map refers to the original source instead of Babel's output.
  const codeWithMap = code + toSourceMapComment(babelMap);
  const options = {minify: true, sourcefile: filename, sourcemap: 'external'};
  const {code: minifiedCode, map} = await transform(codeWithMap, options);
  return {code: minifiedCode, map: JSON.parse(map)};
};
