import {AndroidConfig} from 'expo/config-plugins';

/** Memory limits of Gradle. Expo's default limit of 512 MB for the metaspace can be too low for release builds. */
const jvmArguments = {
  propName: 'org.gradle.jvmargs',
  propValueGetter: () => '-Xmx4g -XX:MaxMetaspaceSize=1g',
};

export default AndroidConfig.BuildProperties.createBuildGradlePropsConfigPlugin([jvmArguments]);
