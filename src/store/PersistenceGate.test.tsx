import {act, render, screen} from '@testing-library/react-native';
import {Text} from 'react-native';
import {PersistenceGate} from './PersistenceGate';

jest.mock('@/platform/credentials', () => ({
  credentialStorage: {
    read: () => new Promise(resolve => (globalThis.answerRead = resolve)),
    write: async () => {},
  },
}));
declare global {
  var answerRead: (text: string | null) => void;
}

const screenOf = (text: string) => (
  <PersistenceGate>
    <Text>{text}</Text>
  </PersistenceGate>
);

test('screens show nothing until the state is restored, and then without being shown again', async () => {
  render(screenOf('Lobby'));
  await act(async () => {});
  expect(screen.toJSON()).toBeNull();

  await act(async () => answerRead(null));
  expect(screen.getByText('Lobby')).toBeVisible();

  render(screenOf('Profile'));
  expect(screen.getByText('Profile')).toBeVisible();
});
