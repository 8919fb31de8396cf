// `npm run draw` draws the screen of an address on phones.
import {join} from 'node:path';
import {parseArgs} from 'node:util';

import {startSandbox} from '../sandbox/server';

import {openAlbum} from './album';
import models from './layout/models';
import {loadLayout} from './layout/yoga';
import {Phone, type Choices, type Options} from './phone';
import prepare from './prepare';

const usage = `npm run draw -- '/?signedInAs=ann&screen=@profile/editUsername'
  --on=PHONES        ${Object.keys(models).join(',')} or all; one of each system without it
  --to=FOLDER        test-results/screens without it
  --after=TIME       that the screen has to load, in milliseconds; 1500 without it`;

async function drawScreen() {
  const {values, positionals} = parseArgs({
    allowPositionals: true,
    options: {
      on: {type: 'string', default: 'android,ios'},
      to: {type: 'string', default: 'test-results/screens'},
      after: {type: 'string', default: '1500'},
      help: {type: 'boolean'},
    },
  });
  if (values.help) return console.log(usage);
  const [address = '/'] = positionals;
  const names = values.on === 'all' ? Object.keys(models) : values.on.split(',');
  const unknown = names.find(name => !(name in models));
  if (unknown) throw new Error(`There is no phone "${unknown}".\n\n${usage}`);
  await prepare();
  await loadLayout();

  const sandbox = await startSandbox();
  // Else the season's message may cover the screen.
  sandbox.world.unreadMessages.clear();
  const album = await openAlbum();
  for (const name of names) {
    const [platform, model] = name.split('-') as [Options['platform'], Choices['model']];
    const phone = new Phone(platform, sandbox);
    await phone.startAt(address, {model});
    await new Promise(resolve => setTimeout(resolve, Number(values.after)));
    const file = join(values.to, `${name}.png`);
    const faults = await album.add(phone, file);
    console.log([file, ...phone.faults, ...faults].join('\n  '));
    phone.end();
  }
  await album.close();
  await sandbox.close();
}

drawScreen().then(
  () => process.exit(),
  failure => {
    console.error(failure instanceof Error ? failure.message : failure);
    process.exit(1);
  },
);
