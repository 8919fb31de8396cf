import {useState} from 'react';

/**
 * Replies overtake each other: this hands on none to a question that is older than the one answered last. What failed
 * has answered nothing.
 */
export function useInOrder() {
  const [inOrder] = useState(() => {
    let asked = 0;
    let answered = 0;
    return async <Answer extends {error?: unknown}>(
      question: Promise<Answer>,
      use: (answer: Answer) => void,
    ) => {
      const turn = ++asked;
      const answer = await question;
      if (turn < answered) return;
      if (!answer.error) answered = turn;
      use(answer);
    };
  });
  return inOrder;
}
