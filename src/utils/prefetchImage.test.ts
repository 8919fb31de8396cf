import {images} from '@/platform/images';

import {prefetchImage} from './prefetchImage';

const uri = 'https://media.example/popup.png';

test.each([
  ['measured', true, {width: 300, height: 200}, {uri, cached: true, aspectRatio: 1.5}],
  ['without a size', true, {width: 0, height: 0}, {uri, cached: true}],
  ["that can't be measured", true, new Error('no size'), {uri, cached: true}],
  ['that was not cached', false, {width: 300, height: 200}, {uri, cached: false}],
  ["that can't be loaded", new Error('offline'), {width: 300, height: 200}, {uri, cached: false}],
])('a picture %s', async (_, cached, size, result) => {
  const answer =
    <T>(value: T | Error) =>
    async () => {
      if (value instanceof Error) throw value;
      return value;
    };
  jest.spyOn(images, 'prefetch').mockImplementation(answer(cached));
  jest.spyOn(images, 'getSize').mockImplementation(answer(size));
  expect(await prefetchImage(uri)).toEqual(result);
});

test('no address asks for nothing', async () => {
  const prefetch = jest.spyOn(images, 'prefetch').mockClear();
  expect(await prefetchImage('')).toEqual({uri: '', cached: false});
  expect(prefetch).not.toHaveBeenCalled();
});
