export type Change = {[key: string]: unknown};

const isRecord = (value: unknown): value is Change => typeof value === 'object' && value !== null;

/** Merges a change into an object. Also merges nested objects, but replaces arrays. */
export function patch(target: Change, change: Change) {
  for (const [key, value] of Object.entries(change)) {
    const currentValue = target[key];
    const isMergeable = isRecord(value) && !Array.isArray(value) && isRecord(currentValue);
    if (isMergeable) patch(currentValue, value);
    else target[key] = value;
  }
}
