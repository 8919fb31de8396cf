import {runOnAppStart} from './nativeCode';

/**
 * Since Android 10, the image library Glide may store images as hardware bitmaps. Android can't capture views that
 * contain hardware bitmaps, so players couldn't share their entries.
 */
const disallowHardwareBitmaps = `    com.bumptech.glide.Glide.init(
      this,
      com.bumptech.glide.GlideBuilder().setDefaultRequestOptions(
        com.bumptech.glide.request.RequestOptions().disallowHardwareConfig()
      )
    )`;

export default runOnAppStart('disable-hardware-bitmaps', disallowHardwareBitmaps);
