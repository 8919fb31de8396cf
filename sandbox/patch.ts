export type Change = {[key: string]: unknown};

const isRecord = (value: unknown): value is Change => typeof value === 'object' && value !== null;

/** Lays a change over a record or list, member by member. */
export function patch(target: Change, change: Change) {
  for (const [key, value] of Object.entries(change)) {
    const held = target[key];
    if (isRecord(value) && !Array.isArray(value) && isRecord(held)) patch(held, value);
    else target[key] = value;
  }
}
