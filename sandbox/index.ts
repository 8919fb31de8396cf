/*
 * Starts the sandbox with settings from environment variables, then prints its address and the
 * accounts to log in with. The server has to start first, because the address, the players and the
 * timer's `control` come from its result.
 */
import {getPortTakenMessage} from '../tools/ports';
import {startSandbox} from './server';
import {sharedPassword} from './world/players';

const {PORT = '4400', HOST = '127.0.0.1', ADDRESS, CLIENT = '', LATENCY = '0'} = process.env;

/** Interval in milliseconds. */
const oddsDriftInterval = 12_000;

async function start() {
  const {url, world, control} = await startSandbox({
    port: Number(PORT),
    host: HOST,
    clientFolder: CLIENT,
    latency: Number(LATENCY),
  });
  setInterval(() => control.driftOdds(), oddsDriftInterval);
  console.log(`\n${CLIENT ? 'The app and its sandbox' : 'The sandbox'} at ${ADDRESS ?? url}\n`);
  console.log(`Log in with the password ${sharedPassword} as:`);
  for (const {email, phone = '', situation} of world.players) {
    // Players without a `situation` aren't listed. Padding to 20 characters aligns the
    // descriptions.
    if (situation) console.log(`  ${(email ?? phone).padEnd(20)} ${situation}`);
  }
  console.log(`\nThe code in all text messages and emails is ${world.behavior.verificationCode}.`);
}

start().catch(failure => {
  // A port in use gets a readable message; other failures are printed in full.
  console.error(failure.code === 'EADDRINUSE' ? getPortTakenMessage(PORT) : failure);
  process.exit(1);
});
