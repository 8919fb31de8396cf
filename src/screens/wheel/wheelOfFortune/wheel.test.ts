/*
 * Checks the geometry that decides where the wheel stops and how its labels look, without
 * rendering anything. Random wheels go through the same steps as a real spin: weights become arcs,
 * a landing angle is picked, full turns are added, and the slice under the pointer is read back.
 * Fixed examples then cover rounding, slice order, missing slices and label sizes.
 */
import {createRandom, seed} from '@/testing/faults';

import {getLandingAngle, getSliceIndex, getTotalRotation} from './landing';
import {createArcs, makeWheel} from './makeWheel';

const FULL_TURN = 2 * Math.PI;

// The seed is part of the title, so a failing report shows which random sequence was used.
describe(`with the seed ${seed}`, () => {
  const random = createRandom('landing');
  // Stands in for `Math.random`: the result is at least 0 and always below 1.
  const getRandomFraction = () => random.integer(0, 999_999) / 1_000_000;

  test('a wheel with random slices stops on the winning slice, away from its borders', () => {
    for (let run = 0; run < 5000; run += 1) {
      // Weights range from 0.01 to 4, so a slice can be up to 400 times as wide as its neighbor.
      const segments = Array.from({length: random.integer(1, 40)}, () => ({
        weight: random.integer(1, 400) / 100,
      }));
      const winner = random.integer(0, segments.length - 1);
      const arcs = createArcs(segments);
      const landingAngle = getLandingAngle(arcs, winner, getRandomFraction);
      // Passes 0.1 to 12 turns, mostly fractions, which must not shift the landing angle.
      const totalRotation = getTotalRotation(landingAngle, random.integer(1, 120) / 10);

      const {startAngle, endAngle} = arcs[winner]!;
      // Repeats the clearance rule of `getLandingAngle`: one sixth of the smallest slice, not of
      // the winning one.
      const clearance = Math.min(...arcs.map(arc => arc.endAngle - arc.startAngle)) / 6;
      // The wheel turns clockwise under a fixed pointer, so the pointer moves backwards through
      // the slices.
      const pointer = FULL_TURN - (totalRotation % FULL_TURN);
      const wheel = JSON.stringify({segments, winner, landingAngle, totalRotation});
      // The serialized wheel is on both sides, so it never causes a mismatch but appears in the
      // failure message.
      expect([getSliceIndex(arcs, totalRotation), wheel]).toEqual([winner, wheel]);
      // Without rotation the pointer is at a full turn, which equals the end of the last arc, and
      // borders belong to no slice.
      expect([getSliceIndex(arcs, 0), wheel]).toEqual([undefined, wheel]);
      // The tolerance absorbs rounding errors from adding and removing full turns.
      expect(pointer - startAngle).toBeGreaterThan(clearance - 1e-9);
      expect(endAngle - pointer).toBeGreaterThan(clearance - 1e-9);
    }
  });
});

test('getTotalRotation rounds the number of turns up to full turns', () => {
  const arcs = createArcs(Array.from({length: 4}, () => ({weight: 1})));
  // Slice 2 covers 0.5 to 0.75 of a turn, so the landing angle is between about 0.29 and 0.46
  // turns. Both 6 and 5.2 turns therefore end between 6 and 7, whatever `Math.random` returns.
  const turns = [6, 5.2].map(count => getTotalRotation(getLandingAngle(arcs, 2), count) / FULL_TURN);
  expect(turns.map(Math.floor)).toEqual([6, 6]);
});

test('slices are arranged clockwise from the top, and the pointer of an unrotated wheel is between two slices', () => {
  const arcs = createArcs([{weight: 1}, {weight: 1}, {weight: 2}]);
  expect(arcs.map(({endAngle}) => endAngle / FULL_TURN)).toEqual([0.25, 0.5, 1]);
  // A rotation of 0.1 turns puts the pointer at 0.9, inside slice 2, which covers 0.5 to 1.
  // Likewise, 0.6 leads to 0.4 in slice 1, and 0.9 to 0.1 in slice 0.
  expect([0, 0.1, 0.6, 0.9].map(turn => getSliceIndex(arcs, turn * FULL_TURN))).toEqual([undefined, 2, 1, 0]);
});

test('the wheel does not rotate to a missing slice, and a slice without a weight has no size', () => {
  expect(getLandingAngle(createArcs([{weight: 1}]), 1)).toBe(0);
  expect(getLandingAngle([], 0)).toBe(0);
  // A total weight of 0 is replaced by 1, which avoids `NaN` angles from dividing by zero.
  expect(createArcs([{weight: 0}])).toEqual([{index: 0, startAngle: 0, endAngle: 0}]);
});

describe('the labels of a wheel', () => {
  const segment = {start: 0, end: 0, boost: 1};
  const createSlices = (...values: [weight: number, value: number][]) =>
    makeWheel({
      segments: values.map(([weight, value]) => ({...segment, weight, value})),
      radius: 200,
      scale: 1,
      fontSize: 24,
    });

  test('are vertical in narrow slices, and have a smaller font if they are too long', () => {
    // A weight below 1 makes a label vertical, so exactly 1 is still horizontal. The third label
    // has 7 characters in an arc about 109 long; minus 24 of padding, that allows a font size of
    // about 20 instead of 24.
    const [wide, narrow, crowded] = createSlices([10, 2], [0.5, 2.5], [1, 1234.56]);
    expect([wide, narrow, crowded].map(slice => slice!.textOrientation)).toEqual([
      'horizontal',
      'vertical',
      'horizontal',
    ]);
    expect(wide!.sliceFontSize).toBe(24);
    expect(crowded!.sliceFontSize).toBeLessThan(24);
    expect(crowded!.sliceFontSize).toBeGreaterThan(0);
  });
});
