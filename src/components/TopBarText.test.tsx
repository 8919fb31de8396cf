import {render, screen} from '@testing-library/react-native';

import {i18nService} from '@/i18n';
import {scaledWidth} from '@/theme';

import {TopBarText} from './TopBarText';

beforeAll(() => i18nService.initI18n({useLocal: true, local: {en: {title: 'Translated'}}}));

test.each([
  ['a key', {text: 'title'}, 'Translated', 22],
  ['a ready title, even an empty one', {text: 'title', overrideText: ''}, '', 22],
  ['30 characters', {overrideText: 'x'.repeat(30)}, 'x'.repeat(30), 22],
  ['31 characters, smaller', {overrideText: 'x'.repeat(31)}, 'x'.repeat(31), 19],
])('the title shows %s', (_name, props, title, size) => {
  render(<TopBarText {...props} />);
  const header = screen.getByRole('header');
  expect(header).toHaveTextContent(title);
  expect(header).toHaveStyle({fontSize: scaledWidth(size)});
});
