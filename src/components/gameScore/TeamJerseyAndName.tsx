/*
 * Shows a team's image above its name, with a bundled default kit as the fallback image.
 */
import {View, type StyleProp, type TextStyle} from 'react-native';

import {ImageWrapper} from '@/components/images/ImageWrapper';
import {Text} from '@/components/Text';
import type {Team} from '@/services/records';

import {styles} from './gameScore.styles';

type Props = {
  team: Pick<Team, 'name' | 'image'>;
  imageStyle?: {width: number; height: number};
  textStyle?: StyleProp<TextStyle>;
};

/**
 * The key remounts the image when its path changes, so no state carries over from the previous
 * one. `imageStyle` is spread last of the two and therefore overrides any size in `image`.
 */
export const TeamJerseyAndName = ({team: {name, image}, imageStyle = styles.jersey, textStyle}: Props) => (
  <View style={styles.jerseyAndName}>
    <ImageWrapper
      key={image?.path}
      {...image}
      {...imageStyle}
      resizeMode="cover"
      replacesFailedPhotos
      fallback={require('@/assets/default_kit.png')}
    />
    <Text style={[styles.teamName, textStyle]}>{name}</Text>
  </View>
);
