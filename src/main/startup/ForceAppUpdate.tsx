/*
 * Shows a fallback screen whose button opens the app's store page. The texts need loaded
 * translations, which `useBootstrap` awaits before it checks the app version.
 */
import {t} from '@/i18n';
import {UpdateIcon} from '@/icons/ReloadIcon';
import {BackgroundSvgPaths} from '@/illustrations';

import {openAppStore} from './openAppStore';
import {getImageWidth, FallbackScreen} from '../FallbackScreen';

export function ForceAppUpdate() {
  return (
    <FallbackScreen
      background={BackgroundSvgPaths.BACKGROUND_1}
      title={t('appVersion.forceUpdate.title')}
      body={t('appVersion.forceUpdate.content')}
      image={<UpdateIcon width={getImageWidth()} />}
      button={t('appVersion.forceUpdate.button')}
      onPress={openAppStore}
    />
  );
}
