import {NagAlertTypes} from '@/constants/presentation';
import {showFailure, showNagAlert} from '@/navigation';
import {useIsAdmin} from '@/screens/shared/useIsAdmin';
import {useConfigService} from '@/services';
import type {ConfigUpdate} from '@/services/records';
import {useOperation} from '@/utils';

import {showSavingPopupDuring} from '../showSavingPopupDuring';

type NewConfig = ConfigUpdate['config'];

/** Stores a change of this edition's remote configuration, and lets it hold from now on. */
export function useUpdateConfig() {
  const configService = useConfigService();
  const isAdmin = useIsAdmin();
  const {change, isLoading} = useOperation({
    change: async (config: NewConfig) => {
      const {tenantId, productId} = configService.getCurrentConfig() ?? {};
      if (!tenantId || !productId) throw new Error('The configuration does not say whose it is');
      const edition = {tenantId, productId};
      const stored = await configService.putConfig({
        ...edition,
        data: {config, reason: 'update lobby heroes'},
      });
      if (!stored._id) throw new Error('The stored configuration has no id');
      await configService.makeConfigActive({...edition, configId: stored._id});
    },
  });

  const updateConfig = async ({newConfig}: {newConfig: NewConfig}) => {
    if (!isAdmin || isLoading) return undefined;
    const {error} = await showSavingPopupDuring(change(newConfig));
    if (error) return showFailure(error);
    showNagAlert({type: NagAlertTypes.SUCCESS, i18nKey: 'profile.admin.updatedAppConfig'});
    return {success: true, error: null};
  };
  return {updateConfig, isLoading};
}
