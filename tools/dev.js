// `npm run dev`: the client with live reload, for the browser and for phones in the same network.
const editions = require('../src/constants/editionApps.json');
const {getPortTakenMessage, isPortTaken} = require('./ports');
const {end, run, start} = require('./programs');
const {installPackages} = require('./setUp');

async function develop() {
  installPackages();
  const port = process.env.PORT ?? '4400';
  // The sandbox itself would go on waiting for a change of its files.
  if (await isPortTaken(port)) {
    console.error(getPortTakenMessage(port));
    process.exit(1);
  }
  // Expo takes the same for the code that phones open.
  const {address} = await require('lan-network').lanNetwork();
  const sandbox = `http://${address}:${port}`;
  // As between players and servers: what is only fast enough here shows at once.
  const latency = process.env.LATENCY ?? '100';

  // Has no terminal: every other key would be its own, and lost to Expo.
  run('npx', ['tsx', 'watch', '--clear-screen=false', 'sandbox/index.ts'], {
    env: {HOST: '0.0.0.0', PORT: port, ADDRESS: sandbox, LATENCY: latency},
  });
  // Phones open the printed code by a link that every edition answers to.
  const client = start(
    'npx',
    ['expo', 'start', '--scheme', editions.zarn_dfs.scheme, ...process.argv.slice(2)],
    {env: {EXPO_NO_TELEMETRY: '1', EXPO_PUBLIC_SANDBOX: sandbox}},
  );
  client.on('exit', code => end(code ?? 1));
}

develop();
