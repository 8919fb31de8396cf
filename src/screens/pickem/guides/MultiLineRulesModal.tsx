/*
 * Shows the multi-line rules as one picture in `GuideModal`, with the edition's bundled image as
 * the fallback for the configured one.
 */
import {Product} from '@/constants/edition';
import type {ScreenProps} from '@/platform/navigation/types';
import {useConfigService} from '@/services';
import type {ImageAsset} from '@/utils';

import {GuideModal} from './GuideModal';
import {GuideImage} from './GuideImage';

const bundledImage = Product.select({
  default: require('@/assets/multiLineHtp.png'),
  sports_tessel: require('@/assets/TesselMultiLineHTP.png'),
});

/**
 * Passes `showRules`, unlike the first-run tutorial, so signed-out players get the full rules here
 * instead of sign-up.
 */
export function MultiLineRulesModal({componentId}: ScreenProps & {contestId?: string}) {
  const image = useConfigService().getValue<ImageAsset>('defaults.howToPlay.multiLine');
  return (
    <GuideModal componentId={componentId} title={{i18nKey: 'multiLine.pickSelection.primerTitle'}} showRules>
      <GuideImage guide="rules" asset={image} fallback={bundledImage} />
    </GuideModal>
  );
}
