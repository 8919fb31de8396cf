export const second = 1000;
export const minute = 60 * second;
export const hour = 60 * minute;
export const day = 24 * hour;

/**
 * The world's own time, with everything that is going to happen. Tests move it ahead; clients keep theirs, so dates
 * are handed out as seen from there: a game that ended an hour ago in the world ended an hour ago on the phone.
 */
export class Clock {
  private happening?: number;
  private agenda: {at: number; happen: () => void}[] = [];

  constructor(private ahead = 0) {}

  get now() {
    return this.happening ?? Date.now() + this.ahead;
  }

  at(time: number, happen: () => void) {
    const later = this.agenda.findIndex(({at}) => at > time);
    this.agenda.splice(later < 0 ? this.agenda.length : later, 0, {at: time, happen});
  }

  in(delay: number, happen: () => void) {
    this.at(this.now + delay, happen);
  }

  advance(duration: number) {
    this.ahead += duration;
    this.runDueEvents();
  }

  /** Lets happen, in order and each at its own time, whatever is due. */
  runDueEvents() {
    const until = Date.now() + this.ahead;
    while (this.agenda[0] && this.agenda[0].at <= until) {
      const {at, happen} = this.agenda.shift()!;
      this.happening = at;
      try {
        happen();
      } finally {
        this.happening = undefined;
      }
    }
  }

  toIsoDate(time: number) {
    return new Date(time - this.ahead).toISOString();
  }

  parseIsoDate(text: string) {
    return Date.parse(text) + this.ahead;
  }
}
