import {NavigationContext} from '@react-navigation/native';
import {startTransition, useContext, useEffect, useState} from 'react';

/** Interval in milliseconds for checking whether the app is idle enough to render hidden tabs. */
const CHECK_INTERVAL = 25;
/** Delay in milliseconds. If a timer is delayed by more than this, the app is busy. */
const MAX_TIMER_DELAY = 15;
/** After this many idle checks in a row, the visible screen has probably rendered or is waiting for the network. */
const REQUIRED_IDLE_CHECKS = 8;
/** Hidden tabs render after this many checks, even if the app is never idle. */
const MAX_CHECKS = 80;

const pendingRenders = new Set<() => void>();
let isRendering = false;

async function waitForIdle() {
  let idleChecks = 0;
  for (let checks = 0; checks < MAX_CHECKS && idleChecks < REQUIRED_IDLE_CHECKS; checks += 1) {
    const start = performance.now();
    await new Promise(resolve => setTimeout(resolve, CHECK_INTERVAL));
    const isBusy = performance.now() - start > CHECK_INTERVAL + MAX_TIMER_DELAY;
    idleChecks = isBusy ? 0 : idleChecks + 1;
  }
}

/** Renders the pending content one item at a time so that the app can handle taps in between. */
async function runPendingRenders() {
  isRendering = true;
  while (pendingRenders.size) {
    await waitForIdle();
    const [startRender] = pendingRenders;
    if (!startRender) continue;
    pendingRenders.delete(startRender);
    startRender();
  }
  isRendering = false;
}

/** Returns true for a visible screen. For a screen in a hidden tab, returns false until the app is idle. */
export function useShouldRender() {
  const screen = useContext(NavigationContext);
  const [shouldRender, setShouldRender] = useState(() => screen?.isFocused() ?? true);

  useEffect(() => {
    if (shouldRender) return;
    const startRender = () => startTransition(() => setShouldRender(true));
    pendingRenders.add(startRender);
    if (!isRendering) void runPendingRenders();
    const unsubscribeFocus = screen?.addListener('focus', () => setShouldRender(true));
    return () => {
      pendingRenders.delete(startRender);
      unsubscribeFocus?.();
    };
  }, [shouldRender, screen]);
  return shouldRender;
}
