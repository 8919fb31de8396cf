/*
 * Runs the image components against a local HTTP server whose address replaces the configured one.
 * The server answers from `files` and logs each URL in `requests`, which lets the tests tell
 * downloads from cache hits. SVGs are fetched and parsed for real, while load and error events of
 * photos are fired by hand. The server is shared by all tests, but storage and the request log are
 * emptied before each one.
 */
import {createServer, type Server} from 'node:http';
import type {AddressInfo} from 'node:net';
import AsyncStorage from '@react-native-async-storage/async-storage';
import {Text, View} from 'react-native';
import {act, fireEvent, render, screen, waitFor} from '@testing-library/react-native';

import {wrapper} from '@/testing/providers';
import {VisibilityProvider} from '@/platform/visibility';
import {configService} from '@/services/ConfigService';

import {ImageWrapper} from './ImageWrapper';
import {recolorSvg} from './recolorSvg';
import {UserImageWithFallback} from './UserImageWithFallback';

/**
 * One fill is in double quotes and one in single quotes, because `recolorSvg` treats them
 * differently.
 */
const ballSvg =
  '<svg viewBox="0 0 1 1"><path fill="#111" d="M0 0h1z"/><path fill=\'#222\' d="M0 0v1z"/></svg>';
/**
 * The unusable files fail for different reasons: HTML sent with status 200, an unclosed tag, and a
 * line command with one number instead of two. The last one is nested in `defs`, so it is only
 * found if children are checked too.
 */
const files: {[path: string]: string} = {
  '/ball.svg': ballSvg,
  '/styled.svg': '<svg viewBox="0 0 1 1"><style>.a{fill:#F00}</style><path class="a" d="M0 0h1z"/></svg>',
  '/hotspot.svg': '<html><body>Log in first<svg></svg></body></html>',
  '/invalidXml.svg': '<svg><path></svg>',
  '/invalidPath.svg': '<svg><defs><path d="M0 0L10"/></defs></svg>',
};

let server: Server;
let host: string;
let requests: string[];

beforeAll(async () => {
  server = createServer(({url = ''}, response) => {
    requests.push(url);
    response.writeHead(files[url] ? 200 : 404).end(files[url]);
  });
  // Port 0 lets the system pick a free port, so the address can only be read once the server is
  // listening.
  await new Promise<void>(resolve => server.listen(0, '127.0.0.1', resolve));
  host = `http://127.0.0.1:${(server.address() as AddressInfo).port}`;
  jest.spyOn(configService, 'getUrl').mockImplementation(() => host);
});
afterAll(() => server.close());
// An SVG left in storage by an earlier test would save a request and distort the counts.
beforeEach(async () => {
  requests = [];
  await AsyncStorage.clear();
});

/**
 * `props` comes last so that a test can override the type and size.
 */
const renderImage = (path: string, props = {}) =>
  render(<ImageWrapper type="svg" path={path} width={20} height={20} {...props} />, {wrapper});
const getRenderedJson = () => JSON.stringify(screen.toJSON());
const fallbackComponent = <Text>fallback</Text>;

test('an SVG is downloaded once per color, and cached with its original colors', async () => {
  for (const fill of [undefined, '#0F0', undefined, '#0F0']) {
    const {unmount} = renderImage('/ball.svg', {fill});
    await waitFor(() => expect(getRenderedJson()).toContain('RNSVGPath'));
    unmount();
  }
  // Four mounts use two colors, so the third and fourth must not add a request. Both entries hold
  // the original text, although their keys differ by color.
  expect(requests).toHaveLength(2);
  await expect(AsyncStorage.multiGet([`${host}/ball.svg`, `${host}/ball.svg-#0F0`])).resolves.toEqual([
    [`${host}/ball.svg`, ballSvg],
    [`${host}/ball.svg-#0F0`, ballSvg],
  ]);
});

test.each(['/missing.svg', '/hotspot.svg', '/invalidXml.svg', '/invalidPath.svg'])(
  'ImageWrapper shows the fallback for the unusable SVG %s, and requests it again on the next mount',
  async path => {
    for (const attempt of [1, 2]) {
      const {unmount} = renderImage(path, {fallbackComponent});
      expect(await screen.findByText('fallback')).toBeOnTheScreen();
      // `vectorImages` stores the cache size.
      await waitFor(async () =>
        expect((await AsyncStorage.getAllKeys()).filter(key => key !== 'vectorImages')).toEqual([]),
      );
      // Matches the attempt number: one request per mount, without a repeat while mounted and
      // without remembering the failure afterwards.
      expect(requests).toHaveLength(attempt);
      unmount();
    }
  },
);

