import type {ReactNode} from 'react';
import {View} from 'react-native';

import {LoadingSpinner, messagePageStyles, ReloadPicks, ScrollView, Text} from '@/components';
import {PressableIconTypes} from '@/constants/presentation';
import type {ContentTypes} from '@/constants/remoteConfig';
import type {ContestRenderTypes} from '@/constants/schema';
import {NAVIGATION_SCREENS} from '@/constants/screens';
import {t} from '@/i18n';
import type {NavigationOptions} from '@/platform/navigation/types';
import {FreePicks} from '@/screens/shared/freePicks/FreePicks';
import {COLORS} from '@/theme';
import type {OperationError} from '@/utils';

import {styles} from './freeGames.styles';
import {useExistingFreeEntry} from './useExistingFreeEntry';
import type {useFreeContest} from './useFreeContest';

const {FTP, GENERAL} = NAVIGATION_SCREENS;

type Props = ReturnType<typeof useFreeContest> & {
  error?: OperationError | null;
  /** Keeps `children` visible if the contest closes during a submission. The server may still accept the picks. */
  isSubmitting: boolean;
  /** The pick form. */
  children: ReactNode;
};

/** Screen for a free contest, including its loading, error, and closed states. */
export function FreeContestPage({contest, isClosed, load, error, isSubmitting, children}: Props) {
  const isReadOnly = isClosed && !isSubmitting;
  return (
    <View style={styles.screen}>
      {!contest && !error && <LoadingSpinner loading color={COLORS.SECONDARY_TEXT} />}
      {!contest && error && <ReloadPicks error={error} onPress={load} />}
      {contest && isReadOnly && <ClosedContest contestId={contest._id} />}
      {contest && !isReadOnly && children}
    </View>
  );
}

/** Shows the player's submitted picks, or a message if there are none. */
function ClosedContest({contestId}: {contestId: string}) {
  const {entry} = useExistingFreeEntry(contestId);
  if (!entry) {
    return (
      <View style={[messagePageStyles.content, messagePageStyles.belowTop, styles.closedMessage]}>
        <Text accessibilityRole="header" style={messagePageStyles.title}>
          {t('freeToPlay.closed.title')}
        </Text>
        <Text style={messagePageStyles.body}>{t('freeToPlay.closed.content')}</Text>
      </View>
    );
  }
  return (
    <ScrollView reachesScreenBottom contentContainerStyle={styles.closedPicks}>
      <Text accessibilityRole="header" style={styles.notice}>
        {t('freeToPlay.closed.withPicks')}
      </Text>
      <FreePicks entry={entry} />
    </ScrollView>
  );
}

/** Creates screen options with an info button that opens the game's instructions. */
export const createHowToPlayOptions =
  (howToPlayContent: ContentTypes, contestType: ContestRenderTypes) =>
  ({contestId}: {contestId: string}): NavigationOptions => ({
    bottomTabs: {visible: false},
    topBar: {
      rightButtons: [
        {
          id: 'info',
          component: {
            name: GENERAL.ICON_BUTTON,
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
