import type {ComponentType} from 'react';
import type {PressableProps} from 'react-native';

export type HitAreaProps = {slop: PressableProps['hitSlop']};

/** Phones enlarge what a finger hits by themselves. */
export const HitArea: ComponentType<HitAreaProps> = () => null;
