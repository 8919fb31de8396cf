// `npm run draw`: takes screenshots of any screen, laid out as on iOS or Android.
const {installChromium, installPackages, run} = require('./setUp');

async function takeScreenshots() {
  installPackages();
  installChromium();
  const {code} = await run('npx', ['tsx', 'phones/takeScreenshots.ts', ...process.argv.slice(2)]);
  process.exit(code);
}

takeScreenshots();
