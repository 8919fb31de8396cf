/*
 * Copies text to the system clipboard through Expo and returns Expo's promise.
 */
import {setStringAsync} from 'expo-clipboard';

export const clipboard = {
  setText: (text: string) => setStringAsync(text),
};
