// Makes the browser client small. Metro's own way takes a fifth of the whole build's work for that.
const {transform} = require('esbuild');

const asComment = map =>
  `\n//# sourceMappingURL=data:application/json;base64,${Buffer.from(JSON.stringify(map)).toString('base64')}`;

module.exports = async ({code, map: earlier, filename}) => {
  // So the new map leads to the source, and not to what Babel has made of it.
  const options = {minify: true, sourcefile: filename, sourcemap: 'external'};
  const {code: minified, map} = await transform(code + asComment(earlier), options);
  return {code: minified, map: JSON.parse(map)};
};
