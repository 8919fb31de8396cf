/*
 * Draws a circle for each step, with lines between them that fill up as the player answers. A
 * circle follows its own step's `completed`, while a line depends on the unbroken run of answers
 * from the start. Nothing is stored, so the row always reflects the given steps and `activeIndex`.
 */
import {Fragment} from 'react';
import {View} from 'react-native';

import {PressableOpacity, SuccessIcon, Text} from '@/components';
import {COLORS, scaledWidth} from '@/theme';

import {styles} from './multiSport.styles';
import type {MultiSportStep} from './steps';

/** Total width in points, on a screen that is 375 points wide. */
const TOTAL_WIDTH = 337.5;

type Props = {
  options: MultiSportStep[];
  activeIndex: number;
  onPress: (index: number) => void;
  circleWidth?: number;
  lineHeight?: number;
  /**
   * By default, the total width left after the circles is divided by the number of steps. With 5
   * steps that's (337.5 − 5 × 24) / 5 = 43.5. Only 4 lines are drawn, so the row is 294 wide and
   * stays within the total.
   */
  lineWidth?: number;
};

/** Shows which questions are answered. Tapping a circle opens its question. */
export function Stepper({
  options,
  activeIndex,
  onPress,
  circleWidth = 24,
  lineHeight = 3,
  lineWidth = (TOTAL_WIDTH - options.length * circleWidth) / options.length,
}: Props) {
  // Is -1 when all steps are answered, which the next function must treat as "fill every line".
  const firstUnanswered = options.findIndex(({completed}) => !completed);
  // Refers to the line before the circle at `index`. If only step 2 of steps 0–3 is unanswered,
  // the lines before 1 and 2 are filled, but the one before 3 is pending even though circle 3 is
  // filled.
  const isLineFilled = (index: number) => firstUnanswered === -1 || index <= firstUnanswered;
  const diameter = scaledWidth(circleWidth);
  const line = {width: scaledWidth(lineWidth), height: scaledWidth(lineHeight)};

  return (
    <View style={styles.steps}>
      {options.map(({completed, label}, index) => {
        // An `activeIndex` past the last step marks no circle as active.
        const isActive = index === activeIndex;
        return (
          <Fragment key={label}>
            {index > 0 && <View style={[line, isLineFilled(index) ? styles.filled : styles.pending]} />}
            <PressableOpacity
              accessibilityLabel={`Question ${label}${completed ? ', answered' : ''}`}
              aria-selected={isActive}
              hitSlop={scaledWidth(8)}
              onPress={() => onPress(index)}
              style={[
                styles.circle,
                {width: diameter, height: diameter, borderRadius: diameter / 2},
                completed ? styles.filled : styles.pending,
                isActive && styles.active,
              ]}
            >
              {completed ? (
                <SuccessIcon width={(diameter * 7.33) / 12} color={COLORS.WHITE} />
              ) : (
                <Text style={[styles.stepLabel, isActive && styles.activeLabel]}>{label}</Text>
              )}
            </PressableOpacity>
          </Fragment>
        );
      })}
    </View>
  );
}
