/*
 * Renders the shared list of resolved questions for one contest with multi-line mode turned off.
 */
import type {ScreenProps} from '@/platform/navigation/types';

import {ResolvedQuestions} from './ResolvedQuestions';

export const QuestionVerification = ({contestId}: ScreenProps & {contestId: string}) => (
  <ResolvedQuestions contestId={contestId} isMultiLine={false} />
);
