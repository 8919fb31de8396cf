import type {ReactNode} from 'react';
import {View} from 'react-native';

import {messagePageStyles as styles, PrimaryButton, Text} from '@/components';
import {BackgroundSvg, type BackgroundSvgPaths} from '@/illustrations';
import {hp, scaledWidth} from '@/theme';

/** On low screens it leaves room for what stands around it. */
export const getImageWidth = () => Math.min(scaledWidth(311), hp(38));

const column = {flex: 1, alignItems: 'center', justifyContent: 'space-evenly'} as const;

type Props = {
  background: BackgroundSvgPaths;
  title: string;
  body: string;
  image: ReactNode;
  button: string;
  onPress: () => void;
  /** Another way out, under the first. */
  children?: ReactNode;
};

/** Stands in for a screen, or for the whole client, that can't go on: says why and offers the way out. */
export function FallbackScreen({background, title, body, image, button, onPress, children}: Props) {
  return (
    <View style={styles.page}>
      <BackgroundSvg background={background} top={scaledWidth(5)} />
      <View style={column}>
        <View style={styles.content}>
          <Text style={styles.title} accessibilityRole="header">
            {title}
          </Text>
          <Text style={styles.body}>{body}</Text>
        </View>
        {image}
        <View>
          <PrimaryButton text={button} onPress={onPress} style={styles.button} />
          {children}
        </View>
      </View>
    </View>
  );
}
