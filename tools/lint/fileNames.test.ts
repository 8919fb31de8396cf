import {mkdirSync, mkdtempSync, rmSync, writeFileSync} from 'node:fs';
import {tmpdir} from 'node:os';
import {dirname, join} from 'node:path';

import {rules} from './fileNames';

test.each([
  ['Menu.tsx', 'menu.ts', true],
  ['Menu.native.tsx', 'menu.web.js', true],
  ['Menu.tsx', 'menu.json', true],
  ['Menu.tsx', 'menu/index.web.ts', true],
  ['menu.ts', 'menu.web.ts', false],
  ['Menu.tsx', 'menu.styles.ts', false],
  ['menu.ts', 'Menu.test.tsx', false],
  ['Menu.tsx', 'menu/rows.ts', false],
])(
  'the lint rule files/names reports a conflict between %s and %s: %s',
  (firstFile, secondFile, hasConflict) => {
    const folder = mkdtempSync(join(tmpdir(), 'names-'));
    const files = [firstFile, secondFile].map(file => join(folder, file));
    for (const file of files) {
      mkdirSync(dirname(file), {recursive: true});
      writeFileSync(file, '');
    }
    const report = jest.fn();
    for (const filename of files) rules.names.create({filename, report}).Program({});
    rmSync(folder, {recursive: true});
    expect(report).toHaveBeenCalledTimes(hasConflict ? 2 : 0);
  },
);
