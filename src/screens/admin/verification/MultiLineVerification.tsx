/*
 * Shows the `ResolvedQuestions` list for a multi-line contest, with `isMultiLine` selecting the
 * multi-line endpoint, under the admin dashboard's `Verification` title.
 */
import {adminDashboardOptions} from '@/navigation';
import type {ScreenProps} from '@/platform/navigation/types';
import {COLORS} from '@/theme';

import {ResolvedQuestions} from './ResolvedQuestions';

export const MultiLineVerification = ({contestId}: ScreenProps & {contestId: string}) => (
  <ResolvedQuestions contestId={contestId} isMultiLine />
);
MultiLineVerification.options = adminDashboardOptions({title: 'Verification', color: COLORS.INFO});
