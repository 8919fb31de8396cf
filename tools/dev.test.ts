import {execFile} from 'node:child_process';
import {createServer, type AddressInfo} from 'node:net';

test('`npm run dev` exits and suggests another port if its port is taken', async () => {
  const server = createServer();
  await new Promise<void>(resolve => server.listen(0, '127.0.0.1', resolve));
  const {port} = server.address() as AddressInfo;
  const result = await new Promise(resolve => {
    const options = {env: {...process.env, PORT: String(port)}, timeout: 20_000};
    execFile('node', ['tools/dev.js'], options, (error, _, stderr) => resolve([error?.code, stderr]));
  });
  server.close();
  expect(result).toEqual([1, `Port ${port} is taken. Put PORT=${port + 1} before the command.\n`]);
});
