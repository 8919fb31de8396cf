import type {ReactNode} from 'react';
import {View} from 'react-native';

import {getDrawerHeightLimits, PressableOpacity} from '@/components';
import type {QuestionStatus} from '@/constants/schema';
import {NAVIGATION_SCREENS} from '@/constants/screens';
import {tSSR} from '@/i18n';
import {openDrawer} from '@/navigation';
import type {MultiLineQuestionType, QuestionGroupType} from '@/services/records';
import {COLORS, createThemedStyles} from '@/theme';
import {convertMinimalToI18NType, type MinimalI18NType} from '@/utils';

import {OverUnderSectionHeader} from '../lines/OverUnderSectionHeader';
import {MultiLineQuestionManagement} from './MultiLineQuestionManagement';

const {styles} = createThemedStyles({
  base: {
    panel: {
      alignItems: 'center',
      width: '100%',
      backgroundColor: COLORS.BASE_SURFACE,
    },
  },
});

/** The server counts down to the group's lock, which says nothing about one question. */
const NEVER = '9999-12-31T00:00:00.000Z';

/** What is asked, without the line: promotions would mark its place. */
function statisticOf({qT, isPromo}: MultiLineQuestionType) {
  const {line: _, ...values} = qT.o ?? {};
  return {k: isPromo ? 'pickSelection.questionTitles.binaryLine' : qT.k, o: values};
}

const subjectOf = ({title}: QuestionGroupType, statistic: MinimalI18NType) =>
  [title, statistic].map(text => tSSR(convertMinimalToI18NType(text))).join('\n');

type Props = {
  section: QuestionGroupType;
  question: MultiLineQuestionType;
  contestId: string;
  status: QuestionStatus;
  children: ReactNode;
};

/** A question's row that opens what an operator can do with the question, when it is held. */
export function ManagedQuestion({section, question, contestId, status, children}: Props) {
  const statistic = statisticOf(question);
  const manage = () =>
    openDrawer({
      screen: NAVIGATION_SCREENS.GENERAL.MODAL_OVERLAY,
      inputs: {
        titleKey: 'multiLine.pickSelection.questionManagement',
        children: (
          <View style={[styles.panel, getDrawerHeightLimits()]}>
            <OverUnderSectionHeader
              section={{...section, lockTime: NEVER, timeInfo: {k: ''}, gameInfo: statistic}}
            />
            <MultiLineQuestionManagement
              contestId={contestId}
              questionId={question._id}
              subject={subjectOf(section, statistic)}
              status={status}
            />
          </View>
        ),
      },
    });
  return (
    // No button: it holds some.
    <PressableOpacity accessible={false} accessibilityRole="none" activeOpacity={1} onLongPress={manage}>
      {children}
    </PressableOpacity>
  );
}
