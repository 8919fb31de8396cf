/** In milliseconds. */
const readingTime = 1000;

/**
 * Permissions as Expo's modules tell of them. The player grants each, unless the test's options have it among `refuses`, or
 * among `closes` for who leaves Android's question without an answer.
 * Without the manifest's entry for it, Android refuses by itself and iOS ends the client.
 */
module.exports = phone => {
  const answer = (status, canAskAgain = true) => ({
    status,
    canAskAgain,
    granted: status === 'granted',
    expires: 'never',
  });

  /** In the system's settings, whatever the player said before. */
  phone.grantPermission = name => phone.deviceState.permissions.set(name, answer('granted'));

  const askedByPackages = {
    'android.permission.ACCESS_FINE_LOCATION': 'location',
    'android.permission.POST_NOTIFICATIONS': 'notifications',
  };
  phone.wasDeniedOnce = manifestName => {
    const {status, canAskAgain} = phone.deviceState.permissions.get(askedByPackages[manifestName]) ?? {};
    return status === 'denied' && canAskAgain;
  };

  phone.permission = (name, entries) => {
    const entry = entries[phone.platform];
    const isDeclared = !entry || phone.nativeCapabilities.reasons.includes(entry);
    const read = () => phone.deviceState.permissions.get(name) ?? answer('undetermined');
    let wasClosed = false;
    return {
      get: async () => read(),
      async request() {
        const before = read();
        if (before.granted || (!before.canAskAgain && !wasClosed)) return before;
        if (!isDeclared && phone.isIOS)
          phone.crash(`Info.plist has no ${entry}, which asking for ${name} needs`);
        if (!isDeclared) return answer('denied', false);
        phone.recordSystemEvent(`asks for ${name}`);
        wasClosed = Boolean(!phone.isIOS && phone.options.dismissedPrompts?.includes(name));
        const isRefused = wasClosed || phone.options.deniedPermissions?.includes(name);
        // Android asks a second time, iOS never. A closed question looks as if it was refused for good.
        const canAskAgain = !phone.isIOS && !wasClosed && before.status === 'undetermined';
        const after = isRefused ? answer('denied', canAskAgain) : answer('granted');
        phone.deviceState.permissions.set(name, after);
        return phone.showSystemDialog(after, wasClosed ? readingTime : undefined);
      },
    };
  };
};
