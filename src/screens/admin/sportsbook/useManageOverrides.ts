import {useCallback} from 'react';

import {NagAlertTypes} from '@/constants/presentation';
import {showFailure, showNagAlert, prepareForSubmit} from '@/navigation';
import {useIsAdmin} from '@/screens/shared/useIsAdmin';
import {useSportsbookService} from '@/services';
import type {MarketRefreshOverride} from '@/services/records';
import {useOperation, type OperationError} from '@/utils';

type Scope = Pick<MarketRefreshOverride, 'league' | 'pairingId'>;

function tell({error}: {error?: OperationError | null}, successKey: string) {
  if (error) showFailure(error);
  else showNagAlert({type: NagAlertTypes.SUCCESS, i18nKey: successKey});
}

/** Stops the updates of a league or of one pairing, and resumes them. Both say what came of it. */
export function useManageOverrides() {
  const sportsbookService = useSportsbookService();
  const isAdmin = useIsAdmin();
  const {create, remove, isLoading} = useOperation({
    create: async (scope: Scope) => void (await sportsbookService.createRefreshOverride(scope)),
    remove: async (overrideId: string) => void (await sportsbookService.deleteRefreshOverride({overrideId})),
  });

  const createOverride = useCallback(
    async ({league, pairingId}: Scope) => {
      if (!isAdmin) return;
      prepareForSubmit();
      tell(await create({league, pairingId}), 'profile.admin.createdRefreshOverride');
    },
    [isAdmin, create],
  );
  const deleteOverride = useCallback(
    async ({overrideId}: {overrideId: string}) => {
      if (!isAdmin) return;
      prepareForSubmit();
      tell(await remove(overrideId), 'profile.admin.deletedRefreshOverride');
    },
    [isAdmin, remove],
  );
  return {createOverride, deleteOverride, isLoading};
}
