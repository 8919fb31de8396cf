import {memo, useContext, useMemo} from 'react';
import {View, type ViewStyle} from 'react-native';

import {FieldLock, PressableOpacity, TextWrapper, type Run} from '@/components';
import type {ContestRenderTypes} from '@/constants/schema';
import {useFreshSizes} from '@/platform/dimensions';
import type {ChoiceTuple, MultiLineQuestionType, Open} from '@/services/records';

import {styles} from './MultiLineQuestion.styles';
import {choiceName, choiceTitle} from './questionView';

/** A pick changes the look around the text, which stays as it is. */
const ChoiceTitle = memo(({title, isPromo}: {title: Run[]; isPromo?: boolean}) => {
  useFreshSizes();
  return (
    <TextWrapper
      interceptTouch
      numberOfLines={2}
      style={[styles.choiceText, isPromo && styles.promoText]}
      alternateStyle={styles.side}
      italicsStyle={styles.struck}
    >
      {title}
    </TextWrapper>
  );
});

type Props = {
  question: MultiLineQuestionType;
  choice: ChoiceTuple;
  /** What the choice pays, if the entry knows better than the question. */
  multiplier?: number;
  contestRenderType: Open<ContestRenderTypes>;
  isPicked: boolean;
  isDimmed: boolean;
  pickStyle: ViewStyle;
  onPress: () => void;
};

/** One side of a line. */
export function Choice({
  question,
  choice,
  multiplier,
  contestRenderType,
  isPicked,
  isDimmed,
  pickStyle,
  onPress,
}: Props) {
  const title = useMemo(
    () => choiceTitle(question, choice, contestRenderType, multiplier),
    [question, choice, contestRenderType, multiplier],
  );
  return (
    <PressableOpacity
      accessibilityLabel={choiceName(title)}
      aria-selected={isPicked}
      // As while it is paid for: screen readers press also what takes no fingers.
      disabled={useContext(FieldLock)}
      visualDisable={false}
      countsDoubleTapOnce
      onPress={onPress}
      style={[styles.choice, question.isPromo && styles.promoChoice, isPicked && pickStyle]}
    >
      <ChoiceTitle title={title} isPromo={question.isPromo} />
      {isDimmed && <View style={[styles.mask, styles.choiceMask]} />}
    </PressableOpacity>
  );
}
