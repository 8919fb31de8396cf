import {fetch} from 'expo/fetch';

import {createEventParser} from './parser';

type Handler = (event: {data: string}) => void;

type StreamOptions = {
  /** Includes the prefix "Bearer ". */
  bearerToken: string;
  /** Comma-separated event types. */
  interests: string;
};

/**
 * A connection to a stream of server-sent events, without automatic reconnects. Uses `fetch`, because `EventSource`
 * can't send an `Authorization` header.
 */
export class EventStreamSource {
  /** Timeout for the response headers, in milliseconds. A server may accept a connection and never respond. */
  static timeLimit = 60_000;

  onopen?: () => void;
  onerror?: (error: unknown) => void;
  private handlers = new Map<string, Set<Handler>>();
  private request = new AbortController();

  constructor(url: string, options: StreamOptions) {
    if (process.env.EXPO_PUBLIC_SANDBOX) require('../push/sandboxPushes').forwardSandboxPushes(this);
    void this.readEvents(url, options);
  }

  addEventListener(name: string, handler: Handler) {
    const handlers = this.handlers.get(name) ?? new Set();
    this.handlers.set(name, handlers.add(handler));
  }

  /** Closes the connection. No handlers are called afterward. */
  close() {
    this.request.abort();
  }

  private async readEvents(url: string, {bearerToken, interests}: StreamOptions) {
    const {signal} = this.request;
    const separator = url.includes('?') ? '&' : '?';
    const query = interests && `${separator}interests=${encodeURIComponent(interests)}`;
    try {
      const pendingResponse = fetch(url + query, {
        headers: {
          Authorization: bearerToken,
          Accept: 'text/event-stream',
          // Disable compression. Android delivers compressed responses in 16 kB blocks, which would delay small events.
          'Accept-Encoding': 'identity',
        },
        credentials: 'omit',
        signal,
      });
      let timer: ReturnType<typeof setTimeout>;
      const timeout = new Promise<never>((_, reject) => {
        const rejectRequest = () => reject(new Error('The event stream timed out'));
        timer = setTimeout(rejectRequest, EventStreamSource.timeLimit);
      });
      const response = await Promise.race([pendingResponse, timeout]).finally(() => clearTimeout(timer));
      const {status} = response;
      if (!response.ok || !response.body) {
        throw Object.assign(new Error(`The event stream was rejected with status ${status}`), {status});
      }
      this.onopen?.();

      const reader = response.body.getReader();
      const decoder = new TextDecoder();
      const parse = createEventParser(({name, data}) => {
        if (!signal.aborted) this.handlers.get(name)?.forEach(handler => handler({data}));
      });
      for (let chunk = await reader.read(); !chunk.done; chunk = await reader.read()) {
        parse(decoder.decode(chunk.value, {stream: true}));
      }
      throw new Error('The server closed the event stream');
    } catch (error) {
      if (signal.aborted) return;
      this.close();
      this.onerror?.(error);
    }
  }
}

export const EventSourceUtil = {
  /** `url` is undefined if the server has no event stream. */
  create: (url: string | undefined, options: StreamOptions) =>
    url ? new EventStreamSource(url, options) : undefined,

  kill(source: EventStreamSource | undefined) {
    source?.close();
    return undefined;
  },
};
