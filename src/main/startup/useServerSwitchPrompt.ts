import {useState, type ComponentProps} from 'react';

import type {LaunchURL} from '@/services/LaunchService';

import {getNonDefaultServer} from './chooseEnvironment';
import type {ServerSwitchPrompt} from './ServerSwitchPrompt';

/**
 * The player's answer for each configuration. If the app starts again with the same link, the prompt doesn't reappear.
 */
const previousAnswers = new Map<string, boolean>();

export function useServerSwitchPrompt() {
  /** Props of the prompt while it's visible. */
  const [serverPrompt, setServerPrompt] = useState<ComponentProps<typeof ServerSwitchPrompt>>();

  /** Prompts the player if the link switches to another server. Resolves to false if the player declines. */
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
