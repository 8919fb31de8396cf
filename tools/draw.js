// `npm run draw`: pictures of any screen, as phones lay it out.
const {installChromium, installPackages, run} = require('./setUp');

installPackages();
installChromium();
run('npx', ['tsx', 'phones/takeScreenshots.ts', ...process.argv.slice(2)]).then(({code}) =>
  process.exit(code),
);
