/*
 * Lays a native select over the visible field, so that taps on the field reach the select.
 * `selectedIndex` controls its value, and a change passes the option's index to `onChoose` as a
 * number. Without a selected index, the value '' matches a hidden option that holds `text`, so the
 * browser doesn't preselect the first choice.
 */
import {View} from 'react-native';

import {MIN_TOUCH_SIZE} from '../touchable/useTouchArea';
import type {PickerProps} from './types';

/** Covers `children` with a transparent `<select>`, which opens the browser's list of choices. */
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
      style={selectStyle}
    >
      {selectedIndex === undefined && (
        <option value="" hidden>
          {text}
        </option>
      )}
      {choices.map((choice, index) => (
        <option key={index} value={index} style={optionStyle}>
          {choice}
        </option>
      ))}
    </select>
  </View>
);

/**
 * Centered vertically, so that `minHeight` extends a low field equally on both sides. If the
 * minimum were 44, a field 30 high would gain 7 above and 7 below.
 */
const selectStyle = {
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
  // Mobile browsers zoom in on fields with a smaller font.
  fontSize: 16,
} as const;

/**
 * Options need their own colors, or they could inherit the transparent text of the select.
 */
const optionStyle = {color: 'black', background: 'white'};
