import {renderHook} from '@testing-library/react-native';
import {TextInput, type View} from 'react-native';

import {useScrollToFocusedField} from './useScrollToFocusedField';

type Field = ReturnType<typeof TextInput.State.currentlyFocusedInput>;

/**
 * Returns the scroll position for a focused field. The scroll view is 300 points high and starts 100 points below the
 * top of the window. Without a `contentTop`, the field is outside of the scroll view.
 */
function getScrollPosition({fieldTop, contentTop}: {fieldTop: number; contentTop?: number}) {
  const {result} = renderHook(useScrollToFocusedField);
  const {scrollViewRef, contentRef, scrollToFocusedField} = result.current;
  const scrollTo = jest.fn();
  const scrollView = {measureInWindow: (onSuccess: Function) => onSuccess(0, 100, 375, 300)};
  Object.assign(scrollViewRef, {current: {scrollTo, getNativeScrollRef: () => scrollView}});
  contentRef.current = {} as View;
  jest.spyOn(TextInput.State, 'currentlyFocusedInput').mockReturnValue({
    measureInWindow: (onSuccess: Function) => onSuccess(0, fieldTop, 300, 44),
    measureLayout: (_: unknown, onSuccess: Function, onFail: Function) =>
      contentTop === undefined ? onFail() : onSuccess(0, contentTop, 300, 44),
  } as unknown as Field);
  scrollToFocusedField();
  return scrollTo.mock.lastCall?.[0].y;
}

test('a scroll view scrolls to a focused field that the keyboard hides, but not to fields outside of the scroll view', () => {
  expect(getScrollPosition({fieldTop: 200, contentTop: 100})).toBeUndefined();
  expect(getScrollPosition({fieldTop: 500, contentTop: 620})).toBeGreaterThanOrEqual(620 + 44 - 300);
  expect(getScrollPosition({fieldTop: 500})).toBeUndefined();
});
