/*
 * Builds screens that show an empty page and offer only an info button in the top bar. A factory
 * attaches an `options` function to each component, and that function turns the screen's inputs
 * into a button that opens the matching guide.
 */
import type {FunctionComponent} from 'react';
import {View} from 'react-native';

import {PressableIconTypes} from '@/constants/presentation';
import type {PickEmContestRenderTypes} from '@/constants/schema';
import {NAVIGATION_SCREENS} from '@/constants/screens';
import type {NavigationOptions, ScreenProps} from '@/platform/navigation/types';
import {BASE_CONTAINER, COLORS, createThemedStyles} from '@/theme';

const {styles} = createThemedStyles({
  base: {page: {...BASE_CONTAINER}},
  editions: {sports_tessel: {page: {backgroundColor: COLORS.BASE_BACKGROUND}}},
});

/**
 * `renderType` is handed to the guide as `contestRenderType`, the name that `PickEmPrimer`
 * declares in its props.
 */
type Inputs = {contestId: string; renderType?: PickEmContestRenderTypes};
type Guide =
  typeof NAVIGATION_SCREENS.PICK_SELECTION.PICK_EM_PRIMER | typeof NAVIGATION_SCREENS.WHEELS.HOW_TO_PLAY;

/** Creates screen options with an info button that opens `guide`. */
const createOptions =
  (guide: Guide) =>
  ({contestId, renderType}: Inputs): NavigationOptions => ({
    bottomTabs: {visible: false},
    topBar: {
      rightButtons: [
        {
          id: 'info',
          component: {
            name: NAVIGATION_SCREENS.GENERAL.ICON_BUTTON,
            inputs: {
              iconName: PressableIconTypes.INFO,
              screen: guide,
              additionalOptions: {showRules: true, contestId, contestRenderType: renderType},
            },
          },
        },
      ],
    },
  });

/**
 * `options` is a function and not a plain object, because the button has to carry the `contestId`
 * of the contest being opened.
 */
type RulesOnlyScreen = FunctionComponent<ScreenProps & Inputs> & {options: ReturnType<typeof createOptions>};

/** Creates an empty screen for a discontinued contest type, with an info button that opens the rules. */
const createRulesOnlyScreen = (guide: Guide): RulesOnlyScreen =>
  Object.assign(() => <View style={styles.page} />, {options: createOptions(guide)});

/**
 * The two screens differ only in the guide behind the button.
 */
export const PickEmContest = createRulesOnlyScreen(NAVIGATION_SCREENS.PICK_SELECTION.PICK_EM_PRIMER);
export const WheelsPickSelection = createRulesOnlyScreen(NAVIGATION_SCREENS.WHEELS.HOW_TO_PLAY);
