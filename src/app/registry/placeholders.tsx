import type {ComponentType} from 'react';
import {View} from 'react-native';

import {ModalHeader} from '@/components/modalHeader/ModalHeader';
import {Text} from '@/components/Text';
import {NAVIGATION_SCREENS} from '@/constants/screens';
import {usePlace} from '@/platform/navigation';
import type {ScreenProps} from '@/platform/navigation/types';

import {themedStyles} from './placeholders.styles';

const {ADMIN} = NAVIGATION_SCREENS;

/**
 * What is still to be built. Each entry shows its own name, so that every route can be opened already. Whoever builds
 * one takes it away here.
 */
const names = [
  ADMIN.DASHBOARD,
  ADMIN.USER_SELECTION,
  ADMIN.LOBBY_HEROES,
  ADMIN.CONTEST,
  ADMIN.SPORTSBOOK_TASKS,
  ADMIN.QUESTION_VERIFICATION,
  ADMIN.MULTILINE_VERIFICATION,
] as const;

export type PlannedScreens = {[Name in (typeof names)[number]]: ScreenProps};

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
