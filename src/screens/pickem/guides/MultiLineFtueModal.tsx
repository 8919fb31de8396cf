/*
 * Fills `GuideModal` with a single tutorial picture, configured remotely or bundled per edition,
 * and records in the store that the tutorial was shown.
 */
import {useEffect} from 'react';

import {Product} from '@/constants/edition';
import type {ScreenProps} from '@/platform/navigation/types';
import {useConfigService} from '@/services';
import {useAppDispatch} from '@/store';
import {setShownMultilineFtue} from '@/store/settings';
import type {ImageAsset} from '@/utils';

import {GuideModal} from './GuideModal';
import {GuideImage} from './GuideImage';

const bundledImage = Product.select({
  default: require('@/assets/multiLineFtue.png'),
  sports_tessel: require('@/assets/TesselMultiLineFTUE.png'),
});

/** Tutorial for new pick'em players. Opens automatically the first time. */
export function MultiLineFtueModal({componentId}: ScreenProps & {contestId?: string}) {
  const dispatch = useAppDispatch();
  // Runs on mount, so the tutorial counts as shown even if the player closes it at once. `void`
  // matters because React would take a returned value for the effect's cleanup.
  useEffect(() => void dispatch(setShownMultilineFtue()), [dispatch]);
  const image = useConfigService().getValue<ImageAsset>('defaults.howToPlay.multiLineFtue');
  return (
    <GuideModal componentId={componentId}>
      <GuideImage guide="firstRun" asset={image} fallback={bundledImage} />
    </GuideModal>
  );
}
