/** Time until the player dismisses a permission dialog, in milliseconds. */
const dismissalDelay = 1000;

const expoNames = {
  'android.permission.ACCESS_FINE_LOCATION': 'location',
  'android.permission.POST_NOTIFICATIONS': 'notifications',
};

/**
 * Simulates permissions with the responses that Expo's modules return. The player grants every permission unless the
 * test's options list it in `deniedPermissions` or `dismissedPrompts`.
 */
module.exports = phone => {
  const {permissions} = phone.deviceState;
  const createResponse = (status, canAskAgain = true) => ({
    status,
    canAskAgain,
    granted: status === 'granted',
    expires: 'never',
  });

  /** Grants a permission in the system settings, even if the player denied it before. */
  phone.grantPermission = name => permissions.set(name, createResponse('granted'));

  phone.wasDeniedOnce = androidPermission => {
    const {status, canAskAgain} = permissions.get(expoNames[androidPermission]) ?? {};
    return status === 'denied' && canAskAgain;
  };

  /**
   * Creates the functions that read and request a permission. `manifestEntries` names the entry that each platform's
   * manifest needs for it. Without the entry, Android denies the permission and iOS ends the app.
   */
  phone.createPermission = (name, manifestEntries) => {
    const manifestEntry = manifestEntries[phone.platform];
    const isDeclared = !manifestEntry || phone.nativeCapabilities.reasons.includes(manifestEntry);
    const getResponse = () => permissions.get(name) ?? createResponse('undetermined');
    let wasDismissed = false;
    return {
      get: async () => getResponse(),
      async request() {
        const previous = getResponse();
        if (previous.granted) return previous;
        if (!previous.canAskAgain && !wasDismissed) return previous;
        if (!isDeclared) {
          if (phone.isIOS)
            phone.crash(`Info.plist needs ${manifestEntry} to request the permission "${name}"`);
          return createResponse('denied', false);
        }
        phone.recordSystemEvent(`asks for ${name}`);
        wasDismissed = Boolean(!phone.isIOS && phone.options.dismissedPrompts?.includes(name));
        const isDenied = wasDismissed || phone.options.deniedPermissions?.includes(name);
        // Android lets apps ask a second time, but iOS doesn't. After a dismissed dialog, Android's response looks like
        // a permanent denial.
        const canAskAgain = !phone.isIOS && !wasDismissed && previous.status === 'undetermined';
        const response = isDenied ? createResponse('denied', canAskAgain) : createResponse('granted');
        permissions.set(name, response);
        return phone.showSystemDialog(response, wasDismissed ? dismissalDelay : undefined);
      },
    };
  };
};
