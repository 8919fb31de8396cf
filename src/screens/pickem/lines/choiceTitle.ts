import {parseMarkup, type TextRun} from '@/components';
import type {ContestRenderTypes} from '@/constants/schema';
import {t} from '@/i18n';
import type {ChoiceTuple, MultiLineQuestionType, OpenEnum} from '@/services/records';
import {convertMinimalToI18NType} from '@/utils';

const TITLES = 'pickSelection.choiceTitles.multiLine';

function getDefaultTitleKey(choiceType: string, renderType: OpenEnum<ContestRenderTypes>) {
  if (choiceType === 'over' || choiceType === 'under') return `${TITLES}.regular`;
  if (renderType !== 'wheels') return `${TITLES}.${choiceType}`;
  const capitalizedType = choiceType.charAt(0).toUpperCase() + choiceType.slice(1);
  return `${TITLES}.wheels${capitalizedType}`;
}

/** Returns the title of a choice, such as "↑ 1.5x". The server can override the default title. */
export function getChoiceTitle(
  {choiceTitlesByType, cT: titleForAllTypes}: MultiLineQuestionType,
  [, choiceType, currentMultiplier]: ChoiceTuple,
  renderType: OpenEnum<ContestRenderTypes>,
  multiplier = currentMultiplier,
) {
  const serverTitle = convertMinimalToI18NType(choiceTitlesByType?.[choiceType] ?? titleForAllTypes);
  const titleKey = serverTitle?.i18nKey ?? getDefaultTitleKey(choiceType, renderType);
  // Some titles contain "$t({{type}})", which inserts the translation with this key.
  const typeNameKey = `${TITLES}.${choiceType}-${renderType}`;
  return parseMarkup(t(titleKey, {...serverTitle?.additionalOptions, multiplier, type: typeNameKey}));
}

/** Titles of boosted choices also contain the original multiplier. It's marked up as italics. */
const isOriginalMultiplier = ({kind}: TextRun) => kind === 'italics';

/** Returns the label for screen readers, with words instead of arrows. */
export function getChoiceAccessibilityLabel(title: TextRun[]) {
  const originalMultiplier = title.find(isOriginalMultiplier)?.text;
  const currentTitle = title
    .filter(run => !isOriginalMultiplier(run))
    .map(({text}) => text)
    .join('');
  const label = currentTitle
    .replace('🚀', '')
    .replace('↑', () => t(`${TITLES}.over-wheelsSummary`))
    .replace('↓', () => t(`${TITLES}.under-wheelsSummary`))
    .trim();
  if (!originalMultiplier) return label;
  return t('pickSelection.boostedChoice', {name: label, former: originalMultiplier});
}
