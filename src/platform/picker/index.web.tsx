import {View} from 'react-native';

import {MIN_TOUCH_SIZE} from '../touchable/useTouchArea';
import type {PickerProps} from './types';

/** The browser's own list lies unseen above the field, so that keys and fingers open it as they are used to. */
export const Picker = ({
  title,
  choices,
  selectedIndex,
  text,
  onChoose,
  disabled,
  style,
  children,
}: PickerProps) => (
  <View style={style}>
    {children}
    <select
      aria-label={title}
      value={selectedIndex ?? ''}
      onChange={event => onChoose(Number(event.target.value))}
      disabled={disabled}
      style={listStyle}
    >
      {selectedIndex === undefined && (
        <option value="" hidden>
          {text}
        </option>
      )}
      {choices.map((choice, position) => (
        <option key={position} value={position} style={choiceStyle}>
          {choice}
        </option>
      ))}
    </select>
  </View>
);

const listStyle = {
  position: 'absolute',
  top: '50%',
  left: 0,
  width: '100%',
  height: '100%',
  minHeight: MIN_TOUCH_SIZE,
  transform: 'translateY(-50%)',
  border: 0,
  borderRadius: 'inherit',
  appearance: 'none',
  color: 'transparent',
  background: 'transparent',
  cursor: 'pointer',
  // Browsers with a finger on them zoom in on smaller texts.
  fontSize: 16,
} as const;

const choiceStyle = {color: 'black', background: 'white'};
