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

const ball = '<svg viewBox="0 0 1 1"><path fill="#111" d="M0 0h1z"/><path fill=\'#222\' d="M0 0v1z"/></svg>';
const pages: {[path: string]: string} = {
  '/ball.svg': ball,
  '/styled.svg': '<svg viewBox="0 0 1 1"><style>.a{fill:#F00}</style><path class="a" d="M0 0h1z"/></svg>',
  '/hotspot.svg': '<html><body>Log in first<svg></svg></body></html>',
  '/broken.svg': '<svg><path></svg>',
  '/damaged.svg': '<svg><defs><path d="M0 0L10"/></defs></svg>',
};

let server: Server;
let host: string;
let requests: string[];

beforeAll(async () => {
  server = createServer(({url = ''}, response) => {
    requests.push(url);
    response.writeHead(pages[url] ? 200 : 404).end(pages[url]);
  });
  await new Promise<void>(resolve => server.listen(0, '127.0.0.1', resolve));
  host = `http://127.0.0.1:${(server.address() as AddressInfo).port}`;
  jest.spyOn(configService, 'getUrl').mockImplementation(() => host);
});
afterAll(() => server.close());
beforeEach(async () => {
  requests = [];
  await AsyncStorage.clear();
});

const show = (path: string, options = {}) =>
  render(<ImageWrapper type="svg" path={path} width={20} height={20} {...options} />, {wrapper});
const drawing = () => JSON.stringify(screen.toJSON());
const fallbackComponent = <Text>fallback</Text>;

test('a vector picture is downloaded once for each colour and kept as it came', async () => {
  for (const fill of [undefined, '#0F0', undefined, '#0F0']) {
    const {unmount} = show('/ball.svg', {fill});
    await waitFor(() => expect(drawing()).toContain('RNSVGPath'));
    unmount();
  }
  expect(requests).toHaveLength(2);
  await expect(AsyncStorage.multiGet([`${host}/ball.svg`, `${host}/ball.svg-#0F0`])).resolves.toEqual([
    [`${host}/ball.svg`, ball],
    [`${host}/ball.svg-#0F0`, ball],
  ]);
});

test.each(['/missing.svg', '/hotspot.svg', '/broken.svg', '/damaged.svg'])(
  '%s brings up the fallback, leaves nothing behind and is tried again',
  async path => {
    for (const attempt of [1, 2]) {
      const {unmount} = show(path, {fallbackComponent});
      expect(await screen.findByText('fallback')).toBeOnTheScreen();
      // The list of what is kept is written a second after each change.
      await waitFor(async () =>
        expect((await AsyncStorage.getAllKeys()).filter(key => key !== 'vectorImages')).toEqual([]),
      );
      expect(requests).toHaveLength(attempt);
      unmount();
    }
  },
);

test('a damaged picture that an earlier client has kept is downloaded anew', async () => {
  await AsyncStorage.setItem(`${host}/ball.svg`, pages['/damaged.svg']!);
  show('/ball.svg');
  await waitFor(() => expect(drawing()).toContain('RNSVGPath'));
  await waitFor(async () => expect(await AsyncStorage.getItem(`${host}/ball.svg`)).toBe(ball));
});

test('a vector picture has the colours of its style sheet', async () => {
  show('/styled.svg');
  await waitFor(() => expect(drawing()).toContain('RNSVGPath'));
  expect(drawing()).toContain(`"payload":${0xffff0000}`);
});

test('texts on a picture learn whether it is there', async () => {
  const onShown = jest.fn();
  const {unmount} = show('/ball.svg', {onLoadedChange: onShown});
  await waitFor(() => expect(drawing()).toContain('RNSVGPath'));
  expect(onShown.mock.calls).toEqual([[false], [true]]);
  unmount();

  show('/missing.svg', {fallbackComponent, onLoadedChange: onShown});
  await screen.findByText('fallback');
  expect(onShown).toHaveBeenLastCalledWith(false);
});

test('what a picture says is said in its place until it comes', async () => {
  const picture = show('/slow.png', {fallbackComponent, showsFallbackWhileLoading: true, type: 'image'});
  expect(screen.queryByText('fallback')).toBeNull();
  expect(await screen.findByText('fallback')).toBeOnTheScreen();
  const [image] = picture.UNSAFE_root.findAll(({props}) => 'onLoad' in props && 'recyclingKey' in props);
  fireEvent(image!, 'load', {nativeEvent: {}});
  expect(screen.queryByText('fallback')).toBeNull();
});

test('a picture that went away before it came changes nothing', async () => {
  const {rerender} = show('/missing.svg', {fallbackComponent});
  rerender(<ImageWrapper type="svg" path="/ball.svg" fallbackComponent={fallbackComponent} />);
  await waitFor(() => expect(drawing()).toContain('RNSVGPath'));
  expect(screen.queryByText('fallback')).toBeNull();
});

