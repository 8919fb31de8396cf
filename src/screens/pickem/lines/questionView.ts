import {parseMarkup, type TextRun} from '@/components';
import type {ContestRenderTypes} from '@/constants/schema';
import {t} from '@/i18n';
import type {
  ChoiceTuple,
  MultiLineQuestionType,
  OpenEnum,
  QuestionGroupType,
  QuestionLineType,
} from '@/services/records';
import {convertMinimalToI18NType, isDefined} from '@/utils';

const CHOICE_TITLES = 'pickSelection.choiceTitles.multiLine';

export const hasChoiceId = ({c: choices}: QuestionLineType, choiceId?: string) =>
  choices.some(([id]) => id === choiceId);

/** Returns the line with the picked choice, or the question's leading line if there is no pick. */
export function getShownLine({c: lines, pci: leadingIndex}: MultiLineQuestionType, pickedChoiceId?: string) {
  const pickedLine = pickedChoiceId ? lines.find(line => hasChoiceId(line, pickedChoiceId)) : undefined;
  return pickedLine ?? lines[leadingIndex];
}

/** Returns the question's title, such as "9.5 Points". `line` replaces the number. */
export const getQuestionTitle = ({qT: title}: MultiLineQuestionType, line?: number) =>
  convertMinimalToI18NType(isDefined(line) ? {...title, o: {...title.o, line}} : title);

function getDefaultTitleKey(type: string, renderType: OpenEnum<ContestRenderTypes>) {
  if (type === 'over' || type === 'under') return `${CHOICE_TITLES}.regular`;
  if (renderType !== 'wheels') return `${CHOICE_TITLES}.${type}`;
  return `${CHOICE_TITLES}.wheels${type.charAt(0).toUpperCase()}${type.slice(1)}`;
}

/**
 * Returns the title of a choice. Prefers the server's title for the choice's type, then its title for all types, and
 * then the app's default title.
 */
export function getChoiceTitle(
  {choiceTitlesByType, cT: sharedTitle}: MultiLineQuestionType,
  [, type, currentMultiplier]: ChoiceTuple,
  renderType: OpenEnum<ContestRenderTypes>,
  multiplier = currentMultiplier,
) {
  const serverTitle = choiceTitlesByType?.[type] ?? sharedTitle;
  const key = serverTitle ? serverTitle.k : getDefaultTitleKey(type, renderType);
  const values = {...serverTitle?.o, multiplier, type: `${CHOICE_TITLES}.${type}-${renderType}`};
  return parseMarkup(t(key, values));
}

/**
 * Returns the label for screen readers, with words instead of arrows. The label of a boosted choice also contains the
 * original multiplier.
 */
export function getChoiceAccessibilityLabel(title: TextRun[]) {
  const previousMultiplier = title.find(({kind}) => kind === 'italics')?.text;
  const name = title
    .map(({kind, text}) => (kind === 'italics' ? '' : text))
    .join('')
    .replace('🚀', '')
    .replace('↑', () => t(`${CHOICE_TITLES}.over-wheelsSummary`))
    .replace('↓', () => t(`${CHOICE_TITLES}.under-wheelsSummary`))
    .trim();
  return previousMultiplier ? t('pickSelection.boostedChoice', {name, former: previousMultiplier}) : name;
}

/** If the line has only one choice, returns on which side of it to show a lock icon for the missing one. */
export function getLockPosition(
  {renderDisabledChoice = true}: MultiLineQuestionType,
  choices: ChoiceTuple[],
) {
  if (!renderDisabledChoice || choices.length !== 1) return undefined;
  return choices[0]?.[1] === 'over' ? 'after' : 'before';
}

/** Returns a copy of the group that contains only this question. Each pick is stored with such a copy. */
export const toSingleQuestionGroup = (
  group: QuestionGroupType,
  question: MultiLineQuestionType,
): QuestionGroupType => ({
  ...group,
  q: [question],
});
