// What `transform` does to a view, as the six numbers of a flat matrix. Depth isn't seen here.
const identity = [1, 0, 0, 1, 0, 0];

const multiply = ([a, b, c, d, e, f], [A, B, C, D, E, F]) => [
  a * A + c * B,
  b * A + d * B,
  a * C + c * D,
  b * C + d * D,
  a * E + c * F + e,
  b * E + d * F + f,
];
const moved = (x, y) => [1, 0, 0, 1, x, y];
const apply = ([a, b, c, d, e, f], {x, y}) => ({x: a * x + c * y + e, y: b * x + d * y + f});

/** Nothing where a view is squeezed flat. */
function invert([a, b, c, d, e, f]) {
  const size = a * d - b * c;
  if (Math.abs(size) < 1e-9) return undefined;
  return [d / size, -b / size, -c / size, a / size, (c * f - d * e) / size, (b * e - a * f) / size];
}

const lengthOf = (value, whole) =>
  typeof value === 'string' ? parseFloat(value) / (value.endsWith('%') ? 100 / whole : 1) : value;
const radians = angle => parseFloat(angle) * (String(angle).endsWith('deg') ? Math.PI / 180 : 1);
const rotated = angle => {
  const [sine, cosine] = [Math.sin(radians(angle)), Math.cos(radians(angle))];
  return [cosine, sine, -sine, cosine, 0, 0];
};
const steps = {
  translateX: (value, {width}) => moved(lengthOf(value, width), 0),
  translateY: (value, {height}) => moved(0, lengthOf(value, height)),
  translate: ([x, y = 0], {width, height}) => moved(lengthOf(x, width), lengthOf(y, height)),
  scale: value => [value, 0, 0, value, 0, 0],
  scaleX: value => [value, 0, 0, 1, 0, 0],
  scaleY: value => [1, 0, 0, value, 0, 0],
  rotate: rotated,
  rotateZ: rotated,
  rotateX: angle => [1, 0, 0, Math.cos(radians(angle)), 0, 0],
  rotateY: angle => [Math.cos(radians(angle)), 0, 0, 1, 0, 0],
  matrix: value => (value.length === 16 ? [0, 1, 4, 5, 12, 13] : [0, 1, 3, 4, 6, 7]).map(i => value[i]),
};

/** From a view's own points to those of its parent, given its place there. */
function getMatrix({transform, transformOrigin}, {x, y, width, height}) {
  if (!Array.isArray(transform) || !transform.length) return moved(x, y);
  const [across, down] = transformOrigin ?? ['50%', '50%'];
  const [originX, originY] = [lengthOf(across, width), lengthOf(down, height)];
  const matrix = transform
    .flatMap(step => Object.entries(step))
    .reduce(
      (all, [name, value]) => (steps[name] ? multiply(all, steps[name](value, {width, height})) : all),
      identity,
    );
  return multiply(moved(x + originX, y + originY), multiply(matrix, moved(-originX, -originY)));
}

module.exports = {identity, multiply, moved, apply, invert, getMatrix};
