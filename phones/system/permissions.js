/**
 * Permissions as Expo's modules tell of them. The player grants each, unless the test's choices have it among `refuses`.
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
  phone.allow = name => phone.kept.permissions.set(name, answer('granted'));

  phone.permission = (name, entries) => {
    const entry = entries[phone.platform];
    const isDeclared = !entry || phone.offered.reasons.includes(entry);
    const read = () => phone.kept.permissions.get(name) ?? answer('undetermined');
    return {
      get: async () => read(),
      async request() {
        const before = read();
        if (before.granted || !before.canAskAgain) return before;
        if (!isDeclared && phone.isIOS)
          phone.crash(`Info.plist has no ${entry}, which asking for ${name} needs`);
        if (!isDeclared) return answer('denied', false);
        phone.tell(`asks for ${name}`);
        const isRefused = phone.choices.refuses?.includes(name);
        // Android asks a second time, iOS never.
        const canAskAgain = !phone.isIOS && before.status === 'undetermined';
        const after = isRefused ? answer('denied', canAskAgain) : answer('granted');
        phone.kept.permissions.set(name, after);
        return phone.inFront(after);
      },
    };
  };
};
