import {useState, type ComponentProps} from 'react';

import type {LaunchURL} from '@/services/LaunchService';

import {getNonDefaultServer} from './chooseEnvironment';
import type {ServerSwitchPrompt} from './ServerSwitchPrompt';

/** Answers by configuration. If the startup repeats with the same launch link, the player isn't prompted again. */
const previousAnswers = new Map<string, boolean>();

export function useServerSwitchPrompt() {
  /** Props of the prompt while it's visible. */
  const [serverPrompt, setServerPrompt] = useState<ComponentProps<typeof ServerSwitchPrompt>>();

  /** Resolves to false if the link leads to another server and the player rejects that. */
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
