import {startSandbox} from './server';

const {PORT = '4400', HOST = '127.0.0.1', CLIENT = ''} = process.env;

startSandbox({port: Number(PORT), host: HOST, clientFolder: CLIENT}).then(({url, world}) => {
  console.log(`\n${CLIENT ? 'The client and its sandbox' : 'The sandbox'} at ${url}\n`);
  console.log('Log in as:');
  world.players.forEach(({email, password}) => console.log(`  ${email}  ${password}`));
});
