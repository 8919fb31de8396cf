import {AndroidConfig} from 'expo/config-plugins';

/**
 * Memory limits of Gradle. Release builds examine nearly every native package, whose classes may not fit into Expo's
 * default of 512 MB.
 */
const jvmArguments = {
  propName: 'org.gradle.jvmargs',
  propValueGetter: () => '-Xmx4g -XX:MaxMetaspaceSize=1g',
};

export default AndroidConfig.BuildProperties.createBuildGradlePropsConfigPlugin([jvmArguments]);
