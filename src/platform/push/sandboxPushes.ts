import type {EventStreamSource} from '../eventStream';

/** In place of the notification service: the sandbox sends its messages along with the live events. */
export const forwardSandboxPushes = (stream: EventStreamSource) =>
  stream.addEventListener('push', ({data}) => {
    globalThis.__sandbox?.emitEvent('push.onMessage', {data: JSON.parse(data)});
  });
