import {useLayoutEffect, useRef} from 'react';

/** Milliseconds after a re-render in which iOS and Android may still send an outdated text. */
const OUTDATED_TEXT_PERIOD = 1000;

/**
 * Returns a function that corrects the text of `onChangeText`. Use this for fields that replace the typed text, for
 * example to remove spaces. If the player types the next key before the field shows the replacement, iOS and Android
 * ignore the replacement and append the key to the previous text.
 */
export function useFastTypingFix(value: string) {
  const previousTexts = useRef([value]);
  const valueChangedAt = useRef(-Infinity);
  /**
   * Includes keys that were typed since the last render, because several change events can arrive before the next one.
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
