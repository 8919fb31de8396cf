import {useLayoutEffect, useState, useSyncExternalStore, type ReactNode} from 'react';

/** Those in which the client is drawn, the newest last. */
let windows: readonly object[] = [];
let holder: object | undefined;
const readers = new Set<() => void>();

const tell = () => readers.forEach(reader => reader());

function subscribe(reader: () => void) {
  readers.add(reader);
  return () => void readers.delete(reader);
}

/**
 * Android draws the client in a new window before it takes the old one away, as after a change of the display size. Its
 * screens, streams and listeners exist once: the old window lets go of them before they begin anew.
 */
export function NewestWindowGate({children}: {children: ReactNode}) {
  const [own] = useState(() => ({}));
  useLayoutEffect(() => {
    windows = [...windows, own];
    tell();
    return () => {
      windows = windows.filter(other => other !== own);
      tell();
    };
  }, [own]);

  const isDue = () => (windows.at(-1) ?? own) === own && (holder ?? own) === own;
  return useSyncExternalStore(subscribe, isDue, isDue) && <Held by={own}>{children}</Held>;
}

function Held({by, children}: {by: object; children: ReactNode}) {
  useLayoutEffect(() => {
    holder = by;
    return () => {
      holder = undefined;
      tell();
    };
  }, [by]);
  return children;
}
