/*
 * Saves a configuration in two steps: it stores the new data, then activates the stored version by
 * its ID. Operators see a saving popup and then the result. A failure in either step is reported
 * in the same way.
 */
import {NagAlertTypes} from '@/constants/presentation';
import {showFailure, showNagAlert} from '@/navigation';
import {useIsAdmin} from '@/screens/shared/useIsAdmin';
import {useConfigService} from '@/services';
import type {ConfigUpdate} from '@/services/records';
import {useOperation} from '@/utils';

import {showSavingPopupDuring} from '../showSavingPopupDuring';

type NewConfig = ConfigUpdate['config'];

/** Saves a change to this edition's remote configuration and activates it. */
export function useUpdateConfig() {
  const configService = useConfigService();
  const isAdmin = useIsAdmin();
  const {saveAndActivate, isLoading} = useOperation({
    saveAndActivate: async (config: NewConfig) => {
      // Both IDs are required by both requests, so nothing is sent if the current configuration is
      // missing or incomplete.
      const {tenantId, productId} = configService.getCurrentConfig() ?? {};
      if (!tenantId || !productId) throw new Error('The remote configuration has no tenantId or productId');
      const edition = {tenantId, productId};
      const savedConfig = await configService.putConfig({
        ...edition,
        data: {config, reason: 'update lobby heroes'},
      });
      // Activation needs this ID, so the operation stops here without one and the stored data
      // isn't activated.
      if (!savedConfig._id) throw new Error('The response has no configuration ID');
      await configService.makeConfigActive({...edition, configId: savedConfig._id});
    },
  });

  const updateConfig = async ({newConfig}: {newConfig: NewConfig}) => {
    // Callers get `undefined` if nothing was sent, and an object with `success: true` only after
    // activation.
    if (!isAdmin || isLoading) return undefined;
    const {error} = await showSavingPopupDuring(saveAndActivate(newConfig));
    if (error) return showFailure(error);
    showNagAlert({type: NagAlertTypes.SUCCESS, i18nKey: 'profile.admin.updatedAppConfig'});
    return {success: true, error: null};
  };
  return {updateConfig, isLoading};
}