test('an invalid SVG in the cache is downloaded again', async () => {
  await AsyncStorage.setItem(`${host}/ball.svg`, files['/invalidPath.svg']!);
  renderImage('/ball.svg');
  await waitFor(() => expect(getRenderedJson()).toContain('RNSVGPath'));
  // Polled separately, because a visible path doesn't prove that the broken text in storage has
  // been replaced.
  await waitFor(async () => expect(await AsyncStorage.getItem(`${host}/ball.svg`)).toBe(ballSvg));
});

test('ImageWrapper renders an SVG with the colors of its style sheet', async () => {
  renderImage('/styled.svg');
  await waitFor(() => expect(getRenderedJson()).toContain('RNSVGPath'));
  // `#F00` with full opacity is 0xffff0000 in ARGB order. The template prints it in decimal, as
  // 4294901760, which is how it appears in the JSON.
  expect(getRenderedJson()).toContain(`"payload":${0xffff0000}`);
});

test('onLoadedChange reports when the image is loaded and when it fails to load', async () => {
  const onLoadedChange = jest.fn();
  const {unmount} = renderImage('/ball.svg', {onLoadedChange});
  await waitFor(() => expect(getRenderedJson()).toContain('RNSVGPath'));
  // The effect reports `false` on mount and runs again only when the value changes, so there are
  // exactly two calls.
  expect(onLoadedChange.mock.calls).toEqual([[false], [true]]);
  unmount();

  renderImage('/missing.svg', {fallbackComponent, onLoadedChange});
  await screen.findByText('fallback');
  // The last call before this mount was `true`, so this `false` must come from the second image.
  expect(onLoadedChange).toHaveBeenLastCalledWith(false);
});

test('showsFallbackWhileLoading shows the fallback after a short delay until the image is loaded', async () => {
  const rendered = renderImage('/slow.png', {
    fallbackComponent,
    showsFallbackWhileLoading: true,
    type: 'image',
  });
  // Checked right after mounting, within the 200 ms delay. `findByText` then waits until the delay
  // is over.
  expect(screen.queryByText('fallback')).toBeNull();
  expect(await screen.findByText('fallback')).toBeOnTheScreen();
  // The first match is the outermost element with both props, `RasterImage`. Its `onLoad` records
  // the loaded path, which removes the fallback.
  const [image] = rendered.UNSAFE_root.findAll(({props}) => 'onLoad' in props && 'recyclingKey' in props);
  fireEvent(image!, 'load', {nativeEvent: {}});
  expect(screen.queryByText('fallback')).toBeNull();
});

test('ImageWrapper ignores a failed request for the previous path', async () => {
  const {rerender} = renderImage('/missing.svg', {fallbackComponent});
  // Follows at once, while the first request is still open. `SvgUri` aborts it when `uri` changes,
  // so its late failure can't mark the new path as failed.
  rerender(<ImageWrapper type="svg" path="/ball.svg" fallbackComponent={fallbackComponent} />);
  await waitFor(() => expect(getRenderedJson()).toContain('RNSVGPath'));
  expect(screen.queryByText('fallback')).toBeNull();
});

test('ImageWrapper renders a fallback without a request when the path is empty', () => {
  // The steps go down the order of precedence: `fallbackComponent` beats `fallback`, `true`
  // renders nothing, a number is shown as a bundled image, and no fallback leaves the empty box.
  const {rerender} = renderImage('', {fallback: true, fallbackComponent});
  expect(screen.getByText('fallback')).toBeOnTheScreen();

  rerender(<ImageWrapper type="svg" path="" fallback />);
  expect(screen.toJSON()).toBeNull();

  rerender(<ImageWrapper type="image" path="" fallback={7} width={20} height={20} />);
  expect(getRenderedJson()).toContain('ViewManagerAdapter_ExpoImage');

  // Must stay last: this clears the type for good, so the same instance would show the box even
  // for a real path.
  rerender(<ImageWrapper type="svg" path="" width={20} height={20} />);
  expect(screen.toJSON()).toHaveStyle({backgroundColor: '#121212', width: 20});
  expect(requests).toEqual([]);
});

test('recolorSvg replaces the fill attributes in double quotes, and sets the fill of the root element', () => {
  expect(recolorSvg(ballSvg, '#0F0')).toBe(
    '<svg fill="#0F0" viewBox="0 0 1 1"><path fill="#0F0" d="M0 0h1z"/><path fill=\'#222\' d="M0 0v1z"/></svg>',
  );
  // The root's own fill is removed first, since XML forbids two attributes of the same name.
  expect(recolorSvg("<svg fill='none'/>", '#0F0')).toBe('<svg fill="#0F0"/>');
  expect(recolorSvg(ballSvg)).toBe(ballSvg);
});

