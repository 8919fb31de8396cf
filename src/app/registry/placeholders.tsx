import type {ComponentType} from 'react';
import {View} from 'react-native';

import {ModalHeader} from '@/components/modalHeader/ModalHeader';
import {Text} from '@/components/Text';
import {NAVIGATION_SCREENS} from '@/constants/screens';
import {usePlace} from '@/platform/navigation';
import type {ScreenProps} from '@/platform/navigation/types';

import {themedStyles} from './placeholders.styles';

const {ADMIN, FTP, GAME_SCORE, MULTI_SPORT} = NAVIGATION_SCREENS;

/**
 * What is still to be built. Each entry shows its own name, so that every route can be opened already. Whoever builds
 * one takes it away here.
 */
const names = [
  GAME_SCORE.CONTEST,
  MULTI_SPORT.CONTEST,
  FTP.HOW_TO_PLAY,
  ADMIN.DASHBOARD,
  ADMIN.USER_SELECTION,
  ADMIN.LOBBY_HEROES,
  ADMIN.CONTEST,
  ADMIN.SPORTSBOOK_TASKS,
  ADMIN.QUESTION_VERIFICATION,
  ADMIN.MULTILINE_VERIFICATION,
  ADMIN.NOT_SUPPORTED,
] as const;

/** What some of them are given already; a screen that is built says so itself, by its props. */
type PlannedProps = {
  [GAME_SCORE.CONTEST]: FreeContest;
  [MULTI_SPORT.CONTEST]: FreeContest;
};
type FreeContest = {contestId: string; title?: string; questionStatuses?: string[]};

type Planned<Name extends string> = {
  [Each in Name]: Each extends keyof PlannedProps ? PlannedProps[Each] : ScreenProps;
};
export type PlannedScreens = Planned<(typeof names)[number]>;

const {styles} = themedStyles;

/** What covers others can be closed again. */
function Placeholder({name, componentId, instanceId}: ScreenProps & {name: string}) {
  const place = usePlace(instanceId);
  return (
    <View style={styles.screen}>
      {place === 'modal' && <ModalHeader componentId={componentId} />}
      {place === 'overlay' && <ModalHeader componentId={instanceId} isOverlay />}
      <View style={styles.container}>
        <Text style={styles.name}>{name}</Text>
      </View>
    </View>
  );
}

export const placeholders: {[name: string]: () => ComponentType<ScreenProps>} = Object.fromEntries(
  names.map(name => [name, () => (props: ScreenProps) => <Placeholder {...props} name={name} />]),
);
