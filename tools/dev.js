// `npm run dev`: serves the app with live reload to the browser and to phones on the same network.
const editions = require('../src/constants/editionApps.json');
const {getPortTakenMessage, isPortTaken} = require('./ports');
const {run, start, stopAllAndExit} = require('./programs');
const {installPackages} = require('./setUp');

async function develop() {
  installPackages();
  const port = process.env.PORT ?? '4400';
  // Check the port first, because `tsx watch` doesn't exit if the sandbox fails to start.
  if (await isPortTaken(port)) {
    console.error(getPortTakenMessage(port));
    process.exit(1);
  }
  // Use the IP address that Expo serves the app's code from, because phones can reach it.
  const {address} = await require('lan-network').lanNetwork();
  const sandboxUrl = `http://${address}:${port}`;
  // Simulated network latency in milliseconds so that developers notice slow screens.
  const latency = process.env.LATENCY ?? '100';

  // Uses `run`, which doesn't pass key presses to the sandbox, because they're meant for Expo.
  run('npx', ['tsx', 'watch', '--clear-screen=false', 'sandbox/index.ts'], {
    env: {HOST: '0.0.0.0', PORT: port, ADDRESS: sandboxUrl, LATENCY: latency},
  });
  // The QR code contains a link with this scheme. All editions open links with the default edition's scheme.
  const expo = start(
    'npx',
    ['expo', 'start', '--scheme', editions.zarn_dfs.scheme, ...process.argv.slice(2)],
    {env: {EXPO_NO_TELEMETRY: '1', EXPO_PUBLIC_SANDBOX: sandboxUrl}},
  );
  expo.on('exit', code => stopAllAndExit(code ?? 1));
}

develop();
