import {render, screen} from '@testing-library/react-native';

import {wrapper} from '@/testing/providers';
import {configService} from '@/services/ConfigService';
import {COLORS, scaledWidth} from '@/theme';

import {PlayerImage} from './PlayerImage';
import {PlayerImageBar} from './PlayerImageBar';

jest.spyOn(configService, 'getUrl').mockReturnValue('https://media.test');

const tile = {width: 112, aspectRatio: 1.4};
const drawing = () => JSON.stringify(screen.toJSON());

test.each([
  ['college basketball', {league: 'ncaam'}, ['"00"'], ['media.test']],
  ['college football', {league: 'ncaafb', jerseyNumber: '7'}, ['" 7"'], ['media.test']],
  [
    'a photo, whatever its record says',
    {league: 'nba', image: {path: '/a.svg', type: 'svg'}},
    ['media.test/a.svg'],
    [],
  ],
  ['no path', {league: 'nba', image: {}, fallbackTintColor: '#123456'}, ['"tintColor"'], ['media.test']],
  ['no record', {league: 'nba', fallbackTintColor: '#123456'}, ['ExpoImage'], ['"tintColor"', 'media.test']],
] as const)('a player of %s', (_, player, drawn, notDrawn) => {
  render(<PlayerImage {...tile} {...player} />, {wrapper});
  drawn.forEach(part => expect(drawing()).toContain(part));
  notDrawn.forEach(part => expect(drawing()).not.toContain(part));
});

test("a tile has the team's colour, an entry's tile the page's", () => {
  const {rerender} = render(<PlayerImage {...tile} league="ncaaw" color="#112233" />, {wrapper});
  expect(screen.toJSON()).toHaveStyle({backgroundColor: '#112233'});
  rerender(<PlayerImage {...tile} league="ncaaw" color="#112233" forEntryTile />);
  expect(screen.toJSON()).toHaveStyle({backgroundColor: COLORS.BASE_BACKGROUND});
});

test('a server text stays on one line', () => {
  render(<PlayerImage {...tile} bottomText={{i18nKey: 'A long text'}} abbreviation="BOS" />, {wrapper});
  expect(screen.getByText('A long text')).toHaveProp('numberOfLines', 1);
  expect(screen.getByText('BOS')).toBeOnTheScreen();
});

test.each([
  [false, {width: 56, aspectRatio: 112 / 85}, 'cover'],
  [true, {width: scaledWidth(112), height: 42.875}, 'contain'],
])('a bar that is low: %s', (reduceHeight, artBox, fit) => {
  const photo = {league: 'nba', image: {path: '/a.png'}} as const;
  render(<PlayerImageBar width={343} aspectRatio={8} reduceHeight={reduceHeight} {...photo} />, {wrapper});
  expect(drawing()).toContain(JSON.stringify(artBox));
  expect(drawing()).toContain(`"contentFit":"${fit}"`);
});
