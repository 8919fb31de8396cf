import {useNotificationPrompt} from '@/navigation';
import {recordFailure} from '@/utils';

import {useAppTracking} from './useAppTracking';

/** Asks about notifications once the question about tracking is answered: the system shows one at a time. */
export function useCoordinatedPermissions() {
  const {handleLoginScreenNotification} = useNotificationPrompt();
  useAppTracking(() => void handleLoginScreenNotification().catch(recordFailure));
}
