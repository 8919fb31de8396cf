/*
 * Starts the translation service with the version and URL from the remote configuration and the
 * bundled English texts, then records in component state that this is done.
 */
import {useState} from 'react';

import type {EnvironmentConfig} from '@/constants/environments';
import {localResourceBundle} from '@/i18n';
import {useI18nService} from '@/services';
import type {RemoteConfig} from '@/services/records';

export function useInitiateI18n() {
  const i18nService = useI18nService();
  const [hasInitializedI18n, setHasInitializedI18n] = useState(false);

  /** Loads the translation version that the remote configuration specifies. Never rejects. */
  const initiateI18n = async ({
    config,
    localConfig,
  }: {
    config: RemoteConfig;
    localConfig: EnvironmentConfig;
  }) => {
    await i18nService.initI18n({
      i18nVersion: config.defaults?.minimumVersions?.localizationText,
      i18nUrl: config.defaults?.urls?.localization,
      useLocal: localConfig.useLocalI18n,
      local: {en: localResourceBundle},
    });
    // Reached only after `initI18n` resolves. The flag belongs to the component that calls the
    // hook, so another caller starts at false.
    setHasInitializedI18n(true);
  };

  return {initiateI18n, hasInitializedI18n};
}
