import type {ReactNode} from 'react';

import {useIsSignedIn} from '@/store';

/** Lets visitors look around: they get the fallback where players get the children. */
export const UngatedWrapper = ({children, fallback}: {children?: ReactNode; fallback?: ReactNode}) =>
  useIsSignedIn() ? children : fallback;
