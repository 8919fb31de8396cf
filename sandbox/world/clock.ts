export const second = 1000;
export const minute = 60 * second;
export const hour = 60 * minute;
export const day = 24 * hour;

/**
 * The sandbox's clock, which also runs scheduled events. Tests can advance it without changing the app's clock.
 *
 * `toIsoDate` and `parseIsoDate` convert between the two clocks. For example, a game that ended an hour ago in the
 * sandbox also ended an hour ago in the app.
 */
export class Clock {
  /** Scheduled time of the event that is running. */
  private currentEventTime?: number;
  /** Sorted by time. */
  private scheduledEvents: {time: number; run: () => void}[] = [];

  /** @param offset How far this clock is ahead of the app's clock, in milliseconds. */
  constructor(private offset = 0) {}

  get now() {
    return this.currentEventTime ?? Date.now() + this.offset;
  }

  scheduleAt(time: number, run: () => void) {
    const nextIndex = this.scheduledEvents.findIndex(event => event.time > time);
    const index = nextIndex < 0 ? this.scheduledEvents.length : nextIndex;
    this.scheduledEvents.splice(index, 0, {time, run});
  }

  scheduleIn(delay: number, run: () => void) {
    this.scheduleAt(this.now + delay, run);
  }

  advance(duration: number) {
    this.offset += duration;
    this.runDueEvents();
  }

  /** Runs all due events in order. During each event, `now` is the event's scheduled time. */
  runDueEvents() {
    const until = Date.now() + this.offset;
    while (this.scheduledEvents[0] && this.scheduledEvents[0].time <= until) {
      const {time, run} = this.scheduledEvents.shift()!;
      this.currentEventTime = time;
      try {
        run();
      } finally {
        this.currentEventTime = undefined;
      }
    }
  }

  toIsoDate(time: number) {
    return new Date(time - this.offset).toISOString();
  }

  parseIsoDate(text: string) {
    return Date.parse(text) + this.offset;
  }
}
