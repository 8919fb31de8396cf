import {View} from 'react-native';
import Animated, {useAnimatedStyle, type SharedValue} from 'react-native-reanimated';

import {Text, useScreenReaderAnnouncement} from '@/components';
import {t} from '@/i18n';
import {formatMultiplierForWheelSegment, toDecimal} from '@/utils';

import {EntrySelection} from '../picks/EntrySelection';
import type {EntrySelectionItem} from '../picks/entrySelections';
import {OutlinedText} from './OutlinedText';
import {styles} from './PayoutWindow.styles';

type Segment = {value: number; color?: string};

type Props = {
  wheelSegments: Segment[];
  /** Index of the segment under the wheel's pointer. */
  activeSegment: SharedValue<number>;
  /** In cents. */
  payout: number;
  /** Index of the winning segment, not its multiplier. */
  winningMultiplier: number;
  finalMultiplier: number;
  isSpinFinished: boolean;
  entrySelections?: EntrySelectionItem[];
  /** In percent. */
  payoutBoost?: number;
};

const DEFAULT_COLOR = '#fff';

/** Shows the picks and the multiplier under the pointer. After the wheel has stopped, shows the payout. */
export function PayoutWindow({
  wheelSegments,
  activeSegment,
  payout,
  winningMultiplier,
  finalMultiplier,
  isSpinFinished,
  entrySelections = [],
  payoutBoost,
}: Props) {
  const colors = wheelSegments.map(({color = DEFAULT_COLOR}) => color);
  const borderStyle = useAnimatedStyle(() => ({
    borderColor: colors[activeSegment.get()] ?? DEFAULT_COLOR,
  }));
  return (
    <Animated.View style={[styles.frame, borderStyle]}>
      {entrySelections.map(({questionId, playerTitle, playerAdjustment, playerImage, questionTitle}) => (
        <View key={questionId} style={styles.pick}>
          <EntrySelection
            playerTitle={playerTitle}
            playerAdjustment={playerAdjustment}
            playerImage={playerImage}
            questionTitle={questionTitle}
            width={styles.pick.width}
          />
        </View>
      ))}
      {isSpinFinished ? (
        <Result
          label={payoutBoost ? t('wheels.payoutBoosted', {payoutBoost}) : t('wheels.payoutHeader')}
          payout={t('wheels.payout', {payout: toDecimal(payout).trunc().toNumber()})}
          multiplier={t('wheels.multiplier', {multiplier: finalMultiplier})}
          outlineColor={colors[winningMultiplier]}
        />
      ) : (
        <View aria-hidden style={styles.result}>
          <Text style={styles.label}>{t('wheels.multiplierHeader')}</Text>
          <ActiveMultiplier
            multipliers={wheelSegments.map(({value}) => value)}
            activeSegment={activeSegment}
          />
          <Text style={styles.headline}> </Text>
        </View>
      )}
    </Animated.View>
  );
}

type ResultProps = {label: string; payout: string; multiplier: string; outlineColor?: string};

function Result({label, payout, multiplier, outlineColor}: ResultProps) {
  useScreenReaderAnnouncement([label, payout, multiplier].join(' '));
  const fontSize = getFittingFontSize(payout, styles.pick.width);
  return (
    <View role="status" style={styles.result}>
      <Text style={styles.label}>{label}</Text>
      <OutlinedText text={payout} shadowColor={outlineColor} style={[styles.payout, {fontSize}]} />
      <Text style={styles.headline}>{multiplier}</Text>
    </View>
  );
}

type ActiveMultiplierProps = {multipliers: number[]; activeSegment: SharedValue<number>};

/**
 * Shows the multiplier under the pointer. Scrolls through all multipliers with an animated style, to avoid re-renders
 * during the spin.
 */
function ActiveMultiplier({multipliers, activeSegment}: ActiveMultiplierProps) {
  const {height, width} = styles.multiplier;
  // The additional 0 is shown if `activeSegment` is out of range.
  const rows = [...multipliers, 0].map(formatMultiplierForWheelSegment);
  const lastRow = multipliers.length;
  const scrollStyle = useAnimatedStyle(() => {
    const segment = activeSegment.get();
    const row = segment >= 0 && segment < lastRow ? segment : lastRow;
    return {transform: [{translateY: -row * height}]};
  });
  return (
    <View style={styles.multiplier}>
      <Animated.View style={scrollStyle}>
        {rows.map((text, index) => (
          <Text
            key={index}
            style={[
              styles.payout,
              styles.multiplierText,
              // Some Android devices render lines a pixel taller than `lineHeight`. A fixed height keeps this from
              // adding up.
              {height, fontSize: getFittingFontSize(text, width)},
            ]}
          >
            {text}
          </Text>
        ))}
      </Animated.View>
    </View>
  );
}

/** Average width of a character, relative to the font size. */
const CHARACTER_WIDTH = 0.52;

/** Returns the largest font size at which the text fits on one line. */
const getFittingFontSize = (text: string, width: number) =>
  Math.min(styles.payout.fontSize, width / (CHARACTER_WIDTH * text.length));
