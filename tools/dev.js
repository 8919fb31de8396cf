// `npm run dev`: the client with live reload, for the browser and for phones in the same network.
const {spawn} = require('node:child_process');
const {networkInterfaces} = require('node:os');

const editions = require('../src/constants/editionApps.json');
const {installPackages, projectFolder} = require('./setUp');

installPackages();
const port = process.env.PORT ?? '4400';
const ownAddress =
  Object.values(networkInterfaces())
    .flat()
    .find(({family, internal}) => family === 'IPv4' && !internal)?.address ?? '127.0.0.1';

const start = (args, env) =>
  spawn('npx', args, {cwd: projectFolder, stdio: 'inherit', env: {...process.env, ...env}});

const sandbox = start(['tsx', 'watch', 'sandbox/index.ts'], {HOST: '0.0.0.0', PORT: port});
// Phones open the printed code by a link that every edition answers to.
const client = start(['expo', 'start', '--scheme', editions.zarn_dfs.scheme, ...process.argv.slice(2)], {
  EXPO_NO_TELEMETRY: '1',
  EXPO_PUBLIC_SANDBOX: `http://${ownAddress}:${port}`,
});
client.on('exit', () => sandbox.kill());
