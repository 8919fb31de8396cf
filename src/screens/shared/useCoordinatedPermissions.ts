import {useNotificationPermissions} from '@/app/navigation/notificationPermissions/useNotificationPermissions';
import {useAppTracking} from '@/realtime/useAppTracking';
import {recordFailure} from '@/utils';

/** Asks about notifications once the question about tracking is answered: the system shows one at a time. */
export function useCoordinatedPermissions() {
  const {handleLoginScreenNotification} = useNotificationPermissions();
  useAppTracking(() => void handleLoginScreenNotification().catch(recordFailure));
}
