import {renderHook} from '@testing-library/react-native';
import {TextInput, type View} from 'react-native';

import {useScrollToFocusedField} from './useScrollToFocusedField';

type Field = ReturnType<typeof TextInput.State.currentlyFocusedInput>;

/** The page shows 300 points of its content, which begins 100 points below the window's top. */
function scrollsTo({fieldTop, contentTop}: {fieldTop: number; contentTop?: number}) {
  const {result} = renderHook(useScrollToFocusedField);
  const {scroller, content, scrollToFocusedField} = result.current;
  const scrollTo = jest.fn();
  const page = {measureInWindow: (tell: Function) => tell(0, 100, 375, 300)};
  Object.assign(scroller, {current: {scrollTo, getNativeScrollRef: () => page}});
  content.current = {} as View;
  jest.spyOn(TextInput.State, 'currentlyFocusedInput').mockReturnValue({
    measureInWindow: (tell: Function) => tell(0, fieldTop, 300, 44),
    measureLayout: (_: unknown, tell: Function, fail: Function) =>
      contentTop === undefined ? fail() : tell(0, contentTop, 300, 44),
  } as unknown as Field);
  scrollToFocusedField();
  return scrollTo.mock.lastCall?.[0].y;
}

test('a page scrolls to its field when the keyboard has covered it, and never for the field of another', () => {
  expect(scrollsTo({fieldTop: 200, contentTop: 100})).toBeUndefined();
  expect(scrollsTo({fieldTop: 500, contentTop: 620})).toBeGreaterThanOrEqual(620 + 44 - 300);
  expect(scrollsTo({fieldTop: 500})).toBeUndefined();
});
