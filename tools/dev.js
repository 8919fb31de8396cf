// `npm run dev`: the client with live reload, for the browser and for phones in the same network.
const {networkInterfaces} = require('node:os');

const editions = require('../src/constants/editionApps.json');
const {end, start} = require('./programs');
const {installPackages} = require('./setUp');

installPackages();
const port = process.env.PORT ?? '4400';
// As between players and servers: what is only fast enough here shows at once.
const latency = process.env.LATENCY ?? '100';
const ownAddress =
  Object.values(networkInterfaces())
    .flat()
    .find(({family, internal}) => family === 'IPv4' && !internal)?.address ?? '127.0.0.1';

start('npx', ['tsx', 'watch', 'sandbox/index.ts'], {env: {HOST: '0.0.0.0', PORT: port, LATENCY: latency}});
// Phones open the printed code by a link that every edition answers to.
const client = start(
  'npx',
  ['expo', 'start', '--scheme', editions.zarn_dfs.scheme, ...process.argv.slice(2)],
  {
    env: {EXPO_NO_TELEMETRY: '1', EXPO_PUBLIC_SANDBOX: `http://${ownAddress}:${port}`},
  },
);
client.on('exit', code => end(code ?? 1));
