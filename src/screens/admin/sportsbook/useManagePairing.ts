/*
 * Looks up the override for a pairing and then asks the operator, in a popup, whether to change
 * it. The lookup decides which question the popup asks and what confirming does: an existing
 * override is deleted, and a missing one is created. Both the lookup and the change feed the
 * single `loading` flag.
 */
import {ButtonTypes} from '@/constants/presentation';
import {showFailure, showPopup, useNavigation} from '@/navigation';
import {useSportsbookService} from '@/services';
import {useOperation} from '@/utils';

import {showSavingPopupDuring} from '../showSavingPopupDuring';
import {useManageOverrides} from './useManageOverrides';

/** Lets operators stop or resume the sportsbook updates for a pairing of questions. */
export function useManagePairing() {
  const sportsbookService = useSportsbookService();
  const {resumeIfCurrentPage} = useNavigation();
  const {createOverride, deleteOverride, isLoading: isChanging} = useManageOverrides();
  const {findOverride, isLoading: isFetching} = useOperation({
    findOverride: async (pairingId: string) => {
      const {data: overrides} = await sportsbookService.getMarketRefreshOverrides({pairingIds: [pairingId]});
      // No match gives `undefined`, which selects creation below.
      return {override: overrides?.[0]};
    },
  });

  const getAndUpdateOverrides = async ({pairingId}: {pairingId: string}) => {
    const {error, override} = await resumeIfCurrentPage(findOverride(pairingId));
    if (error) return showFailure(error);
    // Wrapped in a function so that the request starts when the operator confirms, not when the
    // popup opens.
    const toggleUpdates = () =>
      override ? deleteOverride({overrideId: override._id}) : createOverride({pairingId});
    showPopup({
      content: {i18nKey: override ? 'profile.admin.removeOverride' : 'profile.admin.noOverride'},
      buttons: [
        {type: ButtonTypes.SECONDARY, text: {i18nKey: 'profile.admin.skip'}},
        {
          type: ButtonTypes.PRIMARY,
          text: {i18nKey: 'profile.admin.confirm'},
          onPress: () => void showSavingPopupDuring(toggleUpdates()),
        },
      ],
    });
  };
  return {getAndUpdateOverrides, loading: isFetching || isChanging};
}
