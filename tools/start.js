// `npm start`: builds the web app and serves it together with its sandbox.
const {buildClient, clientFolder, installPackages, run} = require('./setUp');

async function start() {
  installPackages();
  console.log('Building the web app …');
  const {code, output} = await buildClient();
  if (code) {
    console.error(output);
    process.exit(code);
  }
  const server = await run('npx', ['tsx', 'sandbox/index.ts'], {env: {CLIENT: clientFolder}});
  process.exit(server.code);
}

start();
