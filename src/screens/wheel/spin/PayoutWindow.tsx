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
  /** The index of the segment under the wheel's pointer. */
  activeSegment: SharedValue<number>;
  /** In cents. */
  payout: number;
  /** The index of the segment that was drawn. */
  winningMultiplier: number;
  finalMultiplier: number;
  isSpinFinished: boolean;
  entrySelections?: EntrySelectionItem[];
  /** In percent. */
  payoutBoost?: number;
};

const NO_COLOR = '#fff';

/** What the picks are spun for: it changes with every segment that passes the pointer, until the wheel has decided. */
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
  const colors = wheelSegments.map(({color = NO_COLOR}) => color);
  const frame = useAnimatedStyle(() => ({borderColor: colors[activeSegment.get()] ?? NO_COLOR}));
  return (
    <Animated.View style={[styles.frame, frame]}>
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
          outline={colors[winningMultiplier]}
        />
      ) : (
        <View aria-hidden style={styles.result}>
          <Text style={styles.label}>{t('wheels.multiplierHeader')}</Text>
          <LiveMultiplier values={wheelSegments.map(({value}) => value)} activeSegment={activeSegment} />
          <Text style={styles.headline}> </Text>
        </View>
      )}
    </Animated.View>
  );
}

type ResultProps = {label: string; payout: string; multiplier: string; outline?: string};

function Result({label, payout, multiplier, outline}: ResultProps) {
  useScreenReaderAnnouncement([label, payout, multiplier].join(' '));
  return (
    <View role="status" style={styles.result}>
      <Text style={styles.label}>{label}</Text>
      <BigText text={payout} outline={outline} />
      <Text style={styles.headline}>{multiplier}</Text>
    </View>
  );
}

/** What a character takes of its line, as a share of the type's size. */
const CHARACTER_WIDTH = 0.52;

/** The type's size in which a text stays on its line. */
const fit = (text: string, {fontSize, room}: {fontSize: number; room: number}) =>
  Math.min(fontSize, room / (CHARACTER_WIDTH * text.length));

function BigText({text, outline}: {text: string; outline?: string}) {
  const fontSize = fit(text, {fontSize: styles.big.fontSize, room: styles.pick.width});
  return <OutlinedText text={text} shadowColor={outline} style={[styles.big, {fontSize}]} />;
}

type LiveProps = {values: number[]; activeSegment: SharedValue<number>};

/** All values stand below each other, and the wheel moves the current one into sight: nothing is drawn anew for it. */
function LiveMultiplier({values, activeSegment}: LiveProps) {
  const {height, width: room} = styles.live;
  const texts = [...values, 0].map(formatMultiplierForWheelSegment);
  const last = values.length;
  const position = useAnimatedStyle(() => {
    const active = activeSegment.get();
    const row = active >= 0 && active < last ? active : last;
    return {transform: [{translateY: -row * height}]};
  });
  return (
    <View style={styles.live}>
      <Animated.View style={position}>
        {texts.map((text, index) => (
          <Text
            key={index}
            // Some Android phones make each line a pixel higher than told, which adds up.
            style={[
              styles.big,
              styles.value,
              {height, fontSize: fit(text, {fontSize: styles.big.fontSize, room})},
            ]}
          >
            {text}
          </Text>
        ))}
      </Animated.View>
    </View>
  );
}
