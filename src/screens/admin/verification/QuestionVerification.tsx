/*
 * Shows the `ResolvedQuestions` list for a contest that isn't multi-line, so its questions come
 * from the long-running questions request, under the same `Verification` title.
 */
import {adminDashboardOptions} from '@/navigation';
import type {ScreenProps} from '@/platform/navigation/types';
import {COLORS} from '@/theme';

import {ResolvedQuestions} from './ResolvedQuestions';

export const QuestionVerification = ({contestId}: ScreenProps & {contestId: string}) => (
  <ResolvedQuestions contestId={contestId} isMultiLine={false} />
);
QuestionVerification.options = adminDashboardOptions({title: 'Verification', color: COLORS.INFO});
