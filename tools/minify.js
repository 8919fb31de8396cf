// Makes the browser client small. Metro's own way takes a fifth of the whole build's work for that.
const {transform} = require('esbuild');

module.exports = ({code, filename}) => transform(code, {minify: true, sourcefile: filename});
