/*
 * Tests contacting support by chat and by email, with the vendor calls, navigation and
 * configuration replaced by fakes. The fakes append to one shared array, so the tests can check
 * the order of the steps as well as their presence. The setup before each test installs fakes that
 * succeed, and individual tests replace one of them to simulate a failure.
 */
import {i18nService, localResourceBundle} from '@/i18n';
import {navigation} from '@/platform/navigation';
import {prepareBackend} from '@/testing/backend';
import {configService} from '@/services/ConfigService';
import {store} from '@/store';
import {setUser} from '@/store/user';

import {useContactCustomerSupport} from './useContactCustomerSupport';

const backend = prepareBackend();
const vendors = globalThis.__sandbox!;
/**
 * A function, so that the rejected promise is created only when the fake is called. A promise
 * rejected in advance could be reported as unhandled.
 */
const rejectWithError = () => Promise.reject(new Error('broken'));

const calls: string[] = [];
const recordCall = (name: string) => async () => void calls.push(name);

// The email test compares the translated subject, so real English texts must be loaded first.
beforeAll(() => i18nService.initI18n({useLocal: true, local: {en: localResourceBundle}}));
beforeEach(() => {
  // Empties the array in place, because the fakes hold a reference to this same array.
  calls.length = 0;
  vendors.setResult('liveChat.open', recordCall('chat'));
  vendors.setResult('analytics.logEvent', recordCall('log event'));
  jest.spyOn(navigation, 'dismissModal').mockImplementation(recordCall('dismiss modal'));
  // Records the message key, which identifies the banner shown. `Object(inputs)` allows the
  // property access even if `inputs` is undefined.
  jest.spyOn(navigation, 'showOverlay').mockImplementation(async ({inputs}) => {
    calls.push(Object(inputs).i18nKey);
    return '';
  });
  jest.spyOn(configService, 'getUrl').mockReturnValue('mailto:help@zarn.example');
});

const openChat = (componentId?: string) =>
  backend.runHook(useContactCustomerSupport, operation => operation.intercomLiveChat(componentId));
const openEmail = () => backend.runHook(useContactCustomerSupport, operation => operation.emailSupport());

test('intercomLiveChat dismisses the given modal before it opens the chat', async () => {
  await openChat('@helpCenter/contactSupport');
  expect(calls).toEqual(['dismiss modal', 'chat', 'log event']);
  expect(vendors.getCalls('analytics.logEvent')).toEqual([['contactSupport', {method: 'intercom'}]]);
  // Drops the entries of the first run so that the next expectation covers only the run without a
  // modal.
  calls.length = 0;
  await openChat();
  expect(calls).toEqual(['chat', 'log event']);
});

test('intercomLiveChat shows an error if the chat fails to open', async () => {
  vendors.setResult('liveChat.open', rejectWithError);
  await openChat();
  // The attempt is logged even though the chat failed, and only after the error is shown.
  expect(calls).toEqual(['errorMessaging.localErrors.supportUnavailable.content', 'log event']);
});

// Spaces are encoded as `%20`. Without a username, the space before it remains, which explains the
// `%20` at the end of the second subject.
test.each([
  ['a player', 'Ann_1', 'Question%20about%20Zarn%20Ann_1'],
  ['a signed-out visitor', undefined, 'Question%20about%20Zarn%20'],
])(
  'emailSupport opens an email draft with the support address and a subject for %s',
  async (_, username, subject) => {
    store.dispatch(setUser({_id: 'u1', profile: {username}}));
    vendors.setResult('links.open', recordCall('email'));
    await openEmail();
    expect(vendors.getCalls('links.open')).toEqual([[`mailto:help@zarn.example?subject=${subject}`]]);
    expect(calls).toEqual(['email', 'log event']);
    expect(vendors.getCalls('analytics.logEvent')).toEqual([['contactSupport', {method: 'email'}]]);
  },
);

test.each([
  ['no email app opens', () => vendors.setResult('links.open', rejectWithError)],
  ['no support address is configured', () => jest.mocked(configService.getUrl).mockReturnValue(undefined)],
])('emailSupport shows the support address in a banner if %s', async (_, simulateFailure) => {
  // Runs after `beforeEach`, so it overrides the fakes that were installed there. Calling it while
  // the table is built would have no lasting effect.
  simulateFailure();
  await openEmail();
  expect(calls).toEqual(['helpCenter.contact.mailToError', 'log event']);
});
