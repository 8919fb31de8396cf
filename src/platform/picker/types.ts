import type {ReactNode} from 'react';
import type {StyleProp, ViewStyle} from 'react-native';

export type PickerProps = {
  /** Describes the value, such as "Monthly limit". */
  title: string;
  choices: string[];
  /** The index of the current value. Undefined if the value isn't one of the choices. */
  selectedIndex?: number;
  /** The current value as text. */
  text: string;
  onChoose: (index: number) => void;
  /** The label of the cancel button. Only iOS shows it. */
  cancelText: string;
  disabled?: boolean;
  style?: StyleProp<ViewStyle>;
  /** The visible field. */
  children: ReactNode;
};
