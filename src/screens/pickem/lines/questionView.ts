import {parseMarkup, type TextRun} from '@/components';
import {SportdataSelections, type ContestRenderTypes} from '@/constants/schema';
import {t} from '@/i18n';
import type {
  ChoiceTuple,
  MultiLineQuestionType,
  OpenEnum,
  QuestionGroupType,
  QuestionLineType,
} from '@/services/records';
import {
  selectPickEmChoiceMultipliers,
  selectPickEmPrizeType,
  selectPickEmQuestionAnswer,
  selectPickEmRewardId,
  selectPickEmSportDataSelections,
  type RootState,
} from '@/store';
import type {ContestScope} from '@/store/contests';
import {convertMinimalToI18NType, isDefined} from '@/utils';

const CHOICE_TITLES = 'pickSelection.choiceTitles.multiLine';

const sides = ['over', 'under', 'binaryOver', 'binaryUnder', 'positionOver', 'positionUnder'];

/**
 * A question as far as it can be played: without lines and sides that the backend left empty, or that are newer than
 * this client and so have no name, and led by the same line as before. Nothing of a question can be shown that has no
 * title or no lines.
 */
export function toPlayableQuestion(sent?: Partial<MultiLineQuestionType>): MultiLineQuestionType | undefined {
  if (!sent?.qT?.k || !sent.c) return undefined;
  const question = sent as MultiLineQuestionType;
  const isNamed = (type?: string) =>
    Boolean(type && (sides.includes(type) || sent.choiceTitlesByType?.[type]));
  const isOffered = (choice?: ChoiceTuple | null) =>
    Boolean(choice?.[0] && isNamed(choice[1]) && isDefined(choice[2]));
  if (question.c.every((line?: Partial<QuestionLineType> | null) => line?.c?.every(isOffered)))
    return question;

  const leading = question.c[question.pci];
  const lines = question.c.filter(line => line?.c?.some(isOffered));
  const c = lines.map(line => ({...line, c: line.c.filter(isOffered)}));
  return c.length ? {...question, c, pci: Math.max(0, lines.indexOf(leading!))} : undefined;
}

export const hasChoiceId = ({c: choices}: QuestionLineType, choiceId?: string) =>
  choices.some(([id]) => id === choiceId);

/** The picked line where a row stands for the whole question, else the one that the question leads with. */
export const getShownLine = ({c: lines, pci}: MultiLineQuestionType, answer?: string) =>
  (answer ? lines.find(line => hasChoiceId(line, answer)) : undefined) ?? lines[pci];

/** The question's title, which names the value of the line shown. */
export const getQuestionTitle = ({qT}: MultiLineQuestionType, line?: number) =>
  convertMinimalToI18NType(isDefined(line) ? {...qT, o: {...qT.o, line}} : qT);

function ownTitle(type: string, renderType: OpenEnum<ContestRenderTypes>) {
  if (type === 'over' || type === 'under') return 'regular';
  return renderType === 'wheels' ? `wheels${type.charAt(0).toUpperCase()}${type.slice(1)}` : type;
}

export function getChoiceTitle(
  {choiceTitlesByType, cT}: MultiLineQuestionType,
  [, type, ownMultiplier]: ChoiceTuple,
  renderType: OpenEnum<ContestRenderTypes>,
  multiplier = ownMultiplier,
) {
  const {k, o} = choiceTitlesByType?.[type] ?? cT ?? {k: `${CHOICE_TITLES}.${ownTitle(type, renderType)}`};
  return parseMarkup(t(k, {...o, multiplier, type: `${CHOICE_TITLES}.${type}-${renderType}`}));
}

/** What a choice with this title is called: voices skip arrows, and say a price that is struck out like any other. */
export function getChoiceAccessibilityLabel(title: TextRun[]) {
  const former = title.find(({kind}) => kind === 'italics')?.text;
  const name = title
    .map(({kind, text}) => (kind === 'italics' ? '' : text))
    .join('')
    .replace('🚀', '')
    .replace('↑', () => t(`${CHOICE_TITLES}.over-wheelsSummary`))
    .replace('↓', () => t(`${CHOICE_TITLES}.under-wheelsSummary`))
    .trim();
  return former ? t('pickSelection.boostedChoice', {name, former}) : name;
}

/** On which side of a line's only choice a lock stands for the missing one. */
export function getLockPosition(
  {renderDisabledChoice = true}: MultiLineQuestionType,
  choices: ChoiceTuple[],
) {
  if (!renderDisabledChoice || choices.length !== 1) return undefined;
  return choices[0]?.[1] === 'over' ? 'after' : 'before';
}

/** What the entry being built says about one question: whoever reads it is drawn again only for the question's pick. */
export const selectQuestionPick = (scope: ContestScope, questionId: string) => (state: RootState) => {
  const answer = selectPickEmQuestionAnswer({...scope, questionId})(state);
  return {
    answer,
    multiplier: answer ? selectPickEmChoiceMultipliers(scope)(state)?.[answer] : undefined,
    prizeType: answer ? selectPickEmPrizeType(scope)(state) : 'default',
  };
};

/** Whether a pick on the question would push out another one. */
export const selectWouldReplacePick =
  (scope: ContestScope, questionId: string, slots: string[]) => (state: RootState) => {
    const holders = selectPickEmSportDataSelections(scope)(state);
    return slots.some(slot => {
      const holder = holders[slot];
      // The slot of a reward that was taken back stays marked, though nothing is in it.
      if (holder === SportdataSelections.boostApplied) return Boolean(selectPickEmRewardId(scope)(state));
      return Boolean(holder) && holder !== questionId;
    });
  };

/** A pick on another line than the shown one leaves all of its choices dim. */
export const isPickOnOtherLine = (choices: ChoiceTuple[], answer?: string) =>
  Boolean(answer) && !choices.some(([id]) => id === answer);

/** The group as it is kept with a pick, for when the contest has it no more. */
export const toSingleQuestionGroup = (
  group: QuestionGroupType,
  question: MultiLineQuestionType,
): QuestionGroupType => ({
  ...group,
  q: [question],
});
