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

const unusedNames: string[] = [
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

test('every screen in NAVIGATION_SCREENS is registered, except for the unused ones', () => {
  const registeredNames = Object.keys(registeredComponents);
  const allNames = Object.values(NAVIGATION_SCREENS).flatMap(entry =>
    typeof entry === 'string' ? [entry] : Object.values<string>(entry),
  );
  expect(registeredNames.sort()).toEqual(allNames.filter(name => !unusedNames.includes(name)).sort());
});

type Push = ReturnType<typeof useNavigation>['push'];

/** Only checked by the compiler, which reports an error if a line after `@ts-expect-error` has no type error. */
export function checkScreenTypes(push: Push) {
  void push({name: WALLET.WITHDRAWALS});
  void push({name: ONBOARDING.LOGIN, inputs: {email: 'ann@example.test'}});
  void push({name: ONBOARDING.RESET_PASSWORD, inputs: {code: '1234'}});
  openModalV2({screen: ENTRIES.MODAL, inputs: {entryId: 'e1', contestId: 'c1'}});

  // @ts-expect-error: no screen has this name
  void push({name: '@wallet/deposits'});
  // @ts-expect-error: no component is registered for this name
  openModalV2({screen: HELP_CENTER.DELETE_USER});
  // @ts-expect-error: this component is only for top bars
  void push({name: ONBOARDING.TOP_BAR_TEXT});
  // @ts-expect-error: this screen has no such input
  void push({name: ONBOARDING.LOGIN, inputs: {username: 'ann'}});
  // @ts-expect-error: only another screen has this input
  openModalV2({screen: WALLET.WITHDRAWALS, inputs: {email: 'ann@example.test'}});
  // @ts-expect-error: the input has the wrong type
  openModalV2({screen: ONBOARDING.LOGIN, inputs: {email: 5}});
  // @ts-expect-error: this screen requires inputs
  void push({name: ONBOARDING.RESET_PASSWORD});
  // @ts-expect-error: a required input is missing
  void navigation.showOverlay({name: ENTRIES.MODAL, inputs: {entryId: 'e1'}});
  // @ts-expect-error: a required input is missing in a root
  void navigation.setRoot({stack: {children: [{name: ONBOARDING.RESET_PASSWORD, inputs: {}}]}});
  // @ts-expect-error: no screen has this name
  void navigation.showModal({children: [{name: 'Profile'}]});
}

/** Options can depend on required inputs. */
export const titleFromInput: StaticOptions = ({title}: {title: string}) => ({
  topBar: createTitledTopBar({overrideText: title}),
});

export const topBars: NavigationOptions['topBar'][] = [
  {title: {component: {name: GENERAL.ZARN_LOGO}}},
  // @ts-expect-error: a screen can't be a title
  {title: {component: {name: WALLET.WITHDRAWALS}}},
];

export const buttons: TopBarComponent[] = [
  {name: GENERAL.ICON_BUTTON, inputs: {screen: HELP_CENTER.CONTACT_SUPPORT}},
  // @ts-expect-error: the button requires the ID of the modal that it closes
  {name: GENERAL.CLOSE_MODAL},
  // @ts-expect-error: the button opens a screen that doesn't exist
  {name: GENERAL.ICON_BUTTON, inputs: {screen: 'support'}},
];