test('without a path the fallbacks take turns and nothing is requested', () => {
  const {rerender} = show('', {fallback: true, fallbackComponent});
  expect(screen.getByText('fallback')).toBeOnTheScreen();

  rerender(<ImageWrapper type="svg" path="" fallback />);
  expect(screen.toJSON()).toBeNull();

  rerender(<ImageWrapper type="image" path="" fallback={7} width={20} height={20} />);
  expect(drawing()).toContain('ViewManagerAdapter_ExpoImage');

  rerender(<ImageWrapper type="svg" path="" width={20} height={20} />);
  expect(screen.toJSON()).toHaveStyle({backgroundColor: '#121212', width: 20});
  expect(requests).toEqual([]);
});

test('one colour replaces the colours in double quotes, and the root takes it too', () => {
  expect(recolorSvg(ball, '#0F0')).toBe(
    '<svg fill="#0F0" viewBox="0 0 1 1"><path fill="#0F0" d="M0 0h1z"/><path fill=\'#222\' d="M0 0v1z"/></svg>',
  );
  expect(recolorSvg("<svg fill='none'/>", '#0F0')).toBe('<svg fill="#0F0"/>');
  expect(recolorSvg(ball)).toBe(ball);
});

test.each([
  ['none', undefined, false],
  ['one without a path', {}, false],
  ['a hidden one', {path: '/me.png', status: 'hidden'}, false],
  ['one that can be seen', {path: '/me.png'}, true],
])("a player's picture, %s", (_, image, isShown) => {
  render(<UserImageWithFallback image={image} />, {wrapper});
  expect(drawing().includes('/me.png')).toBe(isShown);
});

test("a player's picture that fails is replaced until another one comes", () => {
  const source = () => drawing().match(/"source":\[\{"uri":"([^"]*)"/)?.[1];
  const {rerender} = render(<UserImageWithFallback image={{path: '/old.png'}} />, {wrapper});
  expect(source()).toBe(`${host}/old.png`);

  fireEvent(screen.root, 'error', {nativeEvent: {error: 'gone'}});
  expect(source()).not.toBe(`${host}/old.png`);

  rerender(<UserImageWithFallback image={{path: '/new.png'}} />);
  expect(source()).toBe(`${host}/new.png`);
});

test.each([
  ["a player's", <UserImageWithFallback key="user" image={{path: '/me.png'}} />],
  ['a server', <ImageWrapper key="server" type="image" path="/me.png" />],
])('%s photo that could not be loaded is tried again when the player comes back', (_, photo) => {
  render(photo, {wrapper});
  fireEvent(screen.root, 'error', {nativeEvent: {error: 'offline'}});
  expect(drawing()).not.toContain(`"source":[{"uri":"${host}/me.png"`);

  act(() => globalThis.__sandbox!.emitEvent('appState.onChange', 'background'));
  expect(drawing()).not.toContain(`"source":[{"uri":"${host}/me.png"`);
  act(() => globalThis.__sandbox!.emitEvent('appState.onChange', 'active'));
  expect(drawing()).toContain(`"source":[{"uri":"${host}/me.png"`);
});

test('pictures out of sight come after those in sight, and those of tabs that were never opened with their tab', async () => {
  await AsyncStorage.setItem('openedTabs', 'tab0,tab1');
  jest.useFakeTimers();
  const photo = (name: string) => <UserImageWithFallback image={{path: `/${name}.png`}} />;
  const pages = (shown?: string) => (
    <View>
      {photo('seen')}
      <VisibilityProvider isShown={shown === 'page'}>{photo('page')}</VisibilityProvider>
      {['tab0', 'tab1', 'tab2'].map(tab => (
        <VisibilityProvider key={tab} isShown={shown === tab} tab={tab}>
          {photo(tab)}
        </VisibilityProvider>
      ))}
    </View>
  );
  const asked = () =>
    ['seen', 'page', 'tab0', 'tab1', 'tab2'].filter(name => drawing().includes(`/${name}.png"}]`));

  const {rerender} = render(pages(), {wrapper});
  await act(() => jest.advanceTimersByTimeAsync(10_000));
  expect(asked()).toEqual(['seen']);
  rerender(pages('tab0'));
  expect(asked()).toEqual(['seen', 'tab0']);

  screen.root
    .findAll(({type, props}) => typeof type === 'string' && props.source?.[0]?.uri?.startsWith(host))
    .forEach(picture => fireEvent(picture, 'load', {nativeEvent: {}}));
  await act(() => jest.advanceTimersByTimeAsync(3000));
  expect(asked()).toEqual(['seen', 'page', 'tab0', 'tab1']);

  rerender(pages('tab2'));
  expect(asked()).toEqual(['seen', 'page', 'tab0', 'tab1', 'tab2']);
  expect(await AsyncStorage.getItem('openedTabs')).toBe('tab0,tab1,tab2');
  jest.useRealTimers();
});
