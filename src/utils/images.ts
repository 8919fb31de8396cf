import type {ContentTypes} from '@/constants/remoteConfig';
import type {ImageType} from '@/constants/schema';

/** An image in server data. */
export type ImageAsset = {
  /** Path below the base URL. */
  path?: string | null;
  /** Key of the base URL in the remote configuration. Defaults to the URL for media. */
  source?: ContentTypes;
  type?: ImageType;
  /** Images of users can be hidden. The app must not show them. */
  status?: 'hidden' | (string & {});
};

/** Returns the URL of the image, or null if there is no image to show. */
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
