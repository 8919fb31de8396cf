import {fetch} from 'expo/fetch';

import {createEventParser} from './parser';

type Handler = (event: {data: string}) => void;

type StreamOptions = {
  /** With the word "Bearer" in front. */
  bearerToken: string;
  /** What the stream is to carry, parted by commas. */
  interests: string;
};

/**
 * One open event stream. The browser's own kind can't send the session along; a request whose body is read as it
 * arrives can, on phones too. It never connects again by itself.
 */
export class EventStreamSource {
  /** In milliseconds. A server may take a connection and never say a word. */
  static timeLimit = 60_000;

  onopen?: () => void;
  onerror?: (error: unknown) => void;
  private handlers = new Map<string, Set<Handler>>();
  private request = new AbortController();

  constructor(address: string, options: StreamOptions) {
    if (process.env.EXPO_PUBLIC_SANDBOX) require('../push/sandboxPushes').forwardSandboxPushes(this);
    void this.read(address, options);
  }

  addEventListener(name: string, handler: Handler) {
    const known = this.handlers.get(name) ?? new Set();
    this.handlers.set(name, known.add(handler));
  }

  /** From here on neither an event nor an error is handed over. */
  close() {
    this.request.abort();
  }

  private async read(address: string, {bearerToken, interests}: StreamOptions) {
    const {signal} = this.request;
    const query =
      interests && `${address.includes('?') ? '&' : '?'}interests=${encodeURIComponent(interests)}`;
    try {
      const answer = fetch(address + query, {
        headers: {
          Authorization: bearerToken,
          Accept: 'text/event-stream',
          // Of what is packed with brotli, Android hands on 16 kB at a time: news would wait for each other all evening.
          'Accept-Encoding': 'identity',
        },
        credentials: 'omit',
        signal,
      });
      let timer: ReturnType<typeof setTimeout>;
      const silence = new Promise<never>((_, reject) => {
        const giveUp = () => reject(new Error('The event stream was never answered'));
        timer = setTimeout(giveUp, EventStreamSource.timeLimit);
      });
      const reply = await Promise.race([answer, silence]).finally(() => clearTimeout(timer));
      const {status} = reply;
      if (!reply.ok || !reply.body) {
        throw Object.assign(new Error(`The event stream was refused with ${status}`), {status});
      }
      this.onopen?.();

      const reader = reply.body.getReader();
      const decoder = new TextDecoder();
      const parse = createEventParser(({name, data}) => {
        if (!signal.aborted) this.handlers.get(name)?.forEach(handler => handler({data}));
      });
      for (let piece = await reader.read(); !piece.done; piece = await reader.read()) {
        parse(decoder.decode(piece.value, {stream: true}));
      }
      throw new Error('The event stream has ended');
    } catch (error) {
      if (signal.aborted) return;
      this.close();
      this.onerror?.(error);
    }
  }
}

export const EventSourceUtil = {
  /** Opens a stream; a server without an address has none. */
  create: (address: string | undefined, options: StreamOptions) =>
    address ? new EventStreamSource(address, options) : undefined,

  kill(source: EventStreamSource | undefined) {
    source?.close();
    return undefined;
  },
};
