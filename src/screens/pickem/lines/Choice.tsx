import {memo, useContext, useMemo} from 'react';
import {View, type ViewStyle} from 'react-native';

import {FieldLock, PressableOpacity, TextWrapper} from '@/components';
import type {ContestRenderTypes} from '@/constants/schema';
import {t} from '@/i18n';
import {useFreshSizes} from '@/platform/dimensions';
import type {ChoiceTuple, MultiLineQuestionType, Open} from '@/services/records';

import {themedStyles} from './MultiLineQuestion.styles';
import {choiceName, choiceTitle} from './questionView';

const {styles} = themedStyles;

/** A pick changes the look around the text, which stays as it is. */
const ChoiceTitle = memo(({text, isPromo}: {text: string; isPromo?: boolean}) => {
  useFreshSizes();
  return (
    <TextWrapper
      interceptTouch
      numberOfLines={2}
      style={[styles.choiceText, isPromo && styles.promoText]}
      alternateStyle={styles.side}
      italicsStyle={styles.struck}
    >
      {text}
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
  const {text, name} = useMemo(() => {
    const {i18nKey, additionalOptions} = choiceTitle(question, choice, contestRenderType, multiplier);
    const text = t(i18nKey, additionalOptions);
    return {text, name: choiceName(text)};
  }, [question, choice, contestRenderType, multiplier]);
  return (
    <PressableOpacity
      accessibilityLabel={name}
      aria-selected={isPicked}
      // As while it is paid for: screen readers press also what takes no fingers.
      disabled={useContext(FieldLock)}
      visualDisable={false}
      countsDoubleTapOnce
      onPress={onPress}
      style={[styles.choice, question.isPromo && styles.promoChoice, isPicked && pickStyle]}
    >
      <ChoiceTitle text={text} isPromo={question.isPromo} />
      {isDimmed && <View style={[styles.mask, styles.choiceMask]} />}
    </PressableOpacity>
  );
}
