import {useLayoutEffect, useRef} from 'react';

/** In milliseconds. For this time after a re-render, iOS and Android may still send outdated text. */
const OUTDATED_TEXT_PERIOD = 1000;

/**
 * Returns a function that corrects the text of `onChangeText`. Use this for fields that change the typed text, for
 * example to remove spaces. If the player types fast, iOS and Android append the next key to the text from before the
 * change.
 */
export function useFastTypingFix(value: string) {
  const previousTexts = useRef([value]);
  const valueChangedAt = useRef(-Infinity);
  /**
   * Includes keys that were typed since the last render, because several change events can arrive between two renders.
   */
  const latestText = useRef(value);
  useLayoutEffect(() => {
    latestText.current = value;
  });
  useLayoutEffect(() => {
    previousTexts.current.push(value);
    valueChangedAt.current = performance.now();
  }, [value]);

  return (text: string) => {
    const canBeOutdated = performance.now() - valueChangedAt.current < OUTDATED_TEXT_PERIOD;
    const isKeyAppended = text !== '' && previousTexts.current.includes(text.slice(0, -1));
    previousTexts.current = [text];
    latestText.current = canBeOutdated && isKeyAppended ? latestText.current + text.slice(-1) : text;
    return latestText.current;
  };
}
