/*
 * Renders a question's title between two optional buttons: one opens a drawer with the other
 * lines, the other explains the statistic. The text is built from the question and an optional
 * replacement number, then translated, and its length picks the font size. Props that the title
 * itself doesn't need are collected and handed to the drawer.
 */
import {memo} from 'react';
import {View} from 'react-native';

import {AltProjectionIndicator, PressableOpacity, TextWrapper} from '@/components';
import type {ContestRenderTypes, QuestionStatus} from '@/constants/schema';
import {NAVIGATION_SCREENS} from '@/constants/screens';
import {t} from '@/i18n';
import {openDrawer} from '@/navigation';
import {useRerenderOnResize} from '@/platform/dimensions';
import type {MultiLineQuestionType, OpenEnum, QuestionGroupType} from '@/services/records';
import {COLORS, scaledWidth} from '@/theme';

import {styles} from './MultiLineQuestion.styles';
import {getQuestionTitle} from './questionView';
import {StatPopupContent} from './StatPopupContent';

/** Length in characters. Longer titles use a smaller font, because they may need a third line. */
const MAX_TWO_LINE_LENGTH = 26;

type Props = {
  section: QuestionGroupType;
  question: MultiLineQuestionType;
  /** The number to beat. Defaults to the one in `question`. */
  line?: number;
  /**
   * `MultiLineQuestion` passes false for a question with a single line and on the review screen,
   * which removes the drawer button.
   */
  hasOtherLines: boolean;
  contestId: string;
  contestRenderType: OpenEnum<ContestRenderTypes>;
  status: QuestionStatus;
};

/** Title of a question, with buttons that open its other lines and explain its statistic. */
export const QuestionTitle = memo(({question, line, hasOtherLines, ...overlayInputs}: Props) => {
  // `memo` skips this component when its props are unchanged, even if the parent re-renders after
  // a resize. It therefore needs its own subscription, or the sizes from `scaledWidth` would stay
  // outdated.
  useRerenderOnResize();
  const {i18nKey, additionalOptions} = getQuestionTitle(question, line);
  // Translated before rendering because the font depends on the final text: 26 characters keep the
  // normal style, 27 add `longTitle`.
  const text = t(i18nKey, additionalOptions);
  return (
    <View style={styles.titleArea}>
      {hasOtherLines && (
        <PressableOpacity
          accessibilityLabel={t('multiLine.pickSelection.alternateProjections')}
          hitSlop={10}
          onPress={() =>
            openDrawer({
              screen: NAVIGATION_SCREENS.MULTI_LINE.PROJECTIONS_OVERLAY,
              inputs: {...overlayInputs, question},
            })
          }
        >
          <AltProjectionIndicator width={scaledWidth(22)} color={COLORS.PRIMARY_TEXT} />
        </PressableOpacity>
      )}
      <TextWrapper
        overrideText={text}
        numberOfLines={3}
        style={[styles.title, text.length > MAX_TWO_LINE_LENGTH && styles.longTitle]}
        alternateStyle={question.isPromo ? styles.promoText : styles.secondaryText}
        italicsStyle={styles.strikethrough}
      />
      {question.statPopup && <StatPopupContent {...question.statPopup} />}
    </View>
  );
});
