import {appState} from '@/platform/appState';
import {createPlayerGuard} from '@/store';
import {handleNetworkError, isClientError, addJitter, type RequestResult} from '@/utils';

export type FetchFunction = () => Promise<RequestResult>;

/** When what has failed is tried again, in milliseconds after the last try. The last pause repeats. */
export const retryDelays = [1000, 5000, 20_000];

/** How long news that never stop wait for each other, in milliseconds after the last read. The last pause repeats. */
const throttleDelays = [0, 4000, 8000, 10_000];

/** An answer that got lost on its way holds the next read back only so long. */
const patience = 10_000;

type Waiting = {tries: number; resolve: () => void};

/**
 * Something that is read again and again: one read at a time, and one more if that was asked for meanwhile. What fails
 * is tried until it succeeds, in the name of the player who was signed in when it was asked for.
 */
export class RefetchScheduler {
  private player = createPlayerGuard();
  /** When it is to be read next, if at all. */
  private dueAt = Infinity;
  private isHeld = false;
  private failures = 0;
  private reads = 0;
  private lastRead = -Infinity;
  /** The reads for news since these were last quiet for longer than any of their pauses. */
  private newsReads = 0;
  private hasNews = false;
  /** Until then the last read may still be answered. */
  private busyUntil = -Infinity;
  private next: ReturnType<typeof setTimeout> | undefined;
  private waiting: Waiting[] = [];

  constructor(private read: FetchFunction) {}

  setFetchFunction(read: FetchFunction) {
    this.read = read;
  }

  /** For news: what fails already is tried at its time. */
  schedule() {
    this.askBy(performance.now());
  }

  /** For news that may never stop: the first is read at once, the others together after pauses that grow. */
  scheduleThrottled() {
    if (performance.now() - this.lastRead > throttleDelays.at(-1)!) this.newsReads = 0;
    this.hasNews = true;
    this.askBy(this.lastRead + throttleDelays[Math.min(this.newsReads, throttleDelays.length - 1)]!);
  }

  private askBy(time: number) {
    this.player = createPlayerGuard();
    if (this.next && this.failures) return;
    this.dueAt = Math.min(this.dueAt, time);
    this.begin();
  }

  /** When there is reason to believe that it succeeds now. Resolves with the answer, or after so many failures. */
  fetchNow(tries = Infinity) {
    this.failures = 0;
    this.endPause();
    const answered = new Promise<void>(resolve => this.waiting.push({tries, resolve}));
    this.schedule();
    return answered;
  }

  /** What nobody looks at waits until somebody does. */
  setPaused(isHeld: boolean) {
    if (isHeld === this.isHeld) return;
    this.isHeld = isHeld;
    if (this.dueAt < Infinity) this.dueAt = performance.now();
    this.begin();
  }

  stop() {
    this.endPause();
    this.dueAt = Infinity;
    this.reads += 1;
    this.busyUntil = -Infinity;
    this.tell(this.waiting);
  }

  private tell(answered: Waiting[]) {
    this.waiting = this.waiting.filter(each => !answered.includes(each));
    answered.forEach(({resolve}) => resolve());
  }

  private endPause() {
    clearTimeout(this.next);
    this.next = undefined;
  }

  private beginIn(pause: number) {
    this.next = setTimeout(() => {
      this.next = undefined;
      // Nobody looks at a client in the background.
      if (appState.current() === 'background') this.beginIn(Math.max(pause, retryDelays[0]!));
      else this.begin();
    }, pause);
  }

  private begin() {
    this.endPause();
    if (this.dueAt === Infinity || this.isHeld) return;
    if (!this.player.isSignedIn()) return this.stop();
    const wait = Math.max(this.busyUntil, this.dueAt) - performance.now();
    if (wait > 0) return this.beginIn(wait);
    void this.run();
  }

  private async run() {
    this.dueAt = Infinity;
    this.reads += 1;
    this.lastRead = performance.now();
    if (this.hasNews) this.newsReads += 1;
    this.hasNews = false;
    this.busyUntil = this.lastRead + patience;
    const {reads} = this;
    const waiting = [...this.waiting];
    const {error} = await this.read().catch(handleNetworkError);
    // It was given up, or a newer one is under way.
    if (reads !== this.reads) return;
    this.busyUntil = -Infinity;

    this.failures = error ? this.failures + 1 : 0;
    // What is refused again and again stays so until there is news of it.
    if (!error || (isClientError(error) && this.failures > retryDelays.length)) {
      this.tell(waiting);
      return this.begin();
    }
    for (const each of waiting) each.tries -= 1;
    this.tell(waiting.filter(({tries}) => tries <= 0));
    const pause = addJitter(retryDelays[Math.min(this.failures, retryDelays.length) - 1]!);
    this.dueAt = performance.now() + pause;
    this.begin();
  }
}
