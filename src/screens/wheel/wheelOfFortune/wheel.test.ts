import {createRandom, seed} from '@/testing/faults';

import {getLandingAngle, getSliceIndex, getTotalRotation} from './landing';
import {createArcs, makeWheel} from './makeWheel';

const FULL_TURN = 2 * Math.PI;

describe(`with the seed ${seed}`, () => {
  const random = createRandom('landing');
  const fraction = () => random.integer(0, 999_999) / 1_000_000;

  test('whatever the wheel looks like, it stops on the slice that was drawn, clear of its borders', () => {
    for (let run = 0; run < 5000; run += 1) {
      const segments = Array.from({length: random.integer(1, 40)}, () => ({
        weight: random.integer(1, 400) / 100,
      }));
      const winner = random.integer(0, segments.length - 1);
      const arcs = createArcs(segments);
      const landing = getLandingAngle(arcs, winner, fraction);
      const turned = getTotalRotation(landing, random.integer(1, 120) / 10);

      const {startAngle, endAngle} = arcs[winner]!;
      const clearance = Math.min(...arcs.map(arc => arc.endAngle - arc.startAngle)) / 6;
      const pointer = FULL_TURN - (turned % FULL_TURN);
      const facts = JSON.stringify({segments, winner, landing, turned});
      expect([getSliceIndex(arcs, turned), facts]).toEqual([winner, facts]);
      expect([getSliceIndex(arcs, 0), facts]).toEqual([undefined, facts]);
      expect(pointer - startAngle).toBeGreaterThan(clearance - 1e-9);
      expect(endAngle - pointer).toBeGreaterThan(clearance - 1e-9);
    }
  });
});

test('a wheel turns more than six times and less than seven, also when part of a turn is asked for', () => {
  const arcs = createArcs(Array.from({length: 4}, () => ({weight: 1})));
  const turns = [6, 5.2].map(count => getTotalRotation(getLandingAngle(arcs, 2), count) / FULL_TURN);
  expect(turns.map(Math.floor)).toEqual([6, 6]);
});

test('slices lie clockwise from the top, and at rest nothing is under the pointer', () => {
  const arcs = createArcs([{weight: 1}, {weight: 1}, {weight: 2}]);
  expect(arcs.map(({endAngle}) => endAngle / FULL_TURN)).toEqual([0.25, 0.5, 1]);
  expect([0, 0.1, 0.6, 0.9].map(turn => getSliceIndex(arcs, turn * FULL_TURN))).toEqual([undefined, 2, 1, 0]);
});

test('a slice that the wheel lacks, and no slices at all, turn nowhere', () => {
  expect(getLandingAngle(createArcs([{weight: 1}]), 1)).toBe(0);
  expect(getLandingAngle([], 0)).toBe(0);
  expect(createArcs([{weight: 0}])).toEqual([{index: 0, startAngle: 0, endAngle: 0}]);
});

describe('labels', () => {
  const segment = {start: 0, end: 0, boost: 1};
  const slices = (...values: [weight: number, value: number][]) =>
    makeWheel({
      segments: values.map(([weight, value]) => ({...segment, weight, value})),
      radius: 200,
      scale: 1,
      fontSize: 24,
    });

  test('stand upright in narrow slices, and shrink until they fit', () => {
    const [wide, narrow, crowded] = slices([10, 2], [0.5, 2.5], [1, 1234.56]);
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
