/*
 * Checks that the font lists for browsers, Android and iOS agree with each other, with `FONTS` and
 * with the files on disk.
 */
import {existsSync} from 'node:fs';
import embedded from '@/platform/fonts/embedded.json';
import {fontFamilies} from '@/platform/fonts/fontFamilies';
import {FONTS} from './fonts';

test('browsers and Android have the same font families with the same weights', () => {
  // Integer keys are listed in ascending order, so the Android definitions must be sorted by
  // weight too.
  const browserFonts = Object.entries(fontFamilies).map(([family, files]) => [
    family,
    Object.keys(files).map(Number),
  ]);
  const androidFonts = embedded.android.fonts.map(({fontFamily, fontDefinitions}) => [
    fontFamily,
    fontDefinitions.map(({weight}) => weight),
  ]);

  // Teko isn't in FONTS, because only the jersey images use it.
  expect(Object.keys(fontFamilies).toSorted()).toEqual([...Object.values(FONTS), 'Teko-Bold'].toSorted());
  // Compares the order of the families as well.
  expect(androidFonts).toEqual(browserFonts);
});

test('iOS and Android builds embed the same font files, and all of these files exist', () => {
  const androidPaths = embedded.android.fonts.flatMap(({fontDefinitions}) =>
    fontDefinitions.map(({path}) => path),
  );

  // The set allows Android to use one file in several definitions, but a duplicate in the iOS list
  // fails.
  expect(embedded.ios.fonts.toSorted()).toEqual([...new Set(androidPaths)].toSorted());
  expect(embedded.ios.fonts.filter(path => !existsSync(path))).toEqual([]);
});
