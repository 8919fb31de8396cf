import type {ReactNode} from 'react';
import {View} from 'react-native';

import {messagePageStyles as styles, PrimaryButton, Text} from '@/components';
import {BackgroundSvg, type BackgroundSvgPaths} from '@/illustrations';
import {hp, scaledWidth} from '@/theme';

/** Returns a smaller width on short screens, to leave space for the text and the buttons. */
export const getImageWidth = () => Math.min(scaledWidth(311), hp(38));

const columnStyle = {flex: 1, alignItems: 'center', justifyContent: 'space-evenly'} as const;

type Props = {
  background: BackgroundSvgPaths;
  title: string;
  body: string;
  image: ReactNode;
  button: string;
  onPress: () => void;
  /** A second button below the first. */
  children?: ReactNode;
};

/** Full-screen message with an image and one or two buttons, such as an error or a required update. */
export function FallbackScreen({background, title, body, image, button, onPress, children}: Props) {
  return (
    <View style={styles.page}>
      <BackgroundSvg background={background} top={scaledWidth(5)} />
      <View style={columnStyle}>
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
