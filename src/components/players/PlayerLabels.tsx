import {View} from 'react-native';

import {Text} from '@/components/Text';
import {tSSR} from '@/i18n';
import type {PlayerImageData} from '@/services/records';

import {styles} from './players.styles';

export type LabelTexts = Partial<Pick<PlayerImageData, 'abbreviation' | 'bottomText'>>;

/** Labels on a player image: the team's abbreviation at the top, and text from the server at the bottom. */
export const PlayerLabels = ({abbreviation, bottomText, width}: LabelTexts & {width: number}) => (
  <>
    {bottomText && (
      <View style={[styles.bottomBar, {width}]}>
        <Text numberOfLines={1} ellipsizeMode="tail" style={styles.bottomText}>
          {tSSR(bottomText)}
        </Text>
      </View>
    )}
    {Boolean(abbreviation) && (
      <View style={styles.label}>
        <Text style={styles.labelText}>{abbreviation}</Text>
      </View>
    )}
  </>
);
