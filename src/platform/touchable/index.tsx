import {Pressable} from 'react-native';

/** What a finger presses. Phones enlarge its area by `hitSlop` themselves; browsers need a file of their own. */
export const Touchable = Pressable;
