/**
 * Describes the change from one text to another as a single replaced stretch between an unchanged
 * start and end, found by comparing the texts from both sides.
 */
export type Edit = {
  /** Unchanged text to the left of the edit. */
  before: string;
  removed: string;
  inserted: string;
  /** Unchanged text to the right of the edit. */
  after: string;
};

export function findEdit(previousText: string, text: string): Edit {
  let beforeLength = 0;
  while (beforeLength < previousText.length && previousText[beforeLength] === text[beforeLength]) {
    beforeLength += 1;
  }
  // Stops the end from reusing characters already matched at the start. From "11" to "111",
  // `before` is "11", this is 0, and one "1" is inserted.
  const maxAfterLength = Math.min(previousText.length, text.length) - beforeLength;
  let afterLength = 0;
  while (afterLength < maxAfterLength && previousText.at(-1 - afterLength) === text.at(-1 - afterLength)) {
    afterLength += 1;
  }
  return {
    before: text.slice(0, beforeLength),
    removed: previousText.slice(beforeLength, previousText.length - afterLength),
    inserted: text.slice(beforeLength, text.length - afterLength),
    after: text.slice(text.length - afterLength),
  };
}
