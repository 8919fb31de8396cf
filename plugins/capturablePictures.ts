import {CodeGenerator, withMainApplication, type ConfigPlugin} from 'expo/config-plugins';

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

const plugin: ConfigPlugin = config =>
  withMainApplication(config, result => {
    const {contents} = CodeGenerator.mergeContents({
      tag: 'capturable-pictures',
      src: result.modResults.contents,
      anchor: /loadReactNative\(this\)/,
      offset: 1,
      comment: '//',
      newSrc: keepReadable,
    });
    result.modResults.contents = contents;
    return result;
  });

export default plugin;
