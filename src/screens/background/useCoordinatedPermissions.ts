import {useNotificationPrompt} from '@/navigation';
import {reportError} from '@/utils';

import {useAppTracking} from './useAppTracking';

/** Shows the notification prompt after the tracking prompt, because the OS shows only one prompt at a time. */
export function useCoordinatedPermissions() {
  const {handleLoginScreenNotification} = useNotificationPrompt();
  useAppTracking(() => void handleLoginScreenNotification().catch(reportError));
}
