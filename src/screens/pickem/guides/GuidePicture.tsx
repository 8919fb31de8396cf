/*
 * Fits a picture whole into its parent's width and height. Unlike `GuideImage`, it passes no
 * `alt`, so it doesn't suit pictures that need a spoken label.
 */
import type {ImageRequireSource} from 'react-native';

import {ImageWrapper} from '@/components';
import {ImageType} from '@/constants/schema';
import type {ImageAsset} from '@/utils';

type Props = {asset?: Partial<ImageAsset>; fallback?: ImageRequireSource};

/** The configuration's picture, or the client's own. */
export const GuidePicture = ({asset, fallback}: Props) => (
  <ImageWrapper
    path={asset?.path}
    source={asset?.source}
    type={ImageType.image}
    width="100%"
    height="100%"
    resizeMode="contain"
    fallback={fallback}
  />
);
