import {AppState, Platform} from 'react-native';

import {vendorService} from '../vendor';

export type AppStateName = 'active' | 'inactive' | 'background';

export interface AppStates {
  current(): AppStateName;
  onChange(listener: (state: AppStateName) => void): () => void;
  /** On Android also when the player has only had the system's quick settings open, where the client stays active. */
  onFocus(listener: () => void): () => void;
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
  onFocus(listener) {
    if (Platform.OS !== 'android') return () => {};
    const subscription = AppState.addEventListener('focus', listener);
    return () => subscription.remove();
  },
});
