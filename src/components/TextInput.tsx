import {useContext, type ComponentPropsWithRef} from 'react';
import {StyleSheet, TextInput as NativeTextInput} from 'react-native';

import {clearPageFailure} from '@/navigation/messages';
import {useTouchArea} from '@/platform/touchable/useTouchArea';
import {COLORS} from '@/theme';
import {toLatinDigits} from '@/utils/digits';
import {isAndroid} from '@/utils/platform';

import {FieldsLockedContext} from './inputs/FieldsLockedContext';
import {markRenderPending, useQueuedHandler} from './useQueuedHandler';

type Props = ComponentPropsWithRef<typeof NativeTextInput> & {'aria-invalid'?: boolean};

const numberKeyboards: Props['keyboardType'][] = ['number-pad', 'numeric', 'decimal-pad', 'phone-pad'];

/**
 * iPhones make curly quotes and long dashes of what is typed, and nothing here can forbid it: to whoever checks a name or a
 * password, "O’Brien" is somebody else.
 */
const withPlainMarks = (text: string) => text.replace(/[‘’]/g, "'").replace(/[“”]/g, '"').replace(/—/g, '--');

export function TextInput({
  allowFontScaling = false,
  style,
  // Browsers give the caret the colour of the text by themselves.
  selectionColor = StyleSheet.flatten(style)?.color ?? COLORS.PRIMARY_TEXT,
  editable = true,
  onChangeText,
  onSubmitEditing,
  ...props
}: Props) {
  const isLocked = useContext(FieldsLockedContext);
  const touchArea = useTouchArea(props);
  const submit = useQueuedHandler(onSubmitEditing);
  return (
    <NativeTextInput
      allowFontScaling={allowFontScaling}
      // Android would lay it opaque behind marked text, which has the same colour: there it takes the system's.
      {...(isAndroid()
        ? {cursorColor: selectionColor, selectionHandleColor: selectionColor}
        : {selectionColor})}
      editable={editable && !isLocked}
      style={style}
      // Phones read no `aria-invalid`.
      accessibilityHint={props['aria-invalid'] ? 'Invalid' : undefined}
      // Else a short drag that begins on a field scrolls an iPhone's page and opens the keyboard as well.
      rejectResponderTermination={false}
      onChangeText={text => {
        markRenderPending();
        const typed = props.secureTextEntry ? text : withPlainMarks(text);
        onChangeText?.(numberKeyboards.includes(props.keyboardType) ? toLatinDigits(typed) : typed);
      }}
      // The key that leads to the next field sends nothing.
      onSubmitEditing={event => {
        if (props.returnKeyType !== 'next') clearPageFailure();
        submit(event);
      }}
      {...props}
      {...touchArea}
    />
  );
}
