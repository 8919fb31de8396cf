import {AppState, Platform} from 'react-native';

import {vendorService} from '../vendor';

export type AppStateName = 'active' | 'inactive' | 'background';

export interface AppStates {
  current(): AppStateName;
  onChange(listener: (state: AppStateName) => void): () => void;
  /**
   * Calls the listener when the player closes Android's quick settings, for example after turning on location services.
   * `onChange` doesn't report this, because the app stays `active`.
   */
  onQuickSettingsClosed(listener: () => void): () => void;
}

/** React Native also reports `unknown` and, for iOS extensions, `extension`. Both count as inactive. */
const toStateName = (state: string | null): AppStateName =>
  state === 'active' || state === 'background' ? state : 'inactive';

export const appState = vendorService<AppStates>('appState', {
  current: () => toStateName(AppState.currentState),
  onChange(listener) {
    const subscription = AppState.addEventListener('change', state => listener(toStateName(state)));
    return () => subscription.remove();
  },
  onQuickSettingsClosed(listener) {
    if (Platform.OS !== 'android') return () => {};
    // Android also emits `focus` when the player returns from another app. Ignore those events.
    let hasLeftApp = false;
    const subscriptions = [
      AppState.addEventListener('change', state => {
        if (state !== 'active') hasLeftApp = true;
      }),
      AppState.addEventListener('focus', () => {
        if (!hasLeftApp) listener();
        hasLeftApp = false;
      }),
    ];
    return () => subscriptions.forEach(subscription => subscription.remove());
  },
});