test.each([
  ['the fallback if there is no image', undefined, false],
  ['the fallback for an image without a path', {}, false],
  ['the fallback for a hidden image', {path: '/me.png', status: 'hidden'}, false],
  ['a visible image', {path: '/me.png'}, true],
])('UserImageWithFallback shows %s', (_, image, isImageShown) => {
  render(<UserImageWithFallback image={image} />, {wrapper});
  expect(getRenderedJson().includes('/me.png')).toBe(isImageShown);
});

test('UserImageWithFallback shows the fallback for a failed image until the path changes', () => {
  const getSourceUri = () => getRenderedJson().match(/"source":\[\{"uri":"([^"]*)"/)?.[1];
  const {rerender} = render(<UserImageWithFallback image={{path: '/old.png'}} />, {wrapper});
  expect(getSourceUri()).toBe(`${host}/old.png`);

  // Marks the address as failed in `RasterImage`, which then passes the placeholder as the source.
  // The failure belongs to that address, so a new path starts afresh.
  fireEvent(screen.root, 'error', {nativeEvent: {error: 'gone'}});
  expect(getSourceUri()).not.toBe(`${host}/old.png`);

  rerender(<UserImageWithFallback image={{path: '/new.png'}} />);
  expect(getSourceUri()).toBe(`${host}/new.png`);
});

test.each([
  ['UserImageWithFallback', <UserImageWithFallback key="user" image={{path: '/me.png'}} />],
  ['ImageWrapper', <ImageWrapper key="server" type="image" path="/me.png" />],
])('%s loads a failed photo again when the player returns to the app', (_, image) => {
  render(image, {wrapper});
  fireEvent(screen.root, 'error', {nativeEvent: {error: 'offline'}});
  expect(getRenderedJson()).not.toContain(`"source":[{"uri":"${host}/me.png"`);

  // Going to the background must not trigger the retry; only becoming active again does.
  act(() => globalThis.__sandbox!.emitEvent('appState.onChange', 'background'));
  expect(getRenderedJson()).not.toContain(`"source":[{"uri":"${host}/me.png"`);
  act(() => globalThis.__sandbox!.emitEvent('appState.onChange', 'active'));
  expect(getRenderedJson()).toContain(`"source":[{"uri":"${host}/me.png"`);
});

test('hidden images load after the visible ones, but images in a tab that was never opened load only when it is opened', async () => {
  // Marks two tabs as opened earlier. `tab2` is left out, so its photo must wait for a visit.
  await AsyncStorage.setItem('openedTabs', 'tab0,tab1');
  jest.useFakeTimers();
  const renderPhoto = (name: string) => <UserImageWithFallback image={{path: `/${name}.png`}} />;
  const renderPages = (visiblePage?: string) => (
    <View>
      {renderPhoto('visible')}
      <VisibilityProvider isShown={visiblePage === 'page'}>{renderPhoto('page')}</VisibilityProvider>
      {['tab0', 'tab1', 'tab2'].map(tab => (
        <VisibilityProvider key={tab} isShown={visiblePage === tab} tab={tab}>
          {renderPhoto(tab)}
        </VisibilityProvider>
      ))}
    </View>
  );
  // The closing `"}]` limits the match to the source array, because `recyclingKey` contains the
  // same address even while loading is held back.
  const getRequestedPhotos = () =>
    ['visible', 'page', 'tab0', 'tab1', 'tab2'].filter(name => getRenderedJson().includes(`/${name}.png"}]`));

  const {rerender} = render(renderPages(), {wrapper});
  await act(() => jest.advanceTimersByTimeAsync(10_000));
  // No load event has been fired, so the visible photo still holds its slot and the hidden ones
  // wait, however much time passes.
  expect(getRequestedPhotos()).toEqual(['visible']);
  rerender(renderPages('tab0'));
  expect(getRequestedPhotos()).toEqual(['visible', 'tab0']);

  // Only host elements have a string as `type`. Their load events release the slots of both
  // visible photos, and the hidden ones follow after a pause.
  screen.root
    .findAll(({type, props}) => typeof type === 'string' && props.source?.[0]?.uri?.startsWith(host))
    .forEach(image => fireEvent(image, 'load', {nativeEvent: {}}));
  await act(() => jest.advanceTimersByTimeAsync(3000));
  expect(getRequestedPhotos()).toEqual(['visible', 'page', 'tab0', 'tab1']);

  rerender(renderPages('tab2'));
  expect(getRequestedPhotos()).toEqual(['visible', 'page', 'tab0', 'tab1', 'tab2']);
  expect(await AsyncStorage.getItem('openedTabs')).toBe('tab0,tab1,tab2');
  jest.useRealTimers();
});
