import {mkdirSync, mkdtempSync, rmSync, writeFileSync} from 'node:fs';
import {tmpdir} from 'node:os';
import {dirname, join} from 'node:path';

import {rules} from './fileNames';

test.each([
  [2, 'Menu.tsx', 'menu.ts'],
  [2, 'Menu.native.tsx', 'menu.web.js'],
  [2, 'Menu.tsx', 'menu.json'],
  [2, 'Menu.tsx', 'menu/index.web.ts'],
  [0, 'menu.ts', 'menu.web.ts'],
  [0, 'Menu.tsx', 'menu.styles.ts'],
  [0, 'menu.ts', 'Menu.test.tsx'],
  [0, 'Menu.tsx', 'menu/rows.ts'],
])(
  'the lint rule files/names reports %d errors if a folder contains %s and %s',
  (errorCount, firstFile, secondFile) => {
    const folder = mkdtempSync(join(tmpdir(), 'names-'));
    const files = [firstFile, secondFile].map(file => join(folder, file));
    for (const file of files) {
      mkdirSync(dirname(file), {recursive: true});
      writeFileSync(file, '');
    }
    const report = jest.fn();
    for (const filename of files) rules.names.create({filename, report}).Program({});
    rmSync(folder, {recursive: true});
    expect(report).toHaveBeenCalledTimes(errorCount);
  },
);
