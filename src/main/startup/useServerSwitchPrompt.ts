import {useState, type ComponentProps} from 'react';

import type {LaunchURL} from '@/services/LaunchService';

import {getNonDefaultServer} from './chooseEnvironment';
import type {ServerSwitchPrompt} from './ServerSwitchPrompt';

/** A start that is repeated finds the same link again. */
const answers = new Map<string, boolean>();

/** Lets nobody be led to other servers by a link without being asked. */
export function useServerSwitchPrompt() {
  const [serverPrompt, setQuestion] = useState<ComponentProps<typeof ServerSwitchPrompt>>();

  const confirmServerSwitch = async (link: LaunchURL) => {
    const server = getNonDefaultServer(link);
    if (!server) return true;
    const {environment, configId} = link.query;
    const destination = JSON.stringify([environment, configId]);
    const answer =
      answers.get(destination) ??
      (await new Promise<boolean>(resolve => setQuestion({server, onAnswer: resolve})));
    answers.set(destination, answer);
    setQuestion(undefined);
    return answer;
  };

  return {serverPrompt, confirmServerSwitch};
}
