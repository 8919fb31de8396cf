import {withGradleProperties, type ConfigPlugin} from 'expo/config-plugins';

/** A release examines nearly every native package, for which Expo's half a gigabyte of classes may not do. */
const memory = {
  type: 'property',
  key: 'org.gradle.jvmargs',
  value: '-Xmx4g -XX:MaxMetaspaceSize=1g',
} as const;

const plugin: ConfigPlugin = config =>
  withGradleProperties(config, result => {
    const others = result.modResults.filter(item => item.type !== 'property' || item.key !== memory.key);
    result.modResults = [...others, memory];
    return result;
  });

export default plugin;
