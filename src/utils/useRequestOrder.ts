import {useState} from 'react';

/**
 * Replies overtake each other. Called with each request, it tells whether the reply may still be used, or comes too
 * late: one to a newer request has been used already.
 */
export function createRequestOrder() {
  const turns = {begun: 0, used: 0};
  return () => {
    const turn = ++turns.begun;
    const isStale = () => turn < turns.used;
    const accept = () => {
      if (isStale()) return false;
      turns.used = turn;
      return true;
    };
    return {isStale, accept};
  };
}

export const useRequestOrder = () => useState(createRequestOrder)[0];
