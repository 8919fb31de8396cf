const {createServer} = require('node:net');

const getPortTakenMessage = port => `Port ${port} is taken. Put PORT=${Number(port) + 1} before the command.`;

const isPortTakenOnHost = (port, host) =>
  new Promise(resolve => {
    const server = createServer();
    server.once('error', ({code}) => resolve(code === 'EADDRINUSE'));
    server.listen(port, host, () => server.close(() => resolve(false)));
  });

/** Checks both hosts, because on macOS one program can use a port on 0.0.0.0 while another uses it on 127.0.0.1. */
const isPortTaken = async port =>
  (await isPortTakenOnHost(port, '0.0.0.0')) || isPortTakenOnHost(port, '127.0.0.1');

module.exports = {getPortTakenMessage, isPortTaken};
