/*
 * Wraps the two override requests so that each follows the same path: check for an operator,
 * prepare the screen, send the request, and show the result. Callers get a promise without a
 * value, because the outcome is shown here.
 */
import {NagAlertTypes} from '@/constants/presentation';
import {showFailure, showNagAlert, prepareForSubmit} from '@/navigation';
import {useIsAdmin} from '@/screens/shared/useIsAdmin';
import {useSportsbookService} from '@/services';
import type {MarketRefreshOverride} from '@/services/records';
import {useOperation, type OperationError} from '@/utils';

/**
 * An override names a league or a pairing. `SportsbookRefreshTasks` passes only the league.
 */
type Scope = Pick<MarketRefreshOverride, 'league' | 'pairingId'>;

function showResult({error}: {error?: OperationError | null}, successKey: string) {
  if (error) showFailure(error);
  else showNagAlert({type: NagAlertTypes.SUCCESS, i18nKey: successKey});
}

/** Creates and deletes overrides, which stop the sportsbook updates for a league or a pairing of questions. */
export function useManageOverrides() {
  const sportsbookService = useSportsbookService();
  const isAdmin = useIsAdmin();
  const {create, remove, isLoading} = useOperation({
    create: async (scope: Scope) => {
      await sportsbookService.createRefreshOverride(scope);
    },
    remove: async (overrideId: string) => {
      await sportsbookService.deleteRefreshOverride({overrideId});
    },
  });

  const createOverride = async ({league, pairingId}: Scope) => {
    // A call by anyone else ends here without a message or a request.
    if (!isAdmin) return;
    prepareForSubmit();
    const result = await create({league, pairingId});
    // An `error` in the result is shown and not thrown, so `SportsbookRefreshTasks` goes on to
    // refetch its lists and enable the row again.
    showResult(result, 'profile.admin.createdRefreshOverride');
  };
  const deleteOverride = async ({overrideId}: {overrideId: string}) => {
    if (!isAdmin) return;
    prepareForSubmit();
    const result = await remove(overrideId);
    showResult(result, 'profile.admin.deletedRefreshOverride');
  };
  return {createOverride, deleteOverride, isLoading};
}
