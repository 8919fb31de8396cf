/*
 * Explains the game in a carousel with one page per configured image. Labels, configured images
 * and bundled images are matched by position alone, so their lists must keep the same order.
 */
import {View} from 'react-native';

import {Carousel} from '@/components';
import {Product} from '@/constants/edition';
import type {ContestRenderTypes} from '@/constants/schema';
import type {ScreenProps} from '@/platform/navigation/types';
import {useConfigService} from '@/services';
import {createThemedStyles, scaledWidth, wp} from '@/theme';
import type {ImageAsset} from '@/utils';

import {GuideModal} from './GuideModal';
import {GuideImage} from './GuideImage';

/**
 * Page 0 is announced as over/under and page 1 as matchups. A third configured page would find no
 * entry here and count as decorative.
 */
const guides = ['overUnder', 'matchups'] as const;
const bundledImages = Product.select({
  default: [require('@/assets/primerOu.png'), require('@/assets/primerMatchups.png')],
  sports_tessel: [require('@/assets/evergreen_ou.png'), require('@/assets/evergreen_matchups.png')],
});

const {styles} = createThemedStyles({
  base: {
    page: {width: wp(90), aspectRatio: 375 / 480, marginBottom: scaledWidth(24)},
  },
});

type Props = ScreenProps & {showRules?: boolean; contestId?: string; contestRenderType?: ContestRenderTypes};

export function PickEmPrimer({componentId, showRules}: Props) {
  // The default holds one empty asset per bundled image, so the carousel still gets two pages,
  // each with its own fallback picture.
  const images = useConfigService().getValue<Partial<ImageAsset>[]>(
    'defaults.howToPlay.evergreen',
    bundledImages.map(() => ({})),
  );
  return (
    <GuideModal
      componentId={componentId}
      title={{i18nKey: 'pickSelection.primer.title'}}
      showRules={showRules}
    >
      <Carousel>
        {images.map((image, index) => (
          <View key={index} style={styles.page}>
            <GuideImage guide={guides[index]} asset={image} fallback={bundledImages[index]} />
          </View>
        ))}
      </Carousel>
    </GuideModal>
  );
}
