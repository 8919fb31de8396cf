/*
 * Wraps the shared contest component for wheels: it adds a status bar background and its own title
 * bar, and passes the wheels render type, for which `canBePicked` also checks a choice's
 * probability.
 */
import {View} from 'react-native';

import {StatusBarBackground} from '@/components/navigationHeader/StatusBarBackground';
import {WheelsTitleBar} from '@/components/navigationHeader/WheelsTitleBar';
import {ContestRenderTypes, type QuestionStatus} from '@/constants/schema';
import type {NavigationOptions, ScreenProps} from '@/platform/navigation/types';

import {MultiLineContest} from './MultiLineContest';
import {styles} from './MultiLineContest.styles';

type Props = ScreenProps & {
  contestId: string;
  questionStatus?: QuestionStatus;
  title?: string;
  league?: string;
  periodClassifier?: string;
};

export const WheelsMultiLineContest = ({componentId, contestId, questionStatus}: Props) => (
  <View style={styles.screen}>
    <StatusBarBackground />
    <WheelsTitleBar parentComponentId={componentId} contestId={contestId} />
    <MultiLineContest
      contestId={contestId}
      questionStatus={questionStatus}
      contestRenderType={ContestRenderTypes.wheels}
    />
  </View>
);

// The component draws `WheelsTitleBar` itself, so the navigator's top bar is hidden; otherwise two
// bars would be stacked.
WheelsMultiLineContest.options = {
  topBar: {visible: false},
  bottomTabs: {visible: false},
  statusBar: {style: 'light'},
} satisfies NavigationOptions;
