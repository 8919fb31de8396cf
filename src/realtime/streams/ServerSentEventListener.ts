/*
 * Keeps one `StreamClient` while the component is mounted. The client receives the inputs after
 * each render, and before `start` on the first one, because effects run in order.
 */
import {useEffect, useState} from 'react';

import {appState} from '@/platform/appState';

import type {StreamInputs} from './inputs';
import {StreamClient} from './StreamClient';

/** Draws nothing; the streams are open while it is mounted. */
export function ServerSentEventListener(inputs: StreamInputs) {
  const [client] = useState(() => new StreamClient());

  useEffect(() => client.update(inputs));

  useEffect(() => {
    client.start();
    const unsubscribe = appState.onChange(client.handleAppStateChange);
    return () => {
      unsubscribe();
      client.stop();
    };
  }, [client]);

  return null;
}
