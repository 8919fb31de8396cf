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

/** Letters that two lines always have room for. */
const LONG_TITLE = 26;

type Props = {
  section: QuestionGroupType;
  question: MultiLineQuestionType;
  /** The value in the title, if another one than the question's own is shown. */
  line?: number;
  hasOtherLines: boolean;
  contestId: string;
  contestRenderType: OpenEnum<ContestRenderTypes>;
  status: QuestionStatus;
};

/** What is asked, with the ways to the question's other lines and to how the statistic counts. */
export const QuestionTitle = memo(({question, line, hasOtherLines, ...place}: Props) => {
  useRerenderOnResize();
  const {i18nKey, additionalOptions} = getQuestionTitle(question, line);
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
              inputs: {...place, question},
            })
          }
        >
          <AltProjectionIndicator width={scaledWidth(22)} color={COLORS.PRIMARY_TEXT} />
        </PressableOpacity>
      )}
      <TextWrapper
        overrideText={text}
        numberOfLines={3}
        style={[styles.title, text.length > LONG_TITLE && styles.longTitle]}
        alternateStyle={question.isPromo ? styles.promoText : styles.quiet}
        italicsStyle={styles.struck}
      />
      {question.statPopup && <StatPopupContent {...question.statPopup} />}
    </View>
  );
});
