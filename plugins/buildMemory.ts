import {AndroidConfig} from 'expo/config-plugins';

/** Expo's default metaspace limit of 512 MB can be too low for release builds. */
const jvmArguments = {
  propName: 'org.gradle.jvmargs',
  propValueGetter: () => '-Xmx4g -XX:MaxMetaspaceSize=1g',
};

export default AndroidConfig.BuildProperties.createBuildGradlePropsConfigPlugin([jvmArguments]);
