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

type Inputs = {contestId: string; renderType?: PickEmContestRenderTypes};
type Guide =
  typeof NAVIGATION_SCREENS.PICK_SELECTION.PICK_EM_PRIMER | typeof NAVIGATION_SCREENS.WHEELS.HOW_TO_PLAY;

const withGuide =
  (screen: Guide) =>
  ({contestId, renderType}: Inputs): NavigationOptions => ({
    bottomTabs: {visible: false},
    topBar: {
      rightButtons: [
        {
          id: 'info',
          component: {
            name: NAVIGATION_SCREENS.GENERAL.ICON_BUTTON,
            alignment: 'center',
            inputs: {
              iconName: PressableIconTypes.INFO,
              screen,
              additionalOptions: {showRules: true, contestId, contestRenderType: renderType},
            },
          },
        },
      ],
    },
  });

type EmptyScreen = FunctionComponent<ScreenProps & Inputs> & {options: ReturnType<typeof withGuide>};

/** The older contests have nothing to pick any more, but their rules. */
const explainedBy = (screen: Guide): EmptyScreen =>
  Object.assign(() => <View style={styles.page} />, {options: withGuide(screen)});

export const PickEmContest = explainedBy(NAVIGATION_SCREENS.PICK_SELECTION.PICK_EM_PRIMER);
export const WheelsPickSelection = explainedBy(NAVIGATION_SCREENS.WHEELS.HOW_TO_PLAY);
