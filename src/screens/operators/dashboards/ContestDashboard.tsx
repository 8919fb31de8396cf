/*
 * Lists the ways an operator can inspect one contest: a preview for each of three question
 * statuses, and the verification of its questions. The render type picks the screen behind the
 * previews, and all rows push that screen with the contest's ID. A render type without a preview
 * screen leaves only the verification row.
 */
import {View} from 'react-native';

import {List, ScrollView, type ListRow} from '@/components';
import {ContestRenderTypes, QuestionStatus} from '@/constants/schema';
import {NAVIGATION_SCREENS} from '@/constants/screens';
import {t} from '@/i18n';
import {adminDashboardOptions, useNavigation} from '@/navigation';
import type {ScreenProps} from '@/platform/navigation/types';
import type {Open} from '@/services/records';
import {COLORS} from '@/theme';

import {themedStyles} from './dashboards.styles';

const {styles} = themedStyles;

const {ADMIN, MULTI_LINE, PICK_SELECTION, SQUAD} = NAVIGATION_SCREENS;

/**
 * Render types that are absent here, such as `gameScore`, get no previews.
 */
const contestScreens = {
  [ContestRenderTypes.evergreen]: PICK_SELECTION.PICK_EM,
  [ContestRenderTypes.wheels]: PICK_SELECTION.PICK_EM,
  [ContestRenderTypes.squad]: SQUAD.CONTEST,
  [ContestRenderTypes.multiLine]: MULTI_LINE.MULTI_LINE_CONTEST,
} as const;

/**
 * The render type is an open value that may be unknown to the app. `Object.hasOwn` also rules out
 * inherited names: a plain lookup of `toString` would return a function instead of `undefined`.
 */
const screenOf = (renderType: string) =>
  Object.hasOwn(contestScreens, renderType)
    ? contestScreens[renderType as keyof typeof contestScreens]
    : undefined;

/**
 * Each status also serves as the key of its row, so it must be unique in this list.
 */
const previews = [
  {name: 'Created', status: QuestionStatus.created, color: COLORS.WARNING},
  {name: 'Hidden', status: QuestionStatus.suspended, color: COLORS.ERROR},
  {name: 'Active', status: QuestionStatus.locked, color: COLORS.SUCCESS},
] as const;

type Props = ScreenProps & {contestId: string; title: string; renderType: Open<ContestRenderTypes>};

/** One contest's questions, as players don't see them. */
export function ContestDashboard({contestId, title, renderType}: Props) {
  const {push} = useNavigation();
  const contestScreen = screenOf(renderType);

  const preview = ({name, status, color}: (typeof previews)[number]): ListRow => ({
    key: status,
    text: `${name} Questions`,
    hidden: !contestScreen,
    onPress: () => {
      // The row is already hidden in this case. The check also narrows the type, which TypeScript
      // doesn't carry into the callback.
      if (!contestScreen) return;
      const inputs = {
        contestId,
        title,
        questionStatuses: [status],
        questionStatus: status,
        adminPreview: true,
      };
      void push({
        name: contestScreen,
        inputs,
        options: adminDashboardOptions({title: `${name}: ${title}`, color}),
      });
    },
  });
  const verification: ListRow = {
    key: 'verification',
    text: t('profile.admin.questionVerification.button'),
    // Only `multiLine` contests have their own verification screen. Unknown render types use the
    // general one.
    onPress: () =>
      void push({
        name:
          renderType === ContestRenderTypes.multiLine
            ? ADMIN.MULTILINE_VERIFICATION
            : ADMIN.QUESTION_VERIFICATION,
        inputs: {contestId},
        options: adminDashboardOptions({title: `Verification: ${title}`, color: COLORS.INFO}),
      }),
  };

  return (
    <View style={styles.screen}>
      <ScrollView>
        <List data={[{key: 'questions', data: [...previews.map(preview), verification]}]} />
      </ScrollView>
    </View>
  );
}

// Static, so the title must come from the screen's inputs and not from component state.
ContestDashboard.options = ({title}: Pick<Props, 'title'>) => adminDashboardOptions({title});
