import type {ImageRequireSource} from 'react-native';

import {ImageWrapper} from '@/components';
import {ImageType} from '@/constants/schema';
import {t} from '@/i18n';
import type {ImageAsset} from '@/utils';

type Props = {
  /** What the client's own picture says. Another one in its place explains the same. */
  guide?: 'firstRun' | 'rules' | 'overUnder' | 'matchups';
  asset?: Partial<ImageAsset>;
  fallback?: ImageRequireSource;
};

/** The configuration's picture, or the client's own. */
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
