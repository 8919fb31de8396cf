import {addToBuild} from './nativeCode';

/**
 * Google's store refuses what the debug key has signed. The real key is read while Gradle builds, so that no file ever
 * holds its passwords; without it a release is a test build, and says so. Not called "store", a word of Gradle's own.
 */
const signature = `def forStore = ['BUILD_NUMBER', 'ANDROID_KEYSTORE', 'ANDROID_KEYSTORE_PASSWORD', 'ANDROID_KEY_ALIAS', 'ANDROID_KEY_PASSWORD']
    .collectEntries { [it, System.getenv(it)] }
def missing = forStore.findAll { !it.value }.keySet().join(', ')
if (!missing) {
    android.signingConfigs {
        upload {
            storeFile file(forStore.ANDROID_KEYSTORE)
            storePassword forStore.ANDROID_KEYSTORE_PASSWORD
            keyAlias forStore.ANDROID_KEY_ALIAS
            keyPassword forStore.ANDROID_KEY_PASSWORD
        }
    }
    android.buildTypes.release.signingConfig = android.signingConfigs.upload
} else if (forStore.ANDROID_KEYSTORE) {
    throw new GradleException("A build for the store also needs " + missing)
} else {
    tasks.matching { it.name in ['assembleRelease', 'bundleRelease'] }.configureEach {
        doLast { println "This is a test build, which the store refuses. One for the store needs " + missing }
    }
}`;

export default addToBuild('store-signature', signature);
