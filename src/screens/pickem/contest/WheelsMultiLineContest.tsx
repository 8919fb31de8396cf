import {SafeAreaView} from 'react-native-safe-area-context';

import {WheelsTitleBar} from '@/components/navigationHeader/WheelsTitleBar';
import {ContestRenderTypes, type QuestionStatus} from '@/constants/schema';
import type {ScreenProps} from '@/platform/navigation/types';

import {MultiLineContest} from './MultiLineContest';
import {themedStyles} from './MultiLineContest.styles';

const {styles} = themedStyles;

type Props = ScreenProps & {
  contestId: string;
  questionStatus?: QuestionStatus;
  title?: string;
  league?: string;
  periodClassifier?: string;
};

/** The same questions, picked for a spin of the wheel. */
export const WheelsMultiLineContest = ({componentId, contestId, questionStatus}: Props) => (
  <SafeAreaView edges={['top']} style={styles.screen}>
    <WheelsTitleBar parentComponentId={componentId} contestId={contestId} />
    <MultiLineContest
      contestId={contestId}
      questionStatus={questionStatus}
      contestRenderType={ContestRenderTypes.wheels}
    />
  </SafeAreaView>
);

WheelsMultiLineContest.options = {topBar: {visible: false}, bottomTabs: {visible: false}};
