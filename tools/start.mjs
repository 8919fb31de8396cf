// `npm start`: the browser client and its sandbox at one address.
import {buildClient, clientFolder, installPackages, run} from './setUp.mjs';

installPackages();
console.log('Building the browser client …');
const {code, output} = await buildClient();
if (code) {
  console.error(output);
  process.exit(code);
}
await run('npx', ['tsx', 'sandbox/index.ts'], {env: {CLIENT: clientFolder}});
