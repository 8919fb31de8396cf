import {useState, type ComponentProps} from 'react';

import type {LaunchURL} from '@/services/LaunchService';

import {getNonDefaultServer} from './chooseEnvironment';
import type {ServerSwitchPrompt} from './ServerSwitchPrompt';

/** Startup can run several times in the same process, but the player is only asked once per link. */
const previousAnswers = new Map<string, boolean>();

export function useServerSwitchPrompt() {
  const [serverPrompt, setServerPrompt] = useState<ComponentProps<typeof ServerSwitchPrompt>>();

  /** Asks for confirmation if the link switches to another server. Resolves to false if the player declines. */
  const confirmServerSwitch = async (link: LaunchURL) => {
    const server = getNonDefaultServer(link);
    if (!server) return true;
    const {environment, configId} = link.query;
    const configurationKey = JSON.stringify([environment, configId]);
    const isConfirmed =
      previousAnswers.get(configurationKey) ??
      (await new Promise<boolean>(resolve => setServerPrompt({server, onAnswer: resolve})));
    previousAnswers.set(configurationKey, isConfirmed);
    setServerPrompt(undefined);
    return isConfirmed;
  };

  return {serverPrompt, confirmServerSwitch};
}
