/*
 * Renders marked-up text and checks which text appears and what presses on its links set off.
 * Navigation calls are spied on and resolve without opening anything, while calls to the
 * platform's links are read from a global sandbox. Both are reset before each test, because the
 * tests count calls or read the first one.
 */
import {fireEvent, render, screen, userEvent, waitFor} from '@testing-library/react-native';

import {i18nService, localResourceBundle} from '@/i18n';
import {navigation} from '@/platform/navigation';

import {TextWrapper} from './TextWrapper';

const sandbox = globalThis.__sandbox!;
const showModal = jest.spyOn(navigation, 'showModal').mockResolvedValue();
const showOverlay = jest.spyOn(navigation, 'showOverlay').mockResolvedValue('');

// Returns the result so that Jest waits for it. The first test needs the English texts as soon as
// it renders.
beforeAll(() => i18nService.initI18n({useLocal: true, local: {en: localResourceBundle}}));
beforeEach(() => {
  // Clears the recorded calls but keeps the resolved values set above, so the spies still replace
  // the real navigation.
  jest.clearAllMocks();
  sandbox.reset();
});

// An empty override counts as missing. The second text passes a list of keys whose first key
// doesn't exist, so its text comes from the second key. The third has no key and falls through to
// its children.
test('TextWrapper prefers overrideText to i18nKey and children, unless it is empty', () => {
  render(
    <>
      <TextWrapper overrideText="Override" i18nKey="entries.empty.open" />
      <TextWrapper overrideText="" i18nKey={['no.such.key', 'entries.empty.open']} />
      <TextWrapper overrideText="">Children</TextWrapper>
    </>,
  );
  expect(screen.getByText('Override')).toBeOnTheScreen();
  expect(screen.getByText('No Open Entries')).toBeOnTheScreen();
  expect(screen.getByText('Children')).toBeOnTheScreen();
});

test('internal links open in the app, external links in the browser, and invalid links do nothing', () => {
  // The third link has a URL but an unknown target, and the fourth has a valid target but no URL,
  // so each is invalid for one reason only.
  const text =
    '@@https://a.example;internal;Terms@@ @@https://b.example;external;Rules@@ @@c;unknown;Invalid@@ @@;internal;Empty@@';
  render(<TextWrapper>{text}</TextWrapper>);

  fireEvent.press(screen.getByText('Terms'));
  expect(showModal.mock.calls[0]?.[0].children[0]).toMatchObject({
    name: '@general/webview',
    inputs: {source: 'https://a.example'},
  });
  fireEvent.press(screen.getByText('Rules'));
  expect(sandbox.getCalls('links.open')).toEqual([['https://b.example']]);

  // Runs without an action get no link role, which leaves Terms and Rules.
  expect(screen.getAllByRole('link')).toHaveLength(2);
  fireEvent.press(screen.getByText('Invalid'));
  fireEvent.press(screen.getByText('Empty'));
  expect(showModal).toHaveBeenCalledTimes(1);
});

test('only links to support and responsible gaming close the surrounding message', () => {
  // Returns undefined, which lets the screens open. Only false would mean that the message is
  // already closing.
  const dismiss = jest.fn();
  const onPress = jest.fn();
  render(
    <TextWrapper dismiss={dismiss} onPress={onPress}>
      {'!!Settings!! %%Support%% ##Gaming## &&Custom&&'}
    </TextWrapper>,
  );

  fireEvent.press(screen.getByText('Settings'));
  fireEvent.press(screen.getByText('Custom'));
  expect(sandbox.getCalls('links.openSettings')).toHaveLength(1);
  expect(onPress).toHaveBeenCalledTimes(1);
  // Must come before the next presses, because the final count alone couldn't show which runs
  // closed the message.
  expect(dismiss).not.toHaveBeenCalled();

  fireEvent.press(screen.getByText('Support'));
  fireEvent.press(screen.getByText('Gaming'));
  expect(dismiss).toHaveBeenCalledTimes(2);
  expect(showModal.mock.calls.map(([stack]) => stack.children[0])).toMatchObject([
    {name: '@helpCenter/contactSupport'},
    {name: '@responsibleGaming/home', inputs: {isModal: true}},
  ]);
});

test.each([
  ['1-800-426-2537', 'tel:1-800-426-2537', 'helpCenter.contact.phoneError'],
  ['help@zarn.example', 'mailto:help@zarn.example', 'helpCenter.contact.mailToError'],
])('tapping %s shows a banner if no app can open %s', async (contact, url, i18nKey) => {
  sandbox.setResult('links.open', () => Promise.reject(new Error('No app')));
  render(<TextWrapper>{`Support: ${contact}`}</TextWrapper>);

  fireEvent.press(screen.getByText(contact));

  expect(sandbox.getCalls('links.open')).toEqual([[url]]);
  // The URL is opened during the press itself, but the rejection is handled later, so only the
  // banner has to be awaited.
  await waitFor(() =>
    expect(showOverlay.mock.calls[0]?.[0].inputs).toMatchObject({i18nKey, type: 'info', autoDismiss: true}),
  );
});

test('a text with interceptTouch has no links and ignores taps', async () => {
  const onPress = jest.fn();
  render(
    <TextWrapper interceptTouch onPress={onPress}>
      {'&&Custom&& %%Support%%'}
    </TextWrapper>,
  );
  await userEvent.press(screen.getByText('Custom'));
  await userEvent.press(screen.getByText('Support'));
  expect(onPress).not.toHaveBeenCalled();
  expect(showModal).not.toHaveBeenCalled();
  expect(screen.queryByRole('link')).toBeNull();
});
