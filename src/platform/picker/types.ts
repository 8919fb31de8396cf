import type {ReactNode} from 'react';
import type {StyleProp, ViewStyle} from 'react-native';

export type PickerProps = {
  /** What is chosen, such as "Monthly limit". */
  title: string;
  choices: string[];
  /** The position of the choice that holds; none when something else does. */
  selectedIndex?: number;
  /** What holds now, in words. */
  text: string;
  onChoose: (position: number) => void;
  /** Ends the choice without one, where the system has no way out of its own. */
  cancelText: string;
  disabled?: boolean;
  style?: StyleProp<ViewStyle>;
  /** What the closed picker shows. */
  children: ReactNode;
};
