import {addToBuild} from './nativeCode';

/**
 * Gradle bundles anew only when a source has changed, and knows nothing of the variables that are written into the code: a
 * release would get the servers of the test build before it.
 */
const alwaysBundle = `tasks.matching { it.name ==~ /createBundle.*JsAndAssets/ }.configureEach {
    outputs.upToDateWhen { false }
}`;

export default addToBuild('fresh-bundle', alwaysBundle);
