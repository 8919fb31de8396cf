/*
 * Checks which title `TopBarText` chooses and when it shrinks the font.
 */
import {render, screen} from '@testing-library/react-native';

import {i18nService} from '@/i18n';
import {scaledWidth} from '@/theme';

import {TopBarText} from './TopBarText';

// Loads a local translation table, so that the key `title` resolves to a text that differs from
// the key itself.
beforeAll(() => i18nService.initI18n({useLocal: true, local: {en: {title: 'Translated'}}}));

// Lengths 30 and 31 lie on either side of the limit, which still allows 30 characters in the
// normal size.
test.each([
  ['the translation of the text prop', {text: 'title'}, 'Translated', 22],
  [
    'overrideText instead of the text prop, even if overrideText is empty',
    {text: 'title', overrideText: ''},
    '',
    22,
  ],
  ['30 characters in the normal font size', {overrideText: 'x'.repeat(30)}, 'x'.repeat(30), 22],
  ['31 characters in a smaller font size', {overrideText: 'x'.repeat(31)}, 'x'.repeat(31), 19],
])('TopBarText shows %s', (_name, props, expectedTitle, fontSize) => {
  render(<TopBarText {...props} />);
  const header = screen.getByRole('header');
  expect(header).toHaveTextContent(expectedTitle);
  expect(header).toHaveStyle({fontSize: scaledWidth(fontSize)});
});
