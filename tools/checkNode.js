// Loaded before anything else, and so in words that old ones read too. A wrong Node.js installs some packages without
// their native half, and says nothing about it.
const {engines} = require('../package.json');

const ranges = engines.node.split(' || ').map(range => ({
  lowest: range.replace(/^(\^|>=)/, ''),
  isOfOneMajor: range.startsWith('^'),
}));
const rank = version => version.split('.').reduce((sum, part) => sum * 1000 + parseInt(part, 10), 0);

const isSupportedVersion = version =>
  ranges.some(
    ({lowest, isOfOneMajor}) =>
      rank(version) >= rank(lowest) && (!isOfOneMajor || parseInt(version, 10) === parseInt(lowest, 10)),
  );

const {node} = process.versions;
if (!isSupportedVersion(node)) {
  const known = ranges.map(({lowest}) => lowest).join(', ');
  console.error(`Node.js ${node} doesn't fit. Take one of these or a later one of its line: ${known}.`);
  process.exit(1);
}

module.exports = {isSupportedVersion};
