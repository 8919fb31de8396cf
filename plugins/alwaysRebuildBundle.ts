import {addToGradleBuild} from './nativeCode';

/**
 * Makes Gradle create the JavaScript bundle in every build. Gradle would otherwise reuse the previous bundle if no
 * source file has changed. That bundle may contain other values of the `EXPO_PUBLIC_*` variables, such as the test
 * servers.
 */
const alwaysRebuild = `tasks.matching { it.name ==~ /createBundle.*JsAndAssets/ }.configureEach {
    outputs.upToDateWhen { false }
}`;

export default addToGradleBuild('always-rebuild-bundle', alwaysRebuild);
