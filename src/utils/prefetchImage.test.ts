import {images} from '@/platform/images';

import {prefetchImage} from './prefetchImage';

const uri = 'https://media.example/popup.png';

test.each([
  [
    'the aspect ratio of a cached image',
    true,
    {width: 300, height: 200},
    {uri, cached: true, aspectRatio: 1.5},
  ],
  ['no aspect ratio if the image size is zero', true, {width: 0, height: 0}, {uri, cached: true}],
  ['no aspect ratio if the image size is unavailable', true, new Error('no size'), {uri, cached: true}],
  ['`cached: false` if the image was not cached', false, {width: 300, height: 200}, {uri, cached: false}],
  [
    '`cached: false` if the image fails to load',
    new Error('offline'),
    {width: 300, height: 200},
    {uri, cached: false},
  ],
])('prefetchImage returns %s', async (_, cached, size, result) => {
  const createResponse =
    <T>(value: T | Error) =>
    async () => {
      if (value instanceof Error) throw value;
      return value;
    };
  jest.spyOn(images, 'prefetch').mockImplementation(createResponse(cached));
  jest.spyOn(images, 'getSize').mockImplementation(createResponse(size));
  expect(await prefetchImage(uri)).toEqual(result);
});

test('prefetchImage sends no request without a URL', async () => {
  const prefetch = jest.spyOn(images, 'prefetch').mockClear();
  expect(await prefetchImage('')).toEqual({uri: '', cached: false});
  expect(prefetch).not.toHaveBeenCalled();
});
