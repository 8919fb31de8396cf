/*
 * Draws a full-screen message with a heading, a text, a picture and a single button. It keeps no
 * state and decides nothing: the caller supplies all content and the action.
 */
import type {ReactNode} from 'react';
import {View} from 'react-native';

import {PrimaryButton} from '@/components/buttons/PrimaryButton';
import {Text} from '@/components/Text';
import {BackgroundSvg, type BackgroundSvgPaths} from '@/illustrations';
import {scaledWidth} from '@/utils/scaling';

import {themedStyles} from './FailureScreen.styles';

const {styles} = themedStyles;

type Props = {
  background: BackgroundSvgPaths;
  title: string;
  body: string;
  /**
   * Stands between the texts and the button. With null, the column spreads just those two.
   */
  picture: ReactNode;
  button: string;
  onPress: () => void;
};

/** Stands in for the whole client when it can't go on: says why and offers the one way out. */
export function FailureScreen({background, title, body, picture, button, onPress}: Props) {
  // The background comes first among the siblings, so the column is painted over it.
  return (
    <View style={styles.screen}>
      <BackgroundSvg background={background} top={scaledWidth(5)} />
      <View style={styles.column}>
        <View style={styles.header}>
          <Text style={styles.title} accessibilityRole="header">
            {title}
          </Text>
          <Text style={styles.body}>{body}</Text>
        </View>
        {picture}
        <PrimaryButton text={button} onPress={onPress} style={styles.button} />
      </View>
    </View>
  );
}
