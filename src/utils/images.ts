import type {ContentTypes} from '@/constants/remoteConfig';
import type {ImageType} from '@/constants/schema';

/** A picture in server data: where it lies, and on which of the configuration's hosts. */
export type ImageAsset = {
  path?: string | null;
  /** The media host when missing. */
  source?: ContentTypes;
  type?: ImageType;
  /** A user's picture that is not to be seen. */
  status?: 'hidden' | (string & {});
};

/** The picture's address; null when there is nothing to show. */
export function constructImageAssetURL({
  contentTypeUrl,
  image,
}: {
  contentTypeUrl?: string | null;
  image?: ImageAsset | null;
}) {
  if (!contentTypeUrl || !image?.path || image.status === 'hidden') return null;
  return `${contentTypeUrl}${image.path}`;
}
