import {Platform} from 'react-native';

import {pushNotificationListeners} from './pushNotificationListeners';

const sandbox = globalThis.__sandbox!;

test('Android shows the messages that nobody else shows, each on the one channel', async () => {
  pushNotificationListeners();
  expect(sandbox.callsOf('push.setBackgroundMessageHandler')).toEqual([]);

  jest.replaceProperty(Platform, 'OS', 'android');
  sandbox.answer('notices.createChannel', 'channel');
  pushNotificationListeners();
  const messages = [
    {data: {title: 'You won', body: '$5'}},
    {data: {title: 'You won'}},
    {data: {title: 'Shown already'}, notification: {title: 'Shown already'}},
    {data: {body: 'Nameless'}},
    {},
  ];
  messages.forEach(message => sandbox.deliver('push.setBackgroundMessageHandler', message));
  await new Promise(setImmediate);

  expect(sandbox.callsOf('notices.createChannel')[0]).toEqual([
    {id: 'zarn-dfs', name: 'Zarn DFS Push Notifications'},
  ]);
  expect(sandbox.callsOf('notices.display')).toEqual([
    [{channelId: 'channel', title: 'You won', body: '$5'}],
    [{channelId: 'channel', title: 'You won'}],
  ]);
});
