import {useCallback} from 'react';

import {useSSEListener, type RealtimeEvents} from '@/realtime';

type OfContest =
  | 'cbeContestUpdated'
  | 'contestStatusUpdated'
  | 'bulkQuestionsUpdated'
  | 'questionUpdated'
  | 'questionDeleted';

/** Hears of changes in this contest only. The handler must keep its identity. */
export function useContestEvent<Name extends OfContest>(
  name: Name,
  contestId: string,
  onChange: (change: RealtimeEvents[Name][0]) => void,
) {
  const handle = useCallback(
    (change: RealtimeEvents[Name][0]) => {
      if ((change.contestId ?? contestId) === contestId) onChange(change);
    },
    [contestId, onChange],
  );
  useSSEListener(name, handle);
}
