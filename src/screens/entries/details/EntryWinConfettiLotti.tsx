import {useState} from 'react';

import {Confetti} from '@/components';
import {useIsScreenInView} from '@/navigation';
import {selectViewedWin, useReduxSelector} from '@/store';

/** Celebrates a win once its modal is there, unless that was done before. */
export function EntryWinConfettiLotti({entryId}: {entryId: string}) {
  const isInView = useIsScreenInView();
  const [hasAppeared, setHasAppeared] = useState(isInView);
  if (isInView && !hasAppeared) setHasAppeared(true);
  const isViewed = useReduxSelector(selectViewedWin({entryId}));
  return hasAppeared && !isViewed ? <Confetti /> : null;
}
