/*
 * Turns the translation references in a title's options into strings, and leaves the title's own
 * key for a later translation. Options that it doesn't compute, such as `player`, are copied
 * first, and the computed strings then replace the references of the same name.
 */
import {getStatLabel, type I18NType} from './texts';

type ServerText = Partial<I18NType>;

type QuestionTitleOptions = {
  line?: number;
  statistic?: ServerText;
  periodClassifier?: ServerText;
  opponent?: {name?: ServerText; adjustment?: ServerText};
};

/** Translates the values in a question's title, such as the statistic. Use `t` to translate the title itself. */
export function formatQuestionFullTitle({
  questionTitle: {i18nKey, additionalOptions = {}},
  i18n,
}: {
  questionTitle: I18NType;
  i18n: {tSSR: (text?: ServerText) => string};
}): I18NType {
  const {tSSR} = i18n;
  const {line, statistic, periodClassifier, opponent} = additionalOptions as QuestionTitleOptions;
  // Without a line, `Number(line)` is NaN, which isn't 1, so the statistic keeps its plural.
  return {
    i18nKey,
    additionalOptions: {
      ...additionalOptions,
      statistic: getStatLabel({value: Number(line), label: tSSR(statistic), inclusive: false}),
      periodClassifier: tSSR(periodClassifier),
      opponent: tSSR(opponent?.name),
      adjustment: tSSR(opponent?.adjustment),
    },
  };
}
