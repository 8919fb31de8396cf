import {runOnAppStart} from './nativeCode';

/**
 * Prevents the image library Glide from using hardware bitmaps. Android can't capture views that contain them, so
 * players couldn't share their entries.
 */
const disallowHardwareBitmaps = `    com.bumptech.glide.Glide.init(
      this,
      com.bumptech.glide.GlideBuilder().setDefaultRequestOptions(
        com.bumptech.glide.request.RequestOptions().disallowHardwareConfig()
      )
    )`;

export default runOnAppStart('disable-hardware-bitmaps', disallowHardwareBitmaps);
