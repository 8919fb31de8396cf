// Affine 2D transforms as arrays [a, b, c, d, e, f], like CSS `matrix()`. Perspective is ignored.
const identity = [1, 0, 0, 1, 0, 0];

const multiply = ([a, b, c, d, e, f], [A, B, C, D, E, F]) => [
  a * A + c * B,
  b * A + d * B,
  a * C + c * D,
  b * C + d * D,
  a * E + c * F + e,
  b * E + d * F + f,
];
const createTranslation = (x, y) => [1, 0, 0, 1, x, y];
const transformPoint = ([a, b, c, d, e, f], {x, y}) => ({x: a * x + c * y + e, y: b * x + d * y + f});

/** Returns undefined if the matrix has no inverse, for example because a view has a scale of 0. */
function invert([a, b, c, d, e, f]) {
  const determinant = a * d - b * c;
  if (Math.abs(determinant) < 1e-9) return undefined;
  return [
    d / determinant,
    -b / determinant,
    -c / determinant,
    a / determinant,
    (c * f - d * e) / determinant,
    (b * e - a * f) / determinant,
  ];
}

/** Converts a length such as 10, '10', or '50%' to points. Percentages refer to `fullLength`. */
function toPoints(length, fullLength) {
  if (typeof length !== 'string') return length;
  const number = parseFloat(length);
  return length.endsWith('%') ? (number / 100) * fullLength : number;
}

/** Converts an angle such as '90deg' or '1.5rad' to radians. */
function toRadians(angle) {
  const number = parseFloat(angle);
  return String(angle).endsWith('deg') ? number * (Math.PI / 180) : number;
}

function createRotation(angle) {
  const [sine, cosine] = [Math.sin(toRadians(angle)), Math.cos(toRadians(angle))];
  return [cosine, sine, -sine, cosine, 0, 0];
}

/** Converts the entries of React Native's `transform` style to matrices. */
const matrixCreators = {
  translateX: (x, {width}) => createTranslation(toPoints(x, width), 0),
  translateY: (y, {height}) => createTranslation(0, toPoints(y, height)),
  translate: ([x, y = 0], {width, height}) => createTranslation(toPoints(x, width), toPoints(y, height)),
  scale: factor => [factor, 0, 0, factor, 0, 0],
  scaleX: factor => [factor, 0, 0, 1, 0, 0],
  scaleY: factor => [1, 0, 0, factor, 0, 0],
  rotate: createRotation,
  rotateZ: createRotation,
  rotateX: angle => [1, 0, 0, Math.cos(toRadians(angle)), 0, 0],
  rotateY: angle => [Math.cos(toRadians(angle)), 0, 0, 1, 0, 0],
  matrix(values) {
    const indexes = values.length === 16 ? [0, 1, 4, 5, 12, 13] : [0, 1, 3, 4, 6, 7];
    return indexes.map(index => values[index]);
  },
};

/** Returns the matrix that converts a view's coordinates to those of its parent. */
function getMatrixToParent({transform, transformOrigin}, {x, y, width, height}) {
  if (!Array.isArray(transform) || !transform.length) return createTranslation(x, y);
  let matrix = identity;
  for (const [name, value] of transform.flatMap(Object.entries)) {
    const createMatrix = matrixCreators[name];
    if (createMatrix) matrix = multiply(matrix, createMatrix(value, {width, height}));
  }
  const [originX, originY] = transformOrigin ?? ['50%', '50%'];
  const [centerX, centerY] = [toPoints(originX, width), toPoints(originY, height)];
  const matrixAroundOrigin = multiply(matrix, createTranslation(-centerX, -centerY));
  return multiply(createTranslation(x + centerX, y + centerY), matrixAroundOrigin);
}

module.exports = {identity, multiply, createTranslation, transformPoint, invert, getMatrixToParent};
