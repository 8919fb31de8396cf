// What happens when a sandbox finds its port taken.
const {createServer} = require('node:net');

const getPortTakenMessage = port => `Port ${port} is taken. Put PORT=${Number(port) + 1} before the command.`;

const isTakenAt = (port, host) =>
  new Promise(resolve => {
    const server = createServer();
    server.once('error', ({code}) => resolve(code === 'EADDRINUSE'));
    server.listen(port, host, () => server.close(() => resolve(false)));
  });

/** On a Mac, one program may have a port at all addresses while another has it at the machine's own. */
const isPortTaken = async port => (await isTakenAt(port, '0.0.0.0')) || isTakenAt(port, '127.0.0.1');

module.exports = {getPortTakenMessage, isPortTaken};
