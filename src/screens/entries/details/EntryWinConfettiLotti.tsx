import {useState} from 'react';

import {Confetti} from '@/components';
import {useIsScreenInView} from '@/navigation';
import {selectViewedWin, useReduxSelector} from '@/store';

/** Plays confetti after the modal has opened, unless the player has already seen the win. */
export function EntryWinConfettiLotti({entryId}: {entryId: string}) {
  const isInView = useIsScreenInView();
  const [hasModalOpened, setHasModalOpened] = useState(isInView);
  if (isInView && !hasModalOpened) setHasModalOpened(true);
  const isViewed = useReduxSelector(selectViewedWin({entryId}));
  return hasModalOpened && !isViewed ? <Confetti /> : null;
}
