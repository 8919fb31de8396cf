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

/** Far enough in the future that the header shows no countdown. */
const DISTANT_LOCK_TIME = '9999-12-31T00:00:00.000Z';

/**
 * Returns the question's title without the number to beat. Promos need a different translation, because their default
 * one may wrap that number in markup.
 */
function getTitleWithoutLine({qT, isPromo}: MultiLineQuestionType): MinimalI18NType {
  const {line: _, ...values} = qT.o ?? {};
  return {k: isPromo ? 'pickSelection.questionTitles.binaryLine' : qT.k, o: values};
}

type Props = {
  section: QuestionGroupType;
  question: MultiLineQuestionType;
  contestId: string;
  status: QuestionStatus;
  children: ReactNode;
};

/** Wraps a question's row. A long press opens a drawer where operators can change the question. */
export function ManagedQuestion({section, question, contestId, status, children}: Props) {
  const openManagementDrawer = () => {
    const questionTitle = getTitleWithoutLine(question);
    const subject = [section.title, questionTitle]
      .map(text => tSSR(convertMinimalToI18NType(text)))
      .join('\n');
    openDrawer({
      screen: NAVIGATION_SCREENS.GENERAL.MODAL_OVERLAY,
      inputs: {
        titleKey: 'multiLine.pickSelection.questionManagement',
        children: (
          <View style={[styles.panel, getDrawerHeightLimits()]}>
            <OverUnderSectionHeader
              section={{...section, lockTime: DISTANT_LOCK_TIME, timeInfo: {k: ''}, gameInfo: questionTitle}}
            />
            <MultiLineQuestionManagement
              contestId={contestId}
              questionId={question._id}
              subject={subject}
              status={status}
            />
          </View>
        ),
      },
    });
  };
  return (
    // The row contains buttons, so screen readers must not treat the wrapper as a button.
    <PressableOpacity
      accessible={false}
      accessibilityRole="none"
      activeOpacity={1}
      onLongPress={openManagementDrawer}
    >
      {children}
    </PressableOpacity>
  );
}
