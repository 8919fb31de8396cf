import {addToGradleBuild} from './nativeCode';

/**
 * Makes Gradle rebuild the JavaScript bundle for every build. Gradle doesn't notice changed `EXPO_PUBLIC_*` variables,
 * so a release could otherwise contain the URLs of test servers.
 */
const alwaysRebuild = `tasks.matching { it.name ==~ /createBundle.*JsAndAssets/ }.configureEach {
    outputs.upToDateWhen { false }
}`;

export default addToGradleBuild('always-rebuild-bundle', alwaysRebuild);
