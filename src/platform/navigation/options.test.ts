/*
 * Checks how `combineOptions` layers overrides over a base. One shared assertion runs for each
 * case in the table.
 */
import {combineOptions} from './options';

/**
 * A title without an ID has `id: undefined`. If titles were merged field by field, the base's ID
 * would survive and the second case would fail.
 */
const createTitle = (text: string, id?: string) => ({
  component: {name: 'title' as const, id, inputs: {text}},
});

test.each([
  {
    behavior: 'merges nested options individually',
    base: {
      topBar: {title: createTitle('logo'), backButton: {color: 'white', visible: false}},
      dismissible: false,
    },
    overrides: {topBar: {visible: true, backButton: {visible: true}}, bottomTab: {badge: '2'}},
    result: {
      topBar: {title: createTitle('logo'), visible: true, backButton: {color: 'white', visible: true}},
      bottomTab: {badge: '2'},
      dismissible: false,
    },
  },
  {
    behavior: 'replaces the whole title, including its ID',
    base: {topBar: {title: createTitle('logo', 'logo id')}},
    overrides: {topBar: {title: createTitle('text')}},
    result: {topBar: {title: createTitle('text')}},
  },
  {
    behavior: 'ignores undefined overrides',
    base: {topBar: {title: createTitle('logo')}, layout: {backgroundColor: 'black'}},
    overrides: {topBar: {title: undefined}, layout: undefined},
    result: {topBar: {title: createTitle('logo')}, layout: {backgroundColor: 'black'}},
  },
])('combineOptions $behavior', ({base, overrides, result}) => {
  // `toMatchObject` tolerates extra fields, which is needed because `combineOptions` also adds
  // empty groups such as `statusBar`.
  expect(combineOptions(base, overrides)).toMatchObject(result);
});
