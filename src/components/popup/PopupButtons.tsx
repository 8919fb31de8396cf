/*
 * Combines three sources that can disable a popup's buttons: the caller's `areAllDisabled`, a
 * button's own `disabled`, and the state that the popup's content sets through
 * `PopupButtonDisableContext`. A press hands the whole button object to the caller's `onPress`, so
 * a button's own `onPress` isn't called here.
 */
import {useContext} from 'react';
import {View} from 'react-native';

import {PrimaryButton} from '@/components/buttons/PrimaryButton';
import {SecondaryButton} from '@/components/buttons/SecondaryButton';
import {ButtonAlignments, ButtonTypes} from '@/constants/presentation';
import type {PopupButton, PopupProps} from '@/navigation/messages';

import {PopupButtonDisableContext} from './contexts';
import {styles} from './Popup.styles';

type Props = {
  buttons: PopupButton[];
  alignment?: PopupProps['buttonAlignment'];
  areAllDisabled: boolean;
  onPress: (button: PopupButton) => void;
};

/** One or two buttons share a row, unless `alignment` is vertical. More buttons are stacked. */
export function PopupButtons({
  buttons,
  alignment = ButtonAlignments.HORIZONTAL,
  areAllDisabled,
  onPress,
}: Props) {
  const {disabled: isDisabledByContent} = useContext(PopupButtonDisableContext);
  const isRow = alignment === ButtonAlignments.HORIZONTAL && buttons.length <= 2;

  const getButtonStyle = (index: number) => {
    if (!isRow) return styles.stackedButton;
    if (buttons.length === 1) return styles.sharedButton;
    return [styles.sharedButton, index === 0 ? styles.firstOfTwo : styles.secondOfTwo];
  };

  return (
    <View style={isRow && styles.buttonRow}>
      {buttons.map((button, index) => {
        const {type, text, disabled, useControlledDisabledState} = button;
        const Button = type === ButtonTypes.PRIMARY ? PrimaryButton : SecondaryButton;
        // The content's state replaces the button's own `disabled` instead of adding to it. A
        // button with both `useControlledDisabledState` and `disabled: true` can be pressed while
        // the context says `false`, unless `areAllDisabled` is set.
        const isDisabled = useControlledDisabledState ? isDisabledByContent : disabled;
        return (
          <Button
            key={index}
            text={text}
            disabled={areAllDisabled || isDisabled}
            onPress={() => onPress(button)}
            style={getButtonStyle(index)}
            testID={`popup-button-${type}-${index}`}
          />
        );
      })}
    </View>
  );
}
