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

const numericKeyboards: Props['keyboardType'][] = ['number-pad', 'numeric', 'decimal-pad', 'phone-pad'];

/**
 * Reverts the smart quotes and dashes that iOS inserts. Servers don't recognize names that contain them, and React
 * Native has no prop to disable them.
 */
const replaceSmartPunctuation = (text: string) =>
  text.replace(/[‘’]/g, "'").replace(/[“”]/g, '"').replace(/—/g, '--');

export function TextInput({
  allowFontScaling = false,
  style,
  selectionColor = StyleSheet.flatten(style)?.color ?? COLORS.PRIMARY_TEXT,
  editable = true,
  onChangeText,
  onSubmitEditing,
  ...props
}: Props) {
  const isLocked = useContext(FieldsLockedContext);
  const touchArea = useTouchArea(props);
  const handleSubmit = useQueuedHandler(onSubmitEditing);
  return (
    <NativeTextInput
      allowFontScaling={allowFontScaling}
      // On Android, `selectionColor` is the opaque background of selected text. It would hide text of the same color.
      {...(isAndroid()
        ? {cursorColor: selectionColor, selectionHandleColor: selectionColor}
        : {selectionColor})}
      editable={editable && !isLocked}
      style={style}
      // Screen readers on iOS and Android ignore `aria-invalid`.
      accessibilityHint={props['aria-invalid'] ? 'Invalid' : undefined}
      // Lets a scroll view take over a drag that starts on the field. Otherwise, iOS would also open the keyboard.
      rejectResponderTermination={false}
      onChangeText={text => {
        markRenderPending();
        const plainText = props.secureTextEntry ? text : replaceSmartPunctuation(text);
        const isNumeric = numericKeyboards.includes(props.keyboardType);
        onChangeText?.(isNumeric ? toLatinDigits(plainText) : plainText);
      }}
      onSubmitEditing={event => {
        // The "next" key only moves the focus, so keep the error from the last submission.
        if (props.returnKeyType !== 'next') clearPageFailure();
        handleSubmit(event);
      }}
      {...props}
      {...touchArea}
    />
  );
}
