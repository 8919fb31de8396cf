import type {EventStreamSource} from '../eventStream';

/** Replaces the push service in sandbox builds. The sandbox sends push messages through event streams. */
export const forwardSandboxPushes = (stream: EventStreamSource) =>
  stream.addEventListener('push', ({data}) => {
    globalThis.__sandbox?.emitEvent('push.onMessage', {data: JSON.parse(data)});
  });
