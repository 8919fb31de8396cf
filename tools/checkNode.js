// Exits if this version of Node.js isn't supported. npm would otherwise install some packages without their native
// parts and without showing an error.
//
// This file uses no new syntax, because it must also run in old versions of Node.js.
const {engines} = require('../package.json');

const supportedRanges = engines.node.split(' || ').map(range => ({
  minVersion: range.replace(/^(\^|>=)/, ''),
  hasFixedMajor: range.startsWith('^'),
}));
const getMajor = version => parseInt(version, 10);

/** Returns a number that is higher for later versions. */
const toNumber = version => version.split('.').reduce((sum, part) => sum * 1000 + parseInt(part, 10), 0);

const isSupportedVersion = version =>
  supportedRanges.some(({minVersion, hasFixedMajor}) => {
    if (hasFixedMajor && getMajor(version) !== getMajor(minVersion)) return false;
    return toNumber(version) >= toNumber(minVersion);
  });

const {node} = process.versions;
if (!isSupportedVersion(node)) {
  console.error(`Node.js ${node} isn't supported. Install a version in the range ${engines.node}.`);
  process.exit(1);
}

module.exports = {isSupportedVersion};
