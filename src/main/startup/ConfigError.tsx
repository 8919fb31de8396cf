import {useEffect} from 'react';

import texts from '@/i18n/locales/unpublished.json';
import {ReloadIcon} from '@/icons';
import {BackgroundSvgPaths} from '@/illustrations';
import {startApp} from '@/navigation';
import {network, onBackOnline} from '@/platform/network';
import {useAppState} from '@/screens/shared/useAppState';

import {getImageWidth, FallbackScreen} from '../FallbackScreen';

const ownTrouble = 'We are experiencing issues loading the app.\nWe apologize for the inconvenience';
const noConnection = texts.errorMessaging.localErrors.offline.title;

/**
 * Its texts are fixed, since it may be needed before any text table is loaded. The client tries again by itself as soon
 * as there is hope.
 */
export function ConfigError() {
  useEffect(() => onBackOnline(startApp), []);
  useAppState({onReturnToForeground: startApp});
  return (
    <FallbackScreen
      background={BackgroundSvgPaths.BACKGROUND_2}
      title="Temporarily Unable to Load"
      body={network.isOffline ? noConnection : ownTrouble}
      image={<ReloadIcon width={getImageWidth()} />}
      button="TRY TO RELOAD"
      onPress={startApp}
    />
  );
}
