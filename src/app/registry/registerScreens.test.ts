import {openModalV2, type useNavigation} from '@/app/navigation';
import {NAVIGATION_SCREENS} from '@/constants/screens';
import {navigation} from '@/platform/navigation';
import type {NavigationOptions, TopBarComponent} from '@/platform/navigation/types';

import {registeredComponents} from './registerScreens';

const {ENTRIES, GENERAL, HELP_CENTER, ONBOARDING, WALLET} = NAVIGATION_SCREENS;

test('each of the 95 screens and top-bar components is registered once, under a name of the table', () => {
  const names = registeredComponents.map(({screenName}) => screenName);
  const known = Object.values(NAVIGATION_SCREENS).flatMap(entry =>
    typeof entry === 'string' ? [entry] : Object.values<string>(entry),
  );
  expect(new Set(names).size).toBe(95);
  expect(names).toHaveLength(95);
  expect(names.filter(name => !known.includes(name))).toEqual([]);
});

type Push = ReturnType<typeof useNavigation>['push'];

/** Never runs: the compiler complains wherever an expected error is missing. */
export function shownScreens(push: Push) {
  void push({name: WALLET.WITHDRAWALS});
  void push({name: ONBOARDING.LOGIN, inputs: {email: 'ann@example.test'}});
  void push({name: ONBOARDING.RESET_PASSWORD, inputs: {code: '1234'}});
  openModalV2({screen: ENTRIES.MODAL, inputs: {entryId: 'e1', contestId: 'c1'}});

  // @ts-expect-error: no screen has this name
  void push({name: '@wallet/deposits'});
  // @ts-expect-error: a name that nothing is registered under
  openModalV2({screen: HELP_CENTER.DELETE_USER});
  // @ts-expect-error: stands in top bars only
  void push({name: ONBOARDING.TOP_BAR_TEXT});
  // @ts-expect-error: an input that this screen doesn't take
  void push({name: ONBOARDING.LOGIN, inputs: {username: 'ann'}});
  // @ts-expect-error: another screen's input
  openModalV2({screen: WALLET.WITHDRAWALS, inputs: {email: 'ann@example.test'}});
  // @ts-expect-error: an input of another type
  openModalV2({screen: ONBOARDING.LOGIN, inputs: {email: 5}});
  // @ts-expect-error: inputs are required
  void push({name: ONBOARDING.RESET_PASSWORD});
  // @ts-expect-error: one of them is missing
  void navigation.showOverlay({name: ENTRIES.MODAL, inputs: {entryId: 'e1'}});
  // @ts-expect-error: the same in a root
  void navigation.setRoot({stack: {children: [{name: ONBOARDING.RESET_PASSWORD, inputs: {}}]}});
  // @ts-expect-error: and in a modal's stack
  void navigation.showModal({children: [{name: 'Profile'}]});
}

export const topBars: NavigationOptions['topBar'][] = [
  {title: {component: {name: GENERAL.ZARN_LOGO}}},
  // @ts-expect-error: a screen is no title
  {title: {component: {name: WALLET.WITHDRAWALS}}},
];

export const buttons: TopBarComponent[] = [
  {name: GENERAL.ICON_BUTTON, inputs: {screen: HELP_CENTER.CONTACT_SUPPORT}},
  // @ts-expect-error: the button must know the modal that it closes
  {name: GENERAL.CLOSE_MODAL},
  // @ts-expect-error: the button opens a screen that doesn't exist
  {name: GENERAL.ICON_BUTTON, inputs: {screen: 'support'}},
];
