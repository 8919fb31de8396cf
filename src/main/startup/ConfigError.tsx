import {useEffect} from 'react';

import texts from '@/i18n/locales/unpublished.json';
import {ReloadIcon} from '@/icons';
import {BackgroundSvgPaths} from '@/illustrations';
import {startApp} from '@/navigation';
import {network, onBackOnline} from '@/platform/network';
import {useAppState} from '@/screens/shared/useAppState';

import {getImageWidth, FallbackScreen} from '../FallbackScreen';

// Not translated, because the translations may not be loaded yet.
const serverErrorText = 'We are experiencing issues loading the app.\nWe apologize for the inconvenience';
const offlineErrorText = texts.errorMessaging.localErrors.offline.title;

/**
 * Shown when the remote configuration can't be loaded. Restarts the app when the device is back online or the app
 * returns to the foreground.
 */
export function ConfigError() {
  useEffect(() => onBackOnline(startApp), []);
  useAppState({onReturnToForeground: startApp});
  return (
    <FallbackScreen
      background={BackgroundSvgPaths.BACKGROUND_2}
      title="Temporarily Unable to Load"
      body={network.isOffline ? offlineErrorText : serverErrorText}
      image={<ReloadIcon width={getImageWidth()} />}
      button="TRY TO RELOAD"
      onPress={startApp}
    />
  );
}
