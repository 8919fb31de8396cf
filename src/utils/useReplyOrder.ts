import {useState} from 'react';

/**
 * Replies overtake each other. Called with each request, it tells whether the reply may still be used, or comes too
 * late: one to a newer request has been used already.
 */
export function createReplyOrder() {
  const turns = {begun: 0, used: 0};
  return () => {
    const turn = ++turns.begun;
    const isLate = () => turn < turns.used;
    const use = () => {
      if (isLate()) return false;
      turns.used = turn;
      return true;
    };
    return {isLate, use};
  };
}

export const useReplyOrder = () => useState(createReplyOrder)[0];
