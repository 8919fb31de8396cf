import type {ReactNode} from 'react';
import {View} from 'react-native';

import {LoadingSpinner, ReloadPicks} from '@/components';
import {PressableIconTypes} from '@/constants/presentation';
import type {ContentTypes} from '@/constants/remoteConfig';
import type {ContestRenderTypes} from '@/constants/schema';
import {NAVIGATION_SCREENS} from '@/constants/screens';
import type {NavigationOptions} from '@/platform/navigation/types';
import {COLORS} from '@/theme';
import type {OperationError} from '@/utils';

import {themedStyles} from './freeGames.styles';

const {FTP, GENERAL} = NAVIGATION_SCREENS;

type Props = {error?: OperationError | null; reload: () => void; children?: ReactNode};

/** A free game, once there is one to play. An earlier attempt to read it may fail after a later one has brought it. */
export const FreeContestPage = ({error, reload, children}: Props) => (
  <View style={themedStyles.styles.screen}>
    {children ??
      (error ? (
        <ReloadPicks error={error} onPress={reload} />
      ) : (
        <LoadingSpinner loading color={COLORS.SECONDARY_TEXT} />
      ))}
  </View>
);

/** The game explains itself behind the top bar's button. */
export const explainedBy =
  (howToPlayContent: ContentTypes, contestType: ContestRenderTypes) =>
  ({contestId}: {contestId: string}): NavigationOptions => ({
    bottomTabs: {visible: false},
    topBar: {
      rightButtons: [
        {
          id: 'info',
          component: {
            name: GENERAL.ICON_BUTTON,
            alignment: 'center',
            inputs: {
              iconName: PressableIconTypes.INFO,
              screen: FTP.HOW_TO_PLAY,
              additionalOptions: {contestId, howToPlayContent, contestType},
            },
          },
        },
      ],
    },
  });
