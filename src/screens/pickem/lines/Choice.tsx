import {memo, useContext, useMemo} from 'react';
import {View, type ViewStyle} from 'react-native';

import {FieldsLockedContext, PressableOpacity, TextWrapper, type TextRun} from '@/components';
import type {ContestRenderTypes} from '@/constants/schema';
import {useRerenderOnResize} from '@/platform/dimensions';
import type {ChoiceTuple, MultiLineQuestionType, OpenEnum} from '@/services/records';

import {getChoiceAccessibilityLabel, getChoiceTitle} from './choiceTitle';
import {styles} from './MultiLineQuestion.styles';

/** Memoized because picking a choice only changes the border around its title. */
const ChoiceTitle = memo(({title, isPromo}: {title: TextRun[]; isPromo?: boolean}) => {
  useRerenderOnResize();
  return (
    <TextWrapper
      interceptTouch
      numberOfLines={2}
      style={[styles.choiceText, isPromo && styles.promoText]}
      alternateStyle={styles.choiceType}
      italicsStyle={styles.strikethrough}
    >
      {title}
    </TextWrapper>
  );
});

type Props = {
  question: MultiLineQuestionType;
  choice: ChoiceTuple;
  /** The pick's stored multiplier, if it differs from the one in `choice`. */
  multiplier?: number;
  contestRenderType: OpenEnum<ContestRenderTypes>;
  isPicked: boolean;
  isDimmed: boolean;
  pickStyle: ViewStyle;
  onPress: () => void;
};

/** Button for one choice of a line, such as over or under. */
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
  const isLocked = useContext(FieldsLockedContext);
  return (
    <PressableOpacity
      accessibilityLabel={getChoiceAccessibilityLabel(title)}
      aria-selected={isPicked}
      // During a payment, the review screen ignores touches, but screen readers could still press the button.
      disabled={isLocked}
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
