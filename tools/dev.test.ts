import {execFile} from 'node:child_process';
import {createServer, type AddressInfo} from 'node:net';

test('beside a server that has its port, `npm run dev` ends and names another', async () => {
  const server = createServer();
  await new Promise<void>(resolve => server.listen(0, '127.0.0.1', resolve));
  const {port} = server.address() as AddressInfo;
  const said = await new Promise(resolve => {
    const options = {env: {...process.env, PORT: String(port)}, timeout: 20_000};
    execFile('node', ['tools/dev.js'], options, (failure, _, errors) => resolve([failure?.code, errors]));
  });
  server.close();
  expect(said).toEqual([1, `Port ${port} is taken. Put PORT=${port + 1} before the command.\n`]);
});
