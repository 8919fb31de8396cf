import type {ContentTypes} from '@/constants/remoteConfig';
import type {ImageType} from '@/constants/schema';

/** An image in server data. */
export type ImageAsset = {
  /** Relative to the base URL. */
  path?: string | null;
  /** Key of the base URL in the remote configuration. Defaults to the URL for media. */
  source?: ContentTypes;
  type?: ImageType;
  status?: 'hidden' | (string & {});
};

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
