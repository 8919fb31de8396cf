import {addToGradleBuild} from './nativeCode';

/**
 * Signs release builds with the upload key if all environment variables are set. Builds without a keystore use the
 * debug key, which Google Play rejects.
 */
const signWithUploadKey = `def variables = ['BUILD_NUMBER', 'ANDROID_KEYSTORE', 'ANDROID_KEYSTORE_PASSWORD', 'ANDROID_KEY_ALIAS', 'ANDROID_KEY_PASSWORD']
    .collectEntries { [it, System.getenv(it)] }
def missing = variables.findAll { !it.value }.keySet().join(', ')
if (!missing) {
    android.signingConfigs {
        upload {
            storeFile file(variables.ANDROID_KEYSTORE)
            storePassword variables.ANDROID_KEYSTORE_PASSWORD
            keyAlias variables.ANDROID_KEY_ALIAS
            keyPassword variables.ANDROID_KEY_PASSWORD
        }
    }
    android.buildTypes.release.signingConfig = android.signingConfigs.upload
} else if (variables.ANDROID_KEYSTORE) {
    throw new GradleException("To sign this build for Google Play, also set " + missing)
} else {
    tasks.matching { it.name in ['assembleRelease', 'bundleRelease'] }.configureEach {
        doLast { println "This build has the debug key, which Google Play rejects. To sign it for Google Play, set " + missing }
    }
}`;

export default addToGradleBuild('release-signing', signWithUploadKey);
