/*
 * Checks, using the calls recorded by a sandbox, that background push messages are handled on
 * Android and that just the data-only ones with a title are displayed.
 */
import {Platform} from 'react-native';

import {pushNotificationListeners} from './pushNotificationListeners';

const sandbox = globalThis.__sandbox!;

test('on Android, the app displays a notification for data-only push messages with a title', async () => {
  pushNotificationListeners();
  // The platform isn't Android yet, so no handler is registered.
  expect(sandbox.getCalls('push.setBackgroundMessageHandler')).toEqual([]);

  jest.replaceProperty(Platform, 'OS', 'android');
  sandbox.setResult('notices.createChannel', 'channel');
  pushNotificationListeners();
  const messages = [
    {data: {title: 'You won', body: '$5'}},
    {data: {title: 'You won'}},
    {data: {title: 'Shown already'}, notification: {title: 'Shown already'}},
    {data: {body: 'Without title'}},
    {},
  ];
  messages.forEach(message => sandbox.emitEvent('push.setBackgroundMessageHandler', message));
  // The handler awaits the channel before it displays anything, so let its promises settle first.
  await new Promise(setImmediate);

  expect(sandbox.getCalls('notices.createChannel')[0]).toEqual([
    {id: 'zarn-dfs', name: 'Zarn DFS Push Notifications'},
  ]);
  expect(sandbox.getCalls('notices.display')).toEqual([
    [{channelId: 'channel', title: 'You won', body: '$5'}],
    [{channelId: 'channel', title: 'You won'}],
  ]);
});
