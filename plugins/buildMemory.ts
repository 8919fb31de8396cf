import {AndroidConfig} from 'expo/config-plugins';

/** A release examines nearly every native package, for which Expo's half a gigabyte of classes may not do. */
const memory = {
  propName: 'org.gradle.jvmargs',
  propValueGetter: () => '-Xmx4g -XX:MaxMetaspaceSize=1g',
};

export default AndroidConfig.BuildProperties.createBuildGradlePropsConfigPlugin([memory]);
