import {t} from '@/i18n';
import {UpdateIcon} from '@/icons/ReloadIcon';
import {BackgroundSvgPaths} from '@/illustrations';

import {openStore} from './openStore';
import {pictureWidth, FallbackScreen} from '../FallbackScreen';

export function ForceAppUpdate() {
  return (
    <FallbackScreen
      background={BackgroundSvgPaths.BACKGROUND_1}
      title={t('appVersion.forceUpdate.title')}
      body={t('appVersion.forceUpdate.content')}
      picture={<UpdateIcon width={pictureWidth()} />}
      button={t('appVersion.forceUpdate.button')}
      onPress={openStore}
    />
  );
}
