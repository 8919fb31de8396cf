/** Draws that are the same in every run: they hang on the name alone, not on the order in which things are made. */
export class Random {
  private state: number;

  constructor(name: string) {
    // FNV-1a: near names must not give near draws.
    this.state = 0x811c9dc5;
    // By index: it is done thousands of times for each world, and the iterators that tests get are slow.
    for (let i = 0; i < name.length; i += 1) {
      this.state = Math.imul(this.state ^ name.charCodeAt(i), 0x01000193);
    }
  }

  /** From 0 up to, but not including, 1. */
  next() {
    this.state = (this.state + 0x6d2b79f5) | 0;
    let mixed = Math.imul(this.state ^ (this.state >>> 15), this.state | 1);
    mixed ^= mixed + Math.imul(mixed ^ (mixed >>> 7), mixed | 61);
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 2 ** 32;
  }

  between(low: number, high: number) {
    return low + this.next() * (high - low);
  }

  /** Both ends included. */
  integer(low: number, high: number) {
    return Math.floor(this.between(low, high + 1));
  }

  pick<Item>(items: readonly Item[]): Item {
    return items[Math.floor(this.next() * items.length)]!;
  }

  normal(mean: number, deviation: number) {
    const radius = Math.sqrt(-2 * Math.log(1 - this.next()));
    return mean + deviation * radius * Math.cos(2 * Math.PI * this.next());
  }
}

/** How likely a normally distributed value lies above the limit. */
export function probabilityAbove(limit: number, mean: number, deviation: number) {
  const distance = (limit - mean) / deviation;
  const t = 1 / (1 + 0.2316419 * Math.abs(distance));
  const tail =
    0.3989423 *
    Math.exp((-distance * distance) / 2) *
    t *
    (0.3193815 + t * (-0.3565638 + t * (1.781478 + t * (-1.821256 + t * 1.330274))));
  return distance > 0 ? tail : 1 - tail;
}
