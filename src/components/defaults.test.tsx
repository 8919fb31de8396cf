/*
 * Checks the defaults that the app's Text, TextInput and ScrollView put on the native components,
 * and that a caller's own props win over the font scaling and selection color defaults. The tests
 * render the wrappers and then read the props or refs that arrive at the native side.
 */
import {createRef} from 'react';
import {Text as NativeText, TextInput as NativeTextInput} from 'react-native';
import type {ScrollView as NativeScrollView} from 'react-native';
import {render, screen} from '@testing-library/react-native';
import {COLORS} from '@/theme';

import {ScrollView} from './ScrollView';
import {Text} from './Text';
import {TextInput} from './TextInput';

test('Text and TextInput ignore the OS font size unless allowFontScaling is set', () => {
  render(
    <>
      <Text>fixed</Text>
      <Text allowFontScaling>scaled</Text>
      <TextInput placeholder="fixed" />
      <TextInput placeholder="scaled" allowFontScaling selectionColor="red" />
      <TextInput placeholder="on white" style={[{color: 'white'}, {color: 'black'}]} />
    </>,
  );

  expect(screen.getByText('fixed').props.allowFontScaling).toBe(false);
  expect(screen.getByText('scaled').props.allowFontScaling).toBe(true);
  // With no text color in its style, the input falls back to the theme's primary text color for
  // its selection.
  expect(screen.getByPlaceholderText('fixed').props).toMatchObject({
    allowFontScaling: false,
    selectionColor: COLORS.PRIMARY_TEXT,
  });
  expect(screen.getByPlaceholderText('scaled').props).toMatchObject({
    allowFontScaling: true,
    selectionColor: 'red',
  });
  // The selection follows the text color, and the last style in the array wins: white, then black,
  // gives black.
  expect(screen.getByPlaceholderText('on white').props.selectionColor).toBe('black');
});

test('Text, TextInput, and ScrollView forward their refs to the native components', () => {
  const text = createRef<NativeText>();
  const input = createRef<NativeTextInput>();
  const scrollView = createRef<NativeScrollView>();
  render(
    <ScrollView ref={scrollView} testID="page">
      <Text ref={text}>a</Text>
      <TextInput ref={input} />
    </ScrollView>,
  );

  // These methods exist on the native instances, so finding them shows that the ref got through
  // the wrapper.
  expect(input.current).toHaveProperty('focus');
  expect(scrollView.current).toHaveProperty('scrollTo');
  expect(text.current).not.toBeNull();
  expect(screen.getByTestId('page').props).toMatchObject({
    showsVerticalScrollIndicator: false,
    keyboardShouldPersistTaps: 'handled',
  });
});
