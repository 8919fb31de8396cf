import {existsSync} from 'node:fs';
import embedded from '@/platform/fonts/embedded.json';
import {fontFamilies} from '@/platform/fonts/fontFamilies';
import {FONTS} from './fonts';

test('phones and the browser know every face with the same weights', () => {
  const inBrowser = Object.entries(fontFamilies).map(([family, files]) => [
    family,
    Object.keys(files).map(Number),
  ]);
  const onAndroid = embedded.android.fonts.map(({fontFamily, fontDefinitions}) => [
    fontFamily,
    fontDefinitions.map(({weight}) => weight),
  ]);

  // Teko is drawn into pictures only: the numbers on jerseys.
  expect(Object.keys(fontFamilies).toSorted()).toEqual([...Object.values(FONTS), 'Teko-Bold'].toSorted());
  expect(onAndroid).toEqual(inBrowser);
});

test('every font file that phone builds carry is there, and iOS carries each that Android does', () => {
  const onAndroid = embedded.android.fonts.flatMap(({fontDefinitions}) =>
    fontDefinitions.map(({path}) => path),
  );

  expect(embedded.ios.fonts.toSorted()).toEqual([...new Set(onAndroid)].toSorted());
  expect(embedded.ios.fonts.filter(path => !existsSync(path))).toEqual([]);
});
