import {runAtStart} from './nativeCode';

/**
 * From version 10 on, Android's picture library may keep photos where only the graphics chip reads them, and a view that
 * shows one can't be captured: nobody could share an entry.
 */
const keepReadable = `    com.bumptech.glide.Glide.init(
      this,
      com.bumptech.glide.GlideBuilder().setDefaultRequestOptions(
        com.bumptech.glide.request.RequestOptions().disallowHardwareConfig()
      )
    )`;

export default runAtStart('capturable-pictures', keepReadable);
