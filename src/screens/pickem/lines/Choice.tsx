import {memo, useContext} from 'react';
import {View, type ViewStyle} from 'react-native';

import {FieldLock, PressableOpacity, TextWrapper} from '@/components';
import type {ContestRenderTypes} from '@/constants/schema';
import {useFreshSizes} from '@/platform/dimensions';
import type {ChoiceTuple, MultiLineQuestionType, Open} from '@/services/records';

import {themedStyles} from './MultiLineQuestion.styles';
import {choiceTitle} from './questionView';

const {styles} = themedStyles;

type TitleProps = {
  question: MultiLineQuestionType;
  choice: ChoiceTuple;
  /** What the choice pays, if the entry knows better than the question. */
  multiplier?: number;
  contestRenderType: Open<ContestRenderTypes>;
};

/** A pick changes the look around the text, which stays as it is. */
const ChoiceTitle = memo(({question, choice, multiplier, contestRenderType}: TitleProps) => {
  useFreshSizes();
  return (
    <TextWrapper
      {...choiceTitle(question, choice, contestRenderType, multiplier)}
      interceptTouch
      numberOfLines={2}
      style={[styles.choiceText, question.isPromo && styles.promoText]}
      alternateStyle={styles.side}
      italicsStyle={styles.struck}
    />
  );
});

type Props = TitleProps & {isPicked: boolean; isDimmed: boolean; pickStyle: ViewStyle; onPress: () => void};

/** One side of a line. */
export const Choice = ({isPicked, isDimmed, pickStyle, onPress, ...title}: Props) => (
  <PressableOpacity
    aria-selected={isPicked}
    // As while it is paid for: screen readers press also what takes no fingers.
    disabled={useContext(FieldLock)}
    visualDisable={false}
    countsDoubleTapOnce
    onPress={onPress}
    style={[styles.choice, title.question.isPromo && styles.promoChoice, isPicked && pickStyle]}
  >
    <ChoiceTitle {...title} />
    {isDimmed && <View style={[styles.mask, styles.choiceMask]} />}
  </PressableOpacity>
);
