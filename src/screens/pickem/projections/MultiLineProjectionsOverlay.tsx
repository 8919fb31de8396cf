import {useEffect} from 'react';
import {View} from 'react-native';

import {getDrawerHeightLimits, DrawerScrollView, DrawerSheet, useDrawerOverlay} from '@/components';
import {NagAlertTypes} from '@/constants/presentation';
import {QuestionStatus, type ContestRenderTypes} from '@/constants/schema';
import {showFailure} from '@/navigation';
import type {ScreenProps} from '@/platform/navigation/types';
import type {MultiLineQuestionType, OpenEnum, QuestionGroupType} from '@/services/records';
import {COLORS, createThemedStyles, scaledWidth} from '@/theme';

import {useCurrentQuestions} from '../contest/currentQuestions';
import {MultiLineQuestion} from '../lines/MultiLineQuestion';
import {OverUnderSectionHeader} from '../lines/OverUnderSectionHeader';
import {useGetMultiLineQuestion} from './useGetMultiLineQuestion';

type Props = ScreenProps & {
  contestId: string;
  contestRenderType: OpenEnum<ContestRenderTypes>;
  section: QuestionGroupType;
  question: MultiLineQuestionType;
  status?: QuestionStatus;
};

/** Returns a copy of the question that contains only the line at `index`. */
const toSingleLineQuestion = (question: MultiLineQuestionType, index: number): MultiLineQuestionType => {
  const line = question.c[index]!;
  return {...question, qT: {...question.qT, o: {...question.qT.o, line: line.l}}, c: [line], pci: 0};
};

/** Drawer with all lines of a question. Closes after a pick, or when the question becomes unavailable. */
export function MultiLineProjectionsOverlay({
  instanceId,
  status = QuestionStatus.available,
  ...props
}: Props) {
  const {contestId, contestRenderType} = props;
  const currentQuestions = useCurrentQuestions({contestId, contestRenderType, questionStatus: status});
  const section = currentQuestions.get(props.question._id)?.group ?? props.section;
  const drawer = useDrawerOverlay({componentId: instanceId});
  const {question, error} = useGetMultiLineQuestion({
    contestId,
    questionId: props.question._id,
    questionStatus: status,
    storedQuestion: props.question,
  });

  useEffect(() => {
    if (!error) return;
    drawer.dismiss();
    showFailure(error, {
      type: NagAlertTypes.WARNING,
      i18nKey: 'pickSelection.errors.questionNoLongerAvailable',
      autoDismiss: true,
    });
    // oxlint-disable-next-line react/exhaustive-deps -- closes the drawer once for each error
  }, [error]);

  return (
    <DrawerSheet drawer={drawer} titleKey="multiLine.pickSelection.alternateProjections" isDraggedByContent>
      <View style={styles.sheet}>
        <OverUnderSectionHeader section={section} />
        <DrawerScrollView
          {...drawer.scrollViewProps}
          style={getDrawerHeightLimits()}
          contentContainerStyle={styles.content}
        >
          {question.c.map(({l: projectedValue}, index) => (
            <MultiLineQuestion
              key={`${index} ${projectedValue}`}
              section={section}
              question={toSingleLineQuestion(question, index)}
              contestId={contestId}
              contestRenderType={contestRenderType}
              status={status}
              renderSelection={false}
              isLastItem={index === question.c.length - 1}
              onSelection={drawer.dismiss}
            />
          ))}
        </DrawerScrollView>
      </View>
    </DrawerSheet>
  );
}

const {styles} = createThemedStyles({
  base: {
    sheet: {backgroundColor: COLORS.BASE_SURFACE},
    content: {paddingBottom: scaledWidth(16)},
  },
});
