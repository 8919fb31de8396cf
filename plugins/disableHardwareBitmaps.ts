import {runOnAppStart} from './nativeCode';

/**
 * Disables hardware bitmaps in Glide, the image library. Android can't capture views that contain them, so players
 * couldn't share their entries.
 */
const disallowHardwareBitmaps = `    com.bumptech.glide.Glide.init(
      this,
      com.bumptech.glide.GlideBuilder().setDefaultRequestOptions(
        com.bumptech.glide.request.RequestOptions().disallowHardwareConfig()
      )
    )`;

export default runOnAppStart('disable-hardware-bitmaps', disallowHardwareBitmaps);
