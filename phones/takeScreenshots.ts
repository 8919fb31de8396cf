// Implements `npm run draw`, which saves screenshots of a screen on simulated phones.
import {join} from 'node:path';
import {setTimeout as wait} from 'node:timers/promises';
import {parseArgs} from 'node:util';

import {startSandbox} from '../sandbox/server';

import {openScreenshotBrowser} from './screenshots';
import models from './layout/devices';
import {initializeYoga} from './layout/yoga';
import {Phone, type PhoneOptions, type PlatformOptions} from './phone';
import prepareBundles from './globalSetup';

const usage = `npm run draw -- '/?signedInAs=ann&screen=@profile/editUsername'
  --on=PHONES        ${Object.keys(models).join(',')} or all (default: android,ios)
  --to=FOLDER        folder for the screenshots (default: test-results/screens)
  --after=TIME       milliseconds to wait for the screen to load (default: 1500)`;

async function takeScreenshots() {
  // Throws for options that aren't listed. The handler at the end then prints the message and
  // exits with code 1.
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
  const [url = '/'] = positionals;
  const names = values.on === 'all' ? Object.keys(models) : values.on.split(',');
  // Checked before the slow preparations, so a typo fails immediately. Names must match exactly; a
  // space after a comma makes a name unknown.
  const unknownName = names.find(name => !(name in models));
  if (unknownName) throw new Error(`There is no phone "${unknownName}".\n\n${usage}`);
  await prepareBundles();
  await initializeYoga();

  const sandbox = await startSandbox();
  // Don't show the marketing popup, which would cover the screen.
  sandbox.world.unreadPopupPlayerIds.clear();
  const browser = await openScreenshotBrowser();
  // The phones run one after another with the same sandbox, so whatever one changes there is still
  // in place for the next.
  for (const name of names) {
    // The part after the hyphen is the model. A plain `ios` leaves it undefined.
    const [platform, model] = name.split('-') as [PlatformOptions['platform'], PhoneOptions['model']];
    const phone = new Phone(platform, sandbox);
    await phone.startAt(url, {model});
    await wait(Number(values.after));
    const file = join(values.to, `${name}.png`);
    const layoutProblems = await browser.takeScreenshot(phone, file);
    // Prints the file's path, with any errors and layout problems indented below it.
    console.log([file, ...phone.errors, ...layoutProblems].join('\n  '));
    phone.end();
  }
  await browser.close();
  await sandbox.close();
}

// Exits explicitly so that nothing left open can keep the process running, such as the browser and
// sandbox after an error.
takeScreenshots().then(
  () => process.exit(),
  error => {
    console.error(error instanceof Error ? error.message : error);
    process.exit(1);
  },
);
