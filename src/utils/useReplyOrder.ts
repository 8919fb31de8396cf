import {useState} from 'react';

/**
 * Replies overtake each other. Called with each request, it tells whether the reply comes too late: one to a newer
 * request has been used already.
 */
export function createReplyOrder() {
  const turns = {begun: 0, used: 0};
  return () => {
    const turn = ++turns.begun;
    return {isLate: () => turn < turns.used, use: () => void (turns.used = turn)};
  };
}

export const useReplyOrder = () => useState(createReplyOrder)[0];
