import {i18nService, localResourceBundle} from '@/i18n';
import {navigation} from '@/platform/navigation';
import {prepareBackend} from '@/testing/backend';
import {configService} from '@/services/ConfigService';
import {store} from '@/store';
import {setUser} from '@/store/user';

import {useContactCustomerSupport} from './useContactCustomerSupport';

const backend = prepareBackend();
const vendors = globalThis.__sandbox!;
const broken = () => Promise.reject(new Error('broken'));

const order: string[] = [];
const note = (what: string) => async () => void order.push(what);

beforeAll(() => i18nService.initI18n({useLocal: true, local: {en: localResourceBundle}}));
beforeEach(() => {
  order.length = 0;
  vendors.setResult('liveChat.open', note('chat'));
  vendors.setResult('analytics.logEvent', note('report'));
  jest.spyOn(navigation, 'dismissModal').mockImplementation(note('modal is gone'));
  jest.spyOn(navigation, 'showOverlay').mockImplementation(async ({inputs}) => {
    order.push(Object(inputs).i18nKey);
    return '';
  });
  jest.spyOn(configService, 'getUrl').mockReturnValue('mailto:help@zarn.example');
});

const chat = (componentId?: string) =>
  backend.runHook(useContactCustomerSupport, operation => operation.intercomLiveChat(componentId));
const write = () => backend.runHook(useContactCustomerSupport, operation => operation.emailSupport());

test('the chat opens once the modal is gone, and other screens stay', async () => {
  await chat('@helpCenter/contactSupport');
  expect(order).toEqual(['modal is gone', 'chat', 'report']);
  expect(vendors.getCalls('analytics.logEvent')).toEqual([['contactSupport', {method: 'intercom'}]]);
  order.length = 0;
  await chat();
  expect(order).toEqual(['chat', 'report']);
});

test('a chat that stays closed says so', async () => {
  vendors.setResult('liveChat.open', broken);
  await chat();
  expect(order).toEqual(['errorMessaging.localErrors.supportUnavailable.content', 'report']);
});

test.each([
  ['a player', 'Ann_1', 'Question%20about%20Zarn%20Ann_1'],
  ['a visitor', undefined, 'Question%20about%20Zarn%20'],
])('an e-mail of %s is addressed and begun', async (_, username, subject) => {
  store.dispatch(setUser({_id: 'u1', profile: {username}}));
  vendors.setResult('links.open', note('mail'));
  await write();
  expect(vendors.getCalls('links.open')).toEqual([[`mailto:help@zarn.example?subject=${subject}`]]);
  expect(order).toEqual(['mail', 'report']);
  expect(vendors.getCalls('analytics.logEvent')).toEqual([['contactSupport', {method: 'email'}]]);
});

test.each([
  ['mail client', () => vendors.setResult('links.open', broken)],
  ['support address', () => jest.mocked(configService.getUrl).mockReturnValue(undefined)],
])('without a %s the address is shown', async (_, takeAway) => {
  takeAway();
  await write();
  expect(order).toEqual(['helpCenter.contact.mailToError', 'report']);
});
