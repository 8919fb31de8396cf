import type {EventStreamSource} from '../eventStream';

/** Replaces the push service in builds for the sandbox, which sends push messages through the event streams. */
export const forwardSandboxPushes = (stream: EventStreamSource) =>
  stream.addEventListener('push', ({data}) => {
    globalThis.__sandbox?.emitEvent('push.onMessage', {data: JSON.parse(data)});
  });
