import {View} from 'react-native';

import {PressableOpacity, TextWrapper} from '@/components';
import type {I18NType} from '@/utils';

import {themedStyles} from './MultiLineQuestion.styles';

const {styles} = themedStyles;

type Props = {
  title: I18NType;
  isPicked: boolean;
  isDimmed: boolean;
  isPromo: boolean;
  isFlex: boolean;
  onPress: () => void;
};

/** One side of a line. */
export const Choice = ({title, isPicked, isDimmed, isPromo, isFlex, onPress}: Props) => (
  <PressableOpacity
    aria-selected={isPicked}
    onPress={onPress}
    style={[
      styles.choice,
      isPromo && styles.promoChoice,
      isPicked && (isFlex ? styles.pickedFlexChoice : styles.pickedChoice),
    ]}
  >
    <TextWrapper
      {...title}
      interceptTouch
      numberOfLines={2}
      style={[styles.choiceText, isPromo && styles.promoText]}
      alternateStyle={styles.side}
      italicsStyle={styles.struck}
    />
    {isDimmed && <View style={[styles.mask, styles.choiceMask]} />}
  </PressableOpacity>
);
