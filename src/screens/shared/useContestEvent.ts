import {useSSEListener, type RealtimeEvents} from '@/realtime';

type ContestEventName =
  | 'cbeContestUpdated'
  | 'contestStatusUpdated'
  | 'bulkQuestionsUpdated'
  | 'questionUpdated'
  | 'questionDeleted';

/** Calls `onEvent` for live events about one contest, and for events without a contest ID. */
export function useContestEvent<Name extends ContestEventName>(
  name: Name,
  contestId: string,
  onEvent: (event: RealtimeEvents[Name][0]) => void,
) {
  useSSEListener(name, event => {
    if ((event.contestId ?? contestId) === contestId) onEvent(event);
  });
}
