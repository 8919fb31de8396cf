import {AppState, Platform} from 'react-native';

import {vendorService} from '../vendor';

export type AppStateName = 'active' | 'inactive' | 'background';

export interface AppStates {
  current(): AppStateName;
  onChange(listener: (state: AppStateName) => void): () => void;
  /** When the player has had Android's quick settings open: the client stays active beneath them. */
  onQuickSettingsClosed(listener: () => void): () => void;
}

/** The system also has names for not knowing yet, and for iOS extensions; neither is in front. */
const nameOf = (state: string | null): AppStateName =>
  state === 'active' || state === 'background' ? state : 'inactive';

export const appState = vendorService<AppStates>('appState', {
  current: () => nameOf(AppState.currentState),
  onChange(listener) {
    const subscription = AppState.addEventListener('change', state => listener(nameOf(state)));
    return () => subscription.remove();
  },
  onQuickSettingsClosed(listener) {
    if (Platform.OS !== 'android') return () => {};
    // Whoever comes back from elsewhere brings the focus along, a moment later.
    let hasLeft = false;
    const subscriptions = [
      AppState.addEventListener('change', state => (hasLeft ||= state !== 'active')),
      AppState.addEventListener('focus', () => {
        if (!hasLeft) listener();
        hasLeft = false;
      }),
    ];
    return () => subscriptions.forEach(subscription => subscription.remove());
  },
});
