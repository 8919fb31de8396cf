import {NAVIGATION_SCREENS} from '@/constants/screens';
import {openModalV2, createTitledTopBar, type useNavigation} from '@/navigation';
import {navigation} from '@/platform/navigation';
import type {NavigationOptions, StaticOptions, TopBarComponent} from '@/platform/navigation/types';

import {registeredComponents} from './registerScreens';

const {
  CONTESTS,
  ENTRIES,
  GENERAL,
  HELP_CENTER,
  MULTI_LINE,
  ONBOARDING,
  PICK_SELECTION,
  PROGRESSIVE_ELIMINATION,
  RESPONSIBLE_GAMING,
  VERIFY_IDENTITY,
  WALLET,
} = NAVIGATION_SCREENS;

/** Names that nothing shows yet, and some that nothing ever will. */
const withoutComponent: string[] = [
  ONBOARDING.BIRTHDAY,
  VERIFY_IDENTITY.OUT_OF_ATTEMPTS,
  MULTI_LINE.PICK_EM_LOBBY,
  PICK_SELECTION.REVIEW_PICK_EM_ENTRY,
  HELP_CENTER.FAQ,
  HELP_CENTER.DELETE_USER,
  HELP_CENTER.HOW_TO_PLAY,
  HELP_CENTER.HOW_TO_PLAY_DIRECTIONS,
  HELP_CENTER.PICK_EM_DIRECTIONS,
  RESPONSIBLE_GAMING.PRESSABLE_INFO_ICON,
  CONTESTS.HOME,
  CONTESTS.PICK_EM,
  GENERAL.TOOLTIP,
  PROGRESSIVE_ELIMINATION.HOME,
  PROGRESSIVE_ELIMINATION.PRIMER,
];

test('every name of the table but these is registered', () => {
  const names = Object.keys(registeredComponents);
  const known = Object.values(NAVIGATION_SCREENS).flatMap(entry =>
    typeof entry === 'string' ? [entry] : Object.values<string>(entry),
  );
  expect(names.sort()).toEqual(known.filter(name => !withoutComponent.includes(name)).sort());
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

/** A screen may make its options from the inputs that it requires. */
export const namedAfterInput: StaticOptions = ({title}: {title: string}) => ({
  topBar: createTitledTopBar({overrideText: title}),
});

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
