import {useState} from 'react';

/**
 * Detects stale responses, which arrive after the response to a later request. Call the returned function before each
 * request, and use the response only if `accept` returns true. `isStale` checks the response without accepting it.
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
