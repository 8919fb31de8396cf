// `npm run draw` draws the screen of an address on phones.
import {join} from 'node:path';
import {parseArgs} from 'node:util';

import {startSandbox} from '../sandbox/server';

import {openScreenshotBrowser} from './screenshots';
import models from './layout/devices';
import {initializeYoga} from './layout/yoga';
import {Phone, type PhoneOptions, type Options} from './phone';
import prepare from './globalSetup';

const usage = `npm run draw -- '/?signedInAs=ann&screen=@profile/editUsername'
  --on=PHONES        ${Object.keys(models).join(',')} or all; one of each system without it
  --to=FOLDER        test-results/screens without it
  --after=TIME       that the screen has to load, in milliseconds; 1500 without it`;

async function takeScreenshots() {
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
  await initializeYoga();

  const sandbox = await startSandbox();
  // Else the season's message may cover the screen.
  sandbox.world.unreadPopupPlayerIds.clear();
  const album = await openScreenshotBrowser();
  for (const name of names) {
    const [platform, model] = name.split('-') as [Options['platform'], PhoneOptions['model']];
    const phone = new Phone(platform, sandbox);
    await phone.startAt(address, {model});
    await new Promise(resolve => setTimeout(resolve, Number(values.after)));
    const file = join(values.to, `${name}.png`);
    const faults = await album.takeScreenshot(phone, file);
    console.log([file, ...phone.errors, ...faults].join('\n  '));
    phone.end();
  }
  await album.close();
  await sandbox.close();
}

takeScreenshots().then(
  () => process.exit(),
  failure => {
    console.error(failure instanceof Error ? failure.message : failure);
    process.exit(1);
  },
);
