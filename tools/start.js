// `npm start`: the browser client and its sandbox at one address.
const {buildClient, clientFolder, installPackages, run} = require('./setUp');

async function start() {
  installPackages();
  console.log('Building the browser client …');
  const {code, output} = await buildClient();
  if (code) {
    console.error(output);
    process.exit(code);
  }
  const server = await run('npx', ['tsx', 'sandbox/index.ts'], {env: {CLIENT: clientFolder}});
  process.exit(server.code);
}

start();
