import {memo, useContext, useMemo} from 'react';
import {View, type ViewStyle} from 'react-native';

import {FieldsLockedContext, PressableOpacity, TextWrapper, type TextRun} from '@/components';
import type {ContestRenderTypes} from '@/constants/schema';
import {useRerenderOnResize} from '@/platform/dimensions';
import type {ChoiceTuple, MultiLineQuestionType, OpenEnum} from '@/services/records';

import {styles} from './MultiLineQuestion.styles';
import {getChoiceAccessibilityLabel, getChoiceTitle} from './questionView';

/** A pick changes the look around the text, which stays as it is. */
const ChoiceTitle = memo(({title, isPromo}: {title: TextRun[]; isPromo?: boolean}) => {
  useRerenderOnResize();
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
  contestRenderType: OpenEnum<ContestRenderTypes>;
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
    () => getChoiceTitle(question, choice, contestRenderType, multiplier),
    [question, choice, contestRenderType, multiplier],
  );
  return (
    <PressableOpacity
      accessibilityLabel={getChoiceAccessibilityLabel(title)}
      aria-selected={isPicked}
      // As while it is paid for: screen readers press also what takes no fingers.
      disabled={useContext(FieldsLockedContext)}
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
