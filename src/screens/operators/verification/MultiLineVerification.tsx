/*
 * Renders the shared list of resolved questions for one contest in multi-line mode.
 */
import type {ScreenProps} from '@/platform/navigation/types';

import {ResolvedQuestions} from './ResolvedQuestions';

export const MultiLineVerification = ({contestId}: ScreenProps & {contestId: string}) => (
  <ResolvedQuestions contestId={contestId} isMultiLine />
);
