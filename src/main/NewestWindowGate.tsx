import {useLayoutEffect, useState, useSyncExternalStore, type ReactNode} from 'react';

/** The mounted windows of the app, oldest first. */
let windows: readonly object[] = [];
/** The window whose screens are mounted. */
let activeWindow: object | undefined;

const listeners = new Set<() => void>();
const notifyListeners = () => listeners.forEach(listener => listener());

function subscribe(listener: () => void) {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}

/**
 * Renders `children` in the newest window, after the previous window has unmounted them. Android can create a new
 * window before it destroys the old one, but the screens and event streams must exist only once.
 */
export function NewestWindowGate({children}: {children: ReactNode}) {
  const [thisWindow] = useState(() => ({}));
  useLayoutEffect(() => {
    windows = [...windows, thisWindow];
    notifyListeners();
    return () => {
      windows = windows.filter(other => other !== thisWindow);
      notifyListeners();
    };
  }, [thisWindow]);

  const canRender = () => {
    const newestWindow = windows.at(-1) ?? thisWindow;
    const isOldWindowReleased = !activeWindow || activeWindow === thisWindow;
    return newestWindow === thisWindow && isOldWindowReleased;
  };
  const isActive = useSyncExternalStore(subscribe, canRender, canRender);
  return isActive && <ActiveWindow id={thisWindow}>{children}</ActiveWindow>;
}

/** Marks the window as active while its screens are mounted. */
function ActiveWindow({id, children}: {id: object; children: ReactNode}) {
  useLayoutEffect(() => {
    activeWindow = id;
    return () => {
      activeWindow = undefined;
      notifyListeners();
    };
  }, [id]);
  return children;
}
