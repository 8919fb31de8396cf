import type {ReactNode} from 'react';
import type {StyleProp, ViewStyle} from 'react-native';

export type PickerProps = {
  /** Name of the value, such as "Monthly limit". */
  title: string;
  choices: string[];
  /** Undefined if the current value isn't one of the choices. */
  selectedIndex?: number;
  /** The current value as text. */
  text: string;
  onChoose: (index: number) => void;
  /** Only shown on iOS. */
  cancelText: string;
  disabled?: boolean;
  style?: StyleProp<ViewStyle>;
  /** The visible field. */
  children: ReactNode;
};
