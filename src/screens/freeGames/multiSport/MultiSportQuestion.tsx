/*
 * Draws one question page: a header with the title over an image, then the input that suits the
 * question's `type`. Both inputs report through `setMultiSportAnswer`, a choice as `choiceId` and
 * a number as `choiceValue`, so each call carries a whole new answer with just one of the two. The
 * parent keeps the answer and passes it back as `selections`. The only state here is whether the
 * header image has loaded.
 */
import {useState} from 'react';
import {View} from 'react-native';

import {ImageWrapper, MultiSportChoice, PressableOpacity, ScrollView, Text} from '@/components';
import {Product} from '@/constants/edition';
import {t} from '@/i18n';
import type {
  MultipleChoiceOption,
  MultiSportAnswer,
  MultiSportQuestion as Question,
} from '@/services/records';
import {COLORS, scaledWidth} from '@/theme';

import {styles} from './multiSport.styles';
import {MultiSportExactStat} from './MultiSportExactStat';

/**
 * Chosen once, when the module loads. Each `require` needs a literal path, because the bundler
 * resolves assets at build time.
 */
const defaultHeaderImage = Product.select({
  default: require('@/assets/multisportQuestionHeaderBackground.png'),
  sports_tessel: require('@/assets/multisportQuestionHeaderBackgroundTessel.png'),
});
/** Length in characters. Longer titles use a smaller font to fit on two lines. */
const MAX_LARGE_TITLE_LENGTH = 40;

type Props = {
  question: Question;
  /**
   * Undefined while the question has no answer. No choice is then selected, and the number field
   * starts empty.
   */
  selections?: MultiSportAnswer;
  /** Called with an empty `choiceValue` when the player removes the answer. */
  setMultiSportAnswer: (questionId: string, answer: MultiSportAnswer, index: number) => void;
  /**
   * Called only for the number field, and not if its text is invalid. The index lets the parent
   * ignore a blur that comes from a page it has already left.
   */
  onBlur: (index: number) => void;
  index: number;
};

/** Shows a question with its choices or a number field. */
export function MultiSportQuestion({question, selections, setMultiSportAnswer, onBlur, index}: Props) {
  const {_id, type, title, titleLine2, subTitle, theme} = question;
  // Starts as false, so the header texts keep their stylesheet colors until the image reports that
  // it has loaded.
  const [isImageLoaded, setIsImageLoaded] = useState(false);
  // The theme's font color is readable only on the theme's image.
  const themeColor = isImageLoaded && theme?.fontColor && {color: theme.fontColor};
  return (
    <ScrollView contentContainerStyle={styles.question}>
      <View style={styles.header}>
        <ImageWrapper
          key={theme?.image?.path}
          {...theme?.image}
          {...styles.headerImage}
          resizeMode="cover"
          fallback={defaultHeaderImage}
          replacesFailedPhotos
          onLoadedChange={setIsImageLoaded}
        />
        <View style={styles.headerTexts}>
          <Text
            accessibilityRole="header"
            style={[styles.title, title.length > MAX_LARGE_TITLE_LENGTH && styles.longTitle, themeColor]}
          >
            {titleLine2 ? `${title}\n${titleLine2}` : title}
          </Text>
          {subTitle && <Text style={[styles.subTitle, themeColor]}>{subTitle}</Text>}
        </View>
      </View>
      {type === 'genericMultipleChoice' &&
        question.choices?.map(choice => (
          <MultiSportGenericChoice
            key={choice._id}
            choice={choice}
            theme={theme}
            selected={selections?.choiceId === choice._id}
            onChoiceSelection={choiceId => setMultiSportAnswer(_id, {choiceId}, index)}
          />
        ))}
      {type !== 'genericMultipleChoice' && type !== 'exactStat' && (
        <Text style={styles.unsupportedType}>{t('multiSport.newKindOfQuestion')}</Text>
      )}
      {type === 'exactStat' && (
        <MultiSportExactStat
          label={title}
          range={question.range}
          currentValue={selections?.choiceValue}
          onSubmitEditing={choiceValue => setMultiSportAnswer(_id, {choiceValue}, index)}
          onBlur={() => onBlur(index)}
        />
      )}
    </ScrollView>
  );
}

type ChoiceProps = {
  choice: MultipleChoiceOption;
  theme: Question['theme'];
  /**
   * Derived by comparing the choice's ID with the answer's `choiceId`, so selecting another choice
   * deselects this one without any state here.
   */
  selected: boolean;
  /**
   * Passes only the choice's ID. The question adds its own ID and index before telling the parent.
   */
  onChoiceSelection: (choiceId: string) => void;
};

/**
 * The label is built from the title and subtitle, and `filter(Boolean)` prevents a trailing comma
 * when there's no subtitle. Unlike in the header, the theme's font color doesn't wait for the
 * image, because the choice is given its own `color`.
 */
const MultiSportGenericChoice = ({choice, theme, selected, onChoiceSelection}: ChoiceProps) => (
  <PressableOpacity
    accessibilityLabel={[choice.title, choice.subtitle].filter(Boolean).join(', ')}
    aria-selected={selected}
    onPress={() => onChoiceSelection(choice._id)}
    style={styles.choice}
  >
    <MultiSportChoice
      width={scaledWidth(327)}
      color={theme?.choiceColor ?? COLORS.DARK_GREY}
      title={choice.title}
      subTitle={choice.subtitle}
      fontColor={theme?.fontColor}
      selected={selected}
    />
  </PressableOpacity>
);
