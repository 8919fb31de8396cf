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

const ownHeader = Product.select({
  default: require('@/assets/multisportQuestionHeaderBackground.png'),
  sports_tessel: require('@/assets/multisportQuestionHeaderBackgroundTessel.png'),
});
/** In characters; a longer title takes more than two lines, for which the header has no room. */
const LONG_TITLE = 40;

type Props = {
  question: Question;
  selections?: MultiSportAnswer;
  /** An empty number takes the answer away. */
  setMultiSportAnswer: (questionId: string, answer: MultiSportAnswer, index: number) => void;
  onBlur: (index: number) => void;
  index: number;
};

/** One question with what it takes to answer it. */
export function MultiSportQuestion({question, selections, setMultiSportAnswer, onBlur, index}: Props) {
  const {_id, type, title, titleLine2, subTitle, theme} = question;
  const [hasPicture, setHasPicture] = useState(false);
  // Their colour was chosen for the picture; without it they stand on another ground.
  const colored = hasPicture && theme?.fontColor && {color: theme.fontColor};
  return (
    <ScrollView contentContainerStyle={styles.question}>
      <View style={styles.header}>
        <ImageWrapper
          key={theme?.image?.path}
          {...theme?.image}
          {...styles.headerPicture}
          resizeMode="cover"
          fallback={ownHeader}
          replacesFailedPhotos
          onLoadedChange={setHasPicture}
        />
        <View style={styles.headerTexts}>
          <Text
            accessibilityRole="header"
            style={[styles.title, title.length > LONG_TITLE && styles.longTitle, colored]}
          >
            {titleLine2 ? `${title}\n${titleLine2}` : title}
          </Text>
          {subTitle && <Text style={[styles.subTitle, colored]}>{subTitle}</Text>}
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
        <Text style={styles.newKind}>{t('multiSport.newKindOfQuestion')}</Text>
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
  selected: boolean;
  onChoiceSelection: (choiceId: string) => void;
};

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
