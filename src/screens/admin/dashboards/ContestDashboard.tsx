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

const pickGames = [ContestRenderTypes.multiLine, ContestRenderTypes.wheels];

/** Where the contest's questions of a status are listed. Not every kind of contest has such a list. */
function listOf({contestId, title, renderType}: Contest, status: QuestionStatus): ScreenLayout | undefined {
  const contestRenderType = pickGames.find(game => game === renderType);
  if (contestRenderType) {
    return {
      name: MULTI_LINE.MULTI_LINE_CONTEST,
      inputs: {contestId, contestRenderType, questionStatus: status},
    };
  }
  if (renderType !== ContestRenderTypes.squad) return undefined;
  return {name: SQUAD.CONTEST, inputs: {contestId, title, questionStatuses: [status], adminPreview: true}};
}

const previews = [
  {name: 'Created', status: QuestionStatus.created, color: COLORS.WARNING},
  {name: 'Hidden', status: QuestionStatus.suspended, color: COLORS.ERROR},
  {name: 'Active', status: QuestionStatus.locked, color: COLORS.SUCCESS},
] as const;

/** One contest's questions, as players don't see them. */
export function ContestDashboard({contestId, title, renderType}: ScreenProps & Contest) {
  const {push} = useNavigation();

  const preview = ({name, status, color}: (typeof previews)[number]): ListRow => {
    const list = listOf({contestId, title, renderType}, status);
    return {
      key: status,
      text: `${name} Questions`,
      hidden: !list,
      onPress: () => {
        if (list) void push({...list, options: adminDashboardOptions({title: `${name}: ${title}`, color})});
      },
    };
  };
  const verification: ListRow = {
    key: 'verification',
    text: t('profile.admin.questionVerification.button'),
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

ContestDashboard.options = ({title}: Pick<Contest, 'title'>) => adminDashboardOptions({title});
