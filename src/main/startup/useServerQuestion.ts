import {useState, type ComponentProps} from 'react';

import type {LaunchURL} from '@/services/LaunchService';

import {unusualServerOf} from './chooseEnvironment';
import type {ServerSwitchPrompt} from './ServerSwitchPrompt';

/** A start that is repeated finds the same link again. */
const answers = new Map<string, boolean>();

/** Lets nobody be led to other servers by a link without being asked. */
export function useServerQuestion() {
  const [question, setQuestion] = useState<ComponentProps<typeof ServerSwitchPrompt>>();

  const mayFollow = async (link: LaunchURL) => {
    const server = unusualServerOf(link);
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

  return {question, mayFollow};
}
