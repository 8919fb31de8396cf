/*
 * Builds a Lottie animation of falling confetti and packs it with `zipAnimation`. `createConfetti`
 * creates one random number generator and passes it to every piece, which draws its timing,
 * position, size and rotation from it. The pieces therefore depend on the order of the draws: an
 * additional draw in one piece changes all later ones.
 */
import {toRgb, createEasing, zipAnimation, staticValue} from './lottie';

/**
 * 120 frames at 30 per second make the animation last 4 seconds.
 */
const framesPerSecond = 30;
const frames = 120;
const [width, height] = [390, 844];
const colors = ['#FFC93C', '#FF5D8F', '#3DDC97', '#4CA8FF', '#B46CFF', '#FFFFFF'];

/** Returns a seeded random number generator so that the confetti is always the same. */
function createRandom(seed: number) {
  // Each call advances the `seed` captured from the enclosing function, so the same seed gives the
  // same sequence.
  return (min: number, max: number) => {
    // The product stays far below 2^53, so the arithmetic is exact. A seed of 0 would stay 0 and
    // return `min` forever.
    seed = (seed * 48271) % 2147483647;
    return min + (seed / 2147483647) * (max - min);
  };
}

/** Returns the Lottie layer of a strip or disc that swings and flips while it falls. */
function createConfettiPiece(index: number, random: (min: number, max: number) => number) {
  // Pieces start within the first 45 frames, so they don't all appear at once.
  const start = Math.round(random(0, 45));
  // A piece that starts at frame 45 and lasts 90 would end at 135, so it's cut to 120. Even the
  // latest start leaves room for the shortest fall of 55 frames.
  const end = Math.min(frames, start + Math.round(random(55, 90)));
  const x = random(0, width);
  // Neighboring indexes swing in opposite directions.
  const swingWidth = random(12, 40) * (index % 2 ? 1 : -1);
  const flips = 5;
  // Five flips need six keyframes. From frame 10 to 70, they're at 10, 22, 34, 46, 58 and 70, with
  // sides -1, 1, -1, 1, -1 and 1. Position and scale share them, so each swing coincides with a
  // flip.
  const keyframes = Array.from({length: flips + 1}, (_, flip) => ({
    t: Math.round(start + ((end - start) * flip) / flips),
    side: flip % 2 ? 1 : -1,
  }));
  const size = random(9, 16);

  // The vertical scale moves between -100 and 100 and passes through 0, which looks like a flip.
  // The fall starts 20 above the screen and ends 20 below it, so pieces enter and leave unseen.
  // Every fourth piece is a disc, the others are strips, and the colors repeat after six pieces.
  return {
    ty: 4,
    ind: index + 1,
    nm: `piece ${index + 1}`,
    ip: start,
    op: end,
    st: 0,
    bm: 0,
    sr: 1,
    ks: {
      o: staticValue(100),
      a: staticValue([0, 0, 0]),
      p: {
        s: true,
        x: {
          a: 1,
          k: keyframes.map(({t, side}) => ({t, s: [Math.round(x + swingWidth * side)], ...createEasing(1)})),
        },
        y: {
          a: 1,
          k: [
            {t: start, s: [-20], i: {x: [0.8], y: [0.85]}, o: {x: [0.3], y: [0.1]}},
            {t: end, s: [height + 20]},
          ],
        },
      },
      r: {
        a: 1,
        k: [
          {t: start, s: [Math.round(random(0, 360))], i: {x: [1], y: [1]}, o: {x: [0], y: [0]}},
          {t: end, s: [Math.round(random(-540, 540))]},
        ],
      },
      s: {a: 1, k: keyframes.map(({t, side}) => ({t, s: [100, 100 * side, 100], ...createEasing(3)}))},
    },
    shapes: [
      {
        ty: 'gr',
        it: [
          index % 4
            ? {
                ty: 'rc',
                d: 1,
                p: staticValue([0, 0]),
                s: staticValue([size, size * 0.55].map(Math.round)),
                r: staticValue(1),
              }
            : {
                ty: 'el',
                d: 1,
                p: staticValue([0, 0]),
                s: staticValue([size * 0.8, size * 0.8].map(Math.round)),
              },
          {
            ty: 'fl',
            c: staticValue([...toRgb(colors[index % colors.length]!), 1]),
            o: staticValue(100),
            r: 1,
          },
          {
            ty: 'tr',
            p: staticValue([0, 0]),
            a: staticValue([0, 0]),
            s: staticValue([100, 100]),
            r: staticValue(0),
            o: staticValue(100),
          },
        ],
      },
    ],
  };
}

/** Returns a ".lottie" file with confetti that falls over the whole screen once. */
export function createConfetti() {
  // Another seed gives a different but equally repeatable arrangement.
  const random = createRandom(2026);
  const animation = {
    v: '5.7.4',
    nm: 'confetti',
    fr: framesPerSecond,
    ip: 0,
    op: frames,
    w: width,
    h: height,
    ddd: 0,
    assets: [],
    layers: Array.from({length: 140}, (_, index) => createConfettiPiece(index, random)),
  };
  return zipAnimation(animation);
}
