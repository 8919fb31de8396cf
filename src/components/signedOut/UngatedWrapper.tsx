import type {ReactNode} from 'react';

import {useIsSignedIn} from '@/store';

/** Renders `children` when a player is signed in, and `fallback` otherwise. */
export const UngatedWrapper = ({children, fallback}: {children?: ReactNode; fallback?: ReactNode}) =>
  useIsSignedIn() ? children : fallback;
