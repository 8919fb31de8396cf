/*
 * Renders the tile and the bar and checks the output, mostly by searching the serialized tree for
 * short strings. Photo URLs start with the mocked media address, so its presence or absence tells
 * whether a photo from the server was requested.
 */
import {render, screen} from '@testing-library/react-native';

import {wrapper} from '@/testing/providers';
import {configService} from '@/services/ConfigService';
import {COLORS, scaledWidth} from '@/theme';

import {PlayerImage} from './PlayerImage';
import {PlayerImageBar} from './PlayerImageBar';

jest.spyOn(configService, 'getUrl').mockReturnValue('https://media.test');

const tile = {width: 112, aspectRatio: 1.4};
/**
 * Reads the current tree at each call, so it must run after `render`.
 */
const getRenderedJson = () => JSON.stringify(screen.toJSON());

// Each row holds the case name, the player's props, the parts that must appear and the parts that
// must not. The first row has no jersey number, and the jersey then shows 00.
test.each([
  ['a jersey for college basketball players', {league: 'ncaam'}, ['"00"'], ['media.test']],
  ['a helmet for college football players', {league: 'ncaafb', jerseyNumber: '7'}, ['" 7"'], ['media.test']],
  [
    'a photo, even if its record has the type svg',
    {league: 'nba', image: {path: '/a.svg', type: 'svg'}},
    ['media.test/a.svg'],
    [],
  ],
  [
    'the tinted default image if the path is missing',
    {league: 'nba', image: {}, fallbackTintColor: '#123456'},
    ['"tintColor"'],
    ['media.test'],
  ],
  [
    'the default image without a tint if the image record is missing',
    {league: 'nba', fallbackTintColor: '#123456'},
    ['ExpoImage'],
    ['"tintColor"', 'media.test'],
  ],
] as const)('PlayerImage renders %s', (_, player, expectedParts, unexpectedParts) => {
  render(<PlayerImage {...tile} {...player} />, {wrapper});
  expectedParts.forEach(part => expect(getRenderedJson()).toContain(part));
  unexpectedParts.forEach(part => expect(getRenderedJson()).not.toContain(part));
});

test("PlayerImage has the team's color as background, except in entry tiles", () => {
  const {rerender} = render(<PlayerImage {...tile} league="ncaaw" color="#112233" />, {wrapper});
  expect(screen.toJSON()).toHaveStyle({backgroundColor: '#112233'});
  // Keeps the league and color the same, so only `forEntryTile` can cause the change.
  rerender(<PlayerImage {...tile} league="ncaaw" color="#112233" forEntryTile />);
  expect(screen.toJSON()).toHaveStyle({backgroundColor: COLORS.BASE_BACKGROUND});
});

test("PlayerImage truncates the server's label to one line", () => {
  render(<PlayerImage {...tile} bottomText={{i18nKey: 'A long text'}} abbreviation="BOS" />, {wrapper});
  expect(screen.getByText('A long text')).toHaveProp('numberOfLines', 1);
  expect(screen.getByText('BOS')).toBeOnTheScreen();
});

// The bar is 343 / 8 = 42.875 high. The normal photo is trunc(112 / 85 * 42.875) = 56 wide and
// keeps its own ratio; the reduced one is at least `scaledWidth(112)` wide and takes the bar's
// height.
test.each([
  [false, {width: 56, aspectRatio: 112 / 85}, 'cover'],
  [true, {width: scaledWidth(112), height: 42.875}, 'contain'],
])(
  'PlayerImageBar with reduceHeight=%s renders the photo with the size %j and the fit "%s"',
  (reduceHeight, imageSize, fit) => {
    const photo = {league: 'nba', image: {path: '/a.png'}} as const;
    render(<PlayerImageBar width={343} aspectRatio={8} reduceHeight={reduceHeight} {...photo} />, {wrapper});
    // Compares serialized styles, so the keys of `imageSize` must be in the same order as in the
    // component.
    expect(getRenderedJson()).toContain(JSON.stringify(imageSize));
    expect(getRenderedJson()).toContain(`"contentFit":"${fit}"`);
  },
);
