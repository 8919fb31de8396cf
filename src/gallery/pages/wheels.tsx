/*
 * Renders the parts of the wheel game with made-up data, without a backend or store.
 * `createSegments` turns a list of weights into segments for both the wheels and the payout
 * window. The components that need an animated shared value are wrapped in small components of
 * their own, so that each instance owns its value.
 */
import type {ComponentProps} from 'react';
import {View} from 'react-native';
import {useSharedValue} from 'react-native-reanimated';

import {WheelOfFortune} from '@/screens/wheel/wheelOfFortune/WheelOfFortune';
import {EntrySelection, EntrySelectionPlaceholder} from '@/screens/wheel/picks/EntrySelection';
import {PayoutWindow} from '@/screens/wheel/spin/PayoutWindow';
import {formatMultiplierForWheelSegment} from '@/utils';

import {Example} from '../Example';

/**
 * Reused in turn when a wheel has more than five segments: index 5 gets the first color again.
 */
const colors = ['#7C3AED', '#0E7490', '#26313F', '#F97316', '#3B4A5E'];

/** Creates wheel segments. The lower the weight, the higher the payout. */
const createSegments = (...weights: number[]) =>
  weights.map((weight, index) => ({
    start: index,
    end: index,
    boost: 1,
    weight,
    value: Math.round(1234 / weight) / 100,
    color: colors[index % colors.length],
  }));

/**
 * The weights 20, 0.4 and 1 give the values 0.62, 30.85 and 12.34. In the last wheel, the weights
 * 1, 1.5, 2 and 2.5 repeat nine times.
 */
const wheels = {
  'A single slice': createSegments(1),
  'One slice that fills most of the wheel': createSegments(20, 0.4, 1),
  'Many slices': createSegments(...Array.from({length: 36}, (_, index) => 1 + (index % 4) / 2)),
};

/**
 * The type comes from the component, so a change to its required props causes a type error here.
 * The `i18nKey` fields hold plain text instead of real keys.
 */
const pick: ComponentProps<typeof EntrySelection> = {
  playerTitle: {i18nKey: 'Ann Boston'},
  questionTitle: {i18nKey: 'Over 24.5 Points'},
  playerImage: {
    color: '#0F4C5C',
    secondaryColor: '#F4A259',
    accentColor: '#FFFFFF',
    league: 'nba',
    abbreviation: 'BOS',
  },
};
const longPick: typeof pick = {
  ...pick,
  playerTitle: {i18nKey: 'Maximiliano Konstantinopoulos-Featherstonehaugh III'},
  playerAdjustment: {i18nKey: '&&+2.5&&'},
  questionTitle: {i18nKey: 'Under 104.5 Passing + Rushing + Receiving Yards in the First Half'},
};

/**
 * Hooks can't be called in the `map` callback of `Wheels`, where the number of calls would depend
 * on the data.
 */
function StaticWheel({segments}: {segments: ReturnType<typeof createSegments>}) {
  const activeSegment = useSharedValue(0);
  return (
    <WheelOfFortune
      nonInteractiveDemoWheel
      spin={0}
      segments={segments}
      winner={1}
      width={360}
      activeSegment={activeSegment}
      textFormatter={formatMultiplierForWheelSegment}
    />
  );
}

/**
 * The separators don't affect the number, which is 2500000.9. It isn't whole, so the window also
 * has to cope with a fraction.
 */
function HighestPayout() {
  const activeSegment = useSharedValue(0);
  return (
    <PayoutWindow
      wheelSegments={createSegments(1, 2)}
      activeSegment={activeSegment}
      payout={25_000_00.9}
      winningMultiplier={0}
      finalMultiplier={1250.55}
      isSpinFinished
      payoutBoost={25}
    />
  );
}

/**
 * The empty `cancelButton` callbacks make the prop present without doing anything; the promo pick
 * goes without one.
 */
export const Wheels = () => (
  <>
    <Example name="Picks for the wheel">
      <View style={{rowGap: 8}}>
        <EntrySelection {...pick} cancelButton={() => {}} />
        <EntrySelection {...longPick} cancelButton={() => {}} />
        <EntrySelection {...pick} isPromo />
        <EntrySelectionPlaceholder />
      </View>
    </Example>
    {Object.entries(wheels).map(([name, segments]) => (
      <Example key={name} name={name} isWide>
        <StaticWheel segments={segments} />
      </Example>
    ))}
    <Example name="The highest possible payout" isWide>
      <HighestPayout />
    </Example>
  </>
);
