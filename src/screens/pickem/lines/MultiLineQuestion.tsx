import {deepEqual} from 'fast-equals';
import {memo} from 'react';
import {View} from 'react-native';

import {openDrawer} from '@/app/navigation';
import {AltProjectionIndicator, FixedShadow, LockIcon, PressableOpacity, TextWrapper} from '@/components';
import {ContestRenderTypes, QuestionStatus} from '@/constants/schema';
import {NAVIGATION_SCREENS} from '@/constants/screens';
import {t} from '@/i18n';
import type {MultiLineQuestionType, Open, QuestionGroupType} from '@/services/records';
import {useReduxSelector} from '@/store';
import {COLORS, scaledWidth} from '@/theme';

import {slotsOf} from '../picks/selectionRules';
import {useMakePickEmSelection} from '../picks/useMakePickEmSelection';
import {Choice} from './Choice';
import {themedStyles} from './MultiLineQuestion.styles';
import {choiceTitle, isPickedElsewhere, lockedSide, onlyWith, selectPickOf, shownLine} from './questionView';
import {StatPopupContent} from './StatPopupContent';

const {styles} = themedStyles;

type Props = {
  /** The question's group. */
  section: QuestionGroupType;
  question: MultiLineQuestionType;
  contestId: string;
  contestRenderType?: Open<ContestRenderTypes>;
  isLastItem?: boolean;
  /** The group is a promotion. */
  promoSection?: boolean;
  /** False where each line has a row of its own: the row keeps to its line, whatever is picked. */
  renderSelection?: boolean;
  /** In the review of an entry. */
  forSummary?: boolean;
  /** Of the questions that the screen was opened with. */
  status?: QuestionStatus;
  /** After a tap on any choice, also a refused one. */
  onSelection?: () => void;
};

/** Letters that two lines always have room for. */
const LONG_TITLE = 26;

const LockedChoice = () => (
  <View style={styles.lockedChoice}>
    <LockIcon width={scaledWidth(24)} color={COLORS.SECONDARY_TEXT} />
  </View>
);

function Question({
  section,
  question,
  contestId,
  contestRenderType = ContestRenderTypes.multiLine,
  isLastItem = false,
  promoSection = false,
  renderSelection = true,
  forSummary = false,
  status = QuestionStatus.available,
  onSelection,
}: Props) {
  const scope = {contestId, contestRenderType};
  const slots = slotsOf(question, section, contestRenderType);
  const pick = useReduxSelector(selectPickOf(scope, question._id, slots));
  const {selectChoice} = useMakePickEmSelection({
    ...scope,
    questionId: question._id,
    sportdataKeys: slots,
    selectionData: onlyWith(section, question),
  });

  const {title, choices} = shownLine(question, renderSelection ? pick.answer : undefined);
  const titleText = t(title.i18nKey, title.additionalOptions);
  const isPromo = Boolean(question.isPromo);
  const isDimmed = pick.isTaken || isPickedElsewhere(choices, pick.answer);
  const hasLock = !renderSelection && !promoSection && !forSummary;
  const lock = hasLock ? lockedSide(question, choices) : undefined;

  const row = (
    <View
      style={[
        styles.row,
        section.periodClassifier !== 'fullGame' && styles.tallRow,
        isLastItem ? styles.lastRow : styles.separator,
      ]}
    >
      <View style={styles.titleArea}>
        {question.c.length > 1 && !forSummary && (
          <PressableOpacity
            accessibilityLabel={t('multiLine.pickSelection.alternateProjections')}
            hitSlop={10}
            onPress={() =>
              openDrawer({
                screen: NAVIGATION_SCREENS.MULTI_LINE.PROJECTIONS_OVERLAY,
                inputs: {...scope, section, question, status},
              })
            }
          >
            <AltProjectionIndicator width={scaledWidth(22)} color={COLORS.PRIMARY_TEXT} />
          </PressableOpacity>
        )}
        <TextWrapper
          overrideText={titleText}
          numberOfLines={3}
          style={[styles.title, titleText.length > LONG_TITLE && styles.longTitle]}
          alternateStyle={isPromo ? styles.promoText : styles.quiet}
          italicsStyle={styles.struck}
        />
        {question.statPopup && <StatPopupContent {...question.statPopup} />}
      </View>
      <View style={styles.choices}>
        {lock === 'before' && <LockedChoice />}
        {choices.map(choice => {
          const [id, type, multiplier] = choice;
          const isPicked = id === pick.answer;
          const shown = isPicked ? (pick.multiplier ?? multiplier) : multiplier;
          return (
            <Choice
              key={id}
              title={choiceTitle(question, [id, type, shown], contestRenderType)}
              isPicked={isPicked}
              isDimmed={Boolean(pick.answer) && !isPicked && !isDimmed}
              isPromo={isPromo}
              isFlex={pick.isFlex}
              onPress={() => {
                selectChoice({choiceId: id, multiplier});
                onSelection?.();
              }}
            />
          );
        })}
        {lock === 'after' && <LockedChoice />}
      </View>
      {isDimmed && <View style={styles.mask} />}
    </View>
  );
  if (!promoSection) return row;
  return (
    <View style={styles.promoFrame}>
      <FixedShadow style={styles.promoShadow}>{row}</FixedShadow>
    </View>
  );
}

/**
 * A question with its sides to pick. Contests have thousands, and lists hand them new records at every reply: a row is
 * drawn again only when its own question says something else, or the entry being built does about it.
 */
export const MultiLineQuestion = memo(
  Question,
  (before, after) => before.isLastItem === after.isLastItem && deepEqual(before.question, after.question),
);
