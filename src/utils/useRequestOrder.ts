import {useState} from 'react';

/**
 * Detects stale responses. Call the returned function at the start of each request. It returns two functions for the
 * response:
 * - `isStale` returns whether the response to a later request was already accepted.
 * - `accept` returns false if the response is stale. Otherwise, it marks the response as accepted and returns true.
 */
export function createRequestOrder() {
  let lastRequestId = 0;
  let lastAcceptedId = 0;
  return () => {
    lastRequestId += 1;
    const requestId = lastRequestId;
    const isStale = () => requestId < lastAcceptedId;
    const accept = () => {
      if (isStale()) return false;
      lastAcceptedId = requestId;
      return true;
    };
    return {isStale, accept};
  };
}

export const useRequestOrder = () => useState(createRequestOrder)[0];
