import type {ReactNode} from 'react';
import {View} from 'react-native';

import {LoadingSpinner, messagePageStyles as message, ReloadPicks, ScrollView, Text} from '@/components';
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
  /** What was sent in time is taken, however late its answer comes. */
  isSending: boolean;
  children: ReactNode;
};

/** A free game, once there is one to play, and for as long as it can be played. */
export const FreeContestPage = ({contest, isClosed, load, error, isSending, children}: Props) => (
  <View style={styles.screen}>
    {contest && (isClosed && !isSending ? <ClosedContest contestId={contest._id} /> : children)}
    {!contest &&
      (error ? (
        <ReloadPicks error={error} onPress={load} />
      ) : (
        <LoadingSpinner loading color={COLORS.SECONDARY_TEXT} />
      ))}
  </View>
);

/** What the player has said can still be read, and no longer changed. */
function ClosedContest({contestId}: {contestId: string}) {
  const {entry} = useExistingFreeEntry(contestId);
  if (!entry) {
    return (
      <View style={[message.content, message.belowTop, styles.nothing]}>
        <Text accessibilityRole="header" style={message.title}>
          {t('freeToPlay.closed.title')}
        </Text>
        <Text style={message.body}>{t('freeToPlay.closed.content')}</Text>
      </View>
    );
  }
  return (
    <ScrollView reachesScreenBottom contentContainerStyle={styles.closed}>
      <Text accessibilityRole="header" style={styles.notice}>
        {t('freeToPlay.closed.withPicks')}
      </Text>
      <FreePicks entry={entry} />
    </ScrollView>
  );
}

/** The game explains itself behind the top bar's button. */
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
