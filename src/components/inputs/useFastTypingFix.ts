import {useLayoutEffect, useRef} from 'react';

/** Time in milliseconds. After a re-render, iOS and Android can send outdated text for this long. */
const OUTDATED_TEXT_PERIOD = 1000;

/**
 * Use this for fields that modify the typed text, for example to remove spaces. If the player types fast, iOS and
 * Android append the next key to the unmodified text. The returned function corrects the text from `onChangeText`.
 */
export function useFastTypingFix(value: string) {
  const previousTexts = useRef([value]);
  const valueChangedAt = useRef(-Infinity);
  /** The last corrected text, which may not be rendered yet. */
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
