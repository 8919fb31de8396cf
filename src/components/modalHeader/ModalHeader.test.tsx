/*
 * Checks how the header closes, when it calls `onDismiss` and what it shows beside a logo. The
 * spies resolve without closing anything, so the tests emit `modalDismissed` themselves to play
 * the part of the navigation library.
 */
import {Text} from 'react-native';
import {fireEvent, render, screen} from '@testing-library/react-native';

import {i18nService} from '@/i18n';
import {navigation} from '@/platform/navigation';
import {emit} from '@/platform/navigation/events';

import {ModalHeader} from './ModalHeader';

const dismissModal = jest.spyOn(navigation, 'dismissModal').mockResolvedValue();
const dismissOverlay = jest.spyOn(navigation, 'dismissOverlay').mockResolvedValue();

beforeAll(() =>
  i18nService.initI18n({useLocal: true, local: {en: {title: 'Deposit', subtitle: 'Since 2020'}}}),
);
// Clears the recorded calls but keeps the resolved results, so the call counts below start from
// zero in each test.
beforeEach(() => jest.clearAllMocks());

// The first two columns only complete the test's name. The last is the number of `onDismiss` calls
// expected after the dismissal event.
test.each([
  ['a modal', 'calls onDismiss', false, dismissModal, 1],
  ['an overlay', 'does not call onDismiss', true, dismissOverlay, 0],
])(
  'the close button of ModalHeader dismisses %s and %s',
  (_container, _onDismiss, isOverlay, dismiss, dismissCalls) => {
    const onDismiss = jest.fn();
    const {unmount} = render(<ModalHeader componentId="@a/b" isOverlay={isOverlay} onDismiss={onDismiss} />);

    fireEvent.press(screen.getByRole('button', {name: 'Close'}));
    expect(dismiss).toHaveBeenCalledWith('@a/b');
    // The sum over both spies shows that the other dismiss method wasn't called as well.
    expect(dismissModal.mock.calls.length + dismissOverlay.mock.calls.length).toBe(1);
    expect(onDismiss).not.toHaveBeenCalled();

    // The event comes after unmounting, so a modal's callback must outlive its component.
    unmount();
    emit('modalDismissed', {stackId: 'modal-@a/b', modalsRemaining: 0});
    expect(onDismiss).toHaveBeenCalledTimes(dismissCalls);
  },
);

test('ModalHeader calls onDismiss only once when two modals with the same screen close', () => {
  const onDismiss = jest.fn();
  render(<ModalHeader componentId="@a/b" onDismiss={onDismiss} />);
  // Both events carry the same `stackId`, so the ID alone can't tell which modal closed. The
  // second event must not trigger the callback again.
  emit('modalDismissed', {stackId: 'modal-@a/b', modalsRemaining: 1});
  emit('modalDismissed', {stackId: 'modal-@a/b', modalsRemaining: 0});
  expect(onDismiss).toHaveBeenCalledTimes(1);
});

test('ModalHeader hides the logo subtitle, but not the title, if overrideLogo is set', () => {
  const header = {
    componentId: '@a/b',
    showLogo: true,
    title: {i18nKey: 'title'},
    logoSubtitle: {i18nKey: 'subtitle'},
  };
  const {rerender} = render(<ModalHeader {...header} />);
  expect(screen.getByText('Since 2020')).toBeOnTheScreen();

  // Adds `overrideLogo` and keeps `logoSubtitle`, so the subtitle disappears because of the
  // override and not because of a missing prop.
  rerender(<ModalHeader {...header} overrideLogo={<Text>Logo</Text>} />);
  expect(screen.getByText('Logo')).toBeOnTheScreen();
  expect(screen.queryByText('Since 2020')).toBeNull();
  expect(screen.getByRole('header', {name: 'Deposit'})).toBeOnTheScreen();
});
