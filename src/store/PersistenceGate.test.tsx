import {act, render, screen} from '@testing-library/react-native';
import {Text} from 'react-native';
import {PersistenceGate} from './PersistenceGate';

jest.mock('@/platform/credentials', () => ({
  credentialStorage: {
    read: () => new Promise(resolve => (globalThis.resolveRead = resolve)),
    write: async () => {},
  },
}));
declare global {
  var resolveRead: (text: string | null) => void;
}

const createScreen = (text: string) => (
  <PersistenceGate>
    <Text>{text}</Text>
  </PersistenceGate>
);

test('PersistenceGate delays the first screen until the state is restored, and renders later screens immediately', async () => {
  render(createScreen('Lobby'));
  await act(async () => {});
  expect(screen.toJSON()).toBeNull();

  await act(async () => resolveRead(null));
  expect(screen.getByText('Lobby')).toBeVisible();

  render(createScreen('Profile'));
  expect(screen.getByText('Profile')).toBeVisible();
});
