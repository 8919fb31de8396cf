import type {ImageRequireSource} from 'react-native';

import {ImageWrapper} from '@/components';
import {ImageType} from '@/constants/schema';
import {t} from '@/i18n';
import type {ImageAsset} from '@/utils';

type Props = {
  /** Determines the accessibility label. Images without a `guide` are decorative. */
  guide?: 'firstRun' | 'rules' | 'overUnder' | 'matchups';
  /** The image from the remote configuration. */
  asset?: Partial<ImageAsset>;
  /** The bundled image. */
  fallback?: ImageRequireSource;
};

export const GuideImage = ({guide, asset, fallback}: Props) => (
  <ImageWrapper
    path={asset?.path}
    source={asset?.source}
    type={ImageType.image}
    alt={guide && t(`pickSelection.guides.${guide}`)}
    width="100%"
    height="100%"
    resizeMode="contain"
    fallback={fallback}
  />
);
