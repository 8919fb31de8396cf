// `npm run bench`: measures the app's performance. Run it on a machine that is otherwise idle.
const {buildClient, buildEmptyApp, installChromium, installPackages, run} = require('./setUp');

async function bench() {
  installPackages();
  installChromium();
  console.log('Building …');
  for (const build of [buildClient, buildEmptyApp]) {
    const {code, output} = await build();
    if (code) {
      console.error(output);
      process.exit(code);
    }
  }
  const {code} = await run('npx', ['tsx', 'tools/bench/index.ts']);
  process.exit(code);
}

bench();
