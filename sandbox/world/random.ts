/** Random number generator that is seeded with a string. The same seed always produces the same numbers. */
export class Random {
  private state: number;

  constructor(seed: string) {
    // FNV-1a hash. Similar seeds, such as "e1" and "e2", produce unrelated numbers.
    this.state = 0x811c9dc5;
    // Don't use an iterator. This loop runs thousands of times, and iterators are slow in tests.
    for (let i = 0; i < seed.length; i += 1) {
      this.state = Math.imul(this.state ^ seed.charCodeAt(i), 0x01000193);
    }
  }

  /** Returns a number from 0 (inclusive) to 1 (exclusive). */
  next() {
    this.state = (this.state + 0x6d2b79f5) | 0;
    let mixed = Math.imul(this.state ^ (this.state >>> 15), this.state | 1);
    mixed ^= mixed + Math.imul(mixed ^ (mixed >>> 7), mixed | 61);
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 2 ** 32;
  }

  between(low: number, high: number) {
    return low + this.next() * (high - low);
  }

  /** Both limits are inclusive. */
  integer(low: number, high: number) {
    return Math.floor(this.between(low, high + 1));
  }

  pick<Item>(items: readonly Item[]): Item {
    return items[Math.floor(this.next() * items.length)]!;
  }

  /** Returns a normally distributed number (Box–Muller transform). */
  normal(mean: number, deviation: number) {
    const radius = Math.sqrt(-2 * Math.log(1 - this.next()));
    return mean + deviation * radius * Math.cos(2 * Math.PI * this.next());
  }
}

/** Approximates the probability that a normally distributed value is above `limit`. */
export function probabilityAbove(limit: number, mean: number, deviation: number) {
  const zScore = (limit - mean) / deviation;
  const t = 1 / (1 + 0.2316419 * Math.abs(zScore));
  const tailProbability =
    0.3989423 *
    Math.exp((-zScore * zScore) / 2) *
    t *
    (0.3193815 + t * (-0.3565638 + t * (1.781478 + t * (-1.821256 + t * 1.330274))));
  return zScore > 0 ? tailProbability : 1 - tailProbability;
}
