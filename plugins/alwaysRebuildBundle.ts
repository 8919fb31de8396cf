import {addToGradleBuild} from './nativeCode';

/**
 * Makes Gradle rebuild the JavaScript bundle every time. Gradle ignores changes to `EXPO_PUBLIC_*` variables, so a
 * release could otherwise contain the URLs of test servers.
 */
const alwaysRebuild = `tasks.matching { it.name ==~ /createBundle.*JsAndAssets/ }.configureEach {
    outputs.upToDateWhen { false }
}`;

export default addToGradleBuild('always-rebuild-bundle', alwaysRebuild);
