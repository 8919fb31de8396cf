/*
 * Builds an operator's menu for one contest: a row per question status, and one for verifying
 * results. The contest's render type decides which screen a row opens and whether the status rows
 * appear at all. Layouts are worked out during rendering, so a row is hidden before it could lead
 * nowhere.
 */
import {View} from 'react-native';

import {List, ScrollView, type ListRow} from '@/components';
import {ContestRenderTypes, QuestionStatus} from '@/constants/schema';
import {NAVIGATION_SCREENS} from '@/constants/screens';
import {t} from '@/i18n';
import {adminDashboardOptions, useNavigation} from '@/navigation';
import type {ScreenLayout, ScreenProps} from '@/platform/navigation/types';
import type {OpenEnum} from '@/services/records';
import {COLORS} from '@/theme';

import {styles} from './dashboards.styles';

const {ADMIN, MULTI_LINE, SQUAD} = NAVIGATION_SCREENS;

type Contest = {contestId: string; title: string; renderType: OpenEnum<ContestRenderTypes>};

/** Contest types whose questions are listed on the multi-line screen. */
const multiLineRenderTypes = [ContestRenderTypes.multiLine, ContestRenderTypes.wheels];

/** Returns the screen that lists the contest's questions, or undefined if there is none. */
function getQuestionListLayout(
  {contestId, title, renderType}: Contest,
  status: QuestionStatus,
): ScreenLayout | undefined {
  // `find` returns the matching constant, which gives the screen a known render type. A plain
  // `includes` would leave `renderType` with its wider type.
  const contestRenderType = multiLineRenderTypes.find(type => type === renderType);
  if (contestRenderType) {
    return {
      name: MULTI_LINE.MULTI_LINE_CONTEST,
      inputs: {contestId, contestRenderType, questionStatus: status},
    };
  }
  if (renderType === ContestRenderTypes.squad) {
    // The squad screen takes a list of statuses, whereas the multi-line screen above takes a
    // single one.
    return {name: SQUAD.CONTEST, inputs: {contestId, title, questionStatuses: [status], adminPreview: true}};
  }
  return undefined;
}

/**
 * The labels differ from the status names: 'Hidden' lists suspended questions, and 'Active' lists
 * locked ones.
 */
const questionLists = [
  {name: 'Created', status: QuestionStatus.created, color: COLORS.WARNING},
  {name: 'Hidden', status: QuestionStatus.suspended, color: COLORS.ERROR},
  {name: 'Active', status: QuestionStatus.locked, color: COLORS.SUCCESS},
] as const;

/** Lets operators open a contest's questions by status, and verify their results. */
export function ContestDashboard({contestId, title, renderType}: ScreenProps & Contest) {
  const {push} = useNavigation();

  const questionListRows = questionLists.map(({name, status, color}): ListRow => {
    const layout = getQuestionListLayout({contestId, title, renderType}, status);
    return {
      key: status,
      text: `${name} Questions`,
      hidden: !layout,
      // The row is hidden without a layout, but the check is still needed to rule out undefined
      // before the spread.
      onPress: () => {
        if (!layout) return;
        void push({...layout, options: adminDashboardOptions({title: `${name}: ${title}`, color})});
      },
    };
  });

  // Only the multi-line type itself counts here. A wheel contest lists its questions on the
  // multi-line screen but is verified on the general one.
  const isMultiLine = renderType === ContestRenderTypes.multiLine;
  // Has no `hidden` flag, so it's offered even for render types without question lists.
  const verificationRow: ListRow = {
    key: 'verification',
    text: t('profile.admin.questionVerification.button'),
    onPress: () =>
      void push({
        name: isMultiLine ? ADMIN.MULTILINE_VERIFICATION : ADMIN.QUESTION_VERIFICATION,
        inputs: {contestId},
        options: adminDashboardOptions({title: `Verification: ${title}`, color: COLORS.INFO}),
      }),
  };

  return (
    <View style={styles.screen}>
      <ScrollView>
        <List data={[{key: 'questions', data: [...questionListRows, verificationRow]}]} />
      </ScrollView>
    </View>
  );
}

// A function, because the top bar's title comes from the contest that the screen is opened with.
ContestDashboard.options = ({title}: Pick<Contest, 'title'>) => adminDashboardOptions({title});
