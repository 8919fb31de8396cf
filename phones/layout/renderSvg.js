// What react-native-svg is told, as the markup that a browser draws.
const {css, markup, toCssColor} = require('./markup');
const {getFont} = require('./textLayout');

const names = {
  RNSVGGroup: 'g',
  RNSVGPath: 'path',
  RNSVGCircle: 'circle',
  RNSVGRect: 'rect',
  RNSVGEllipse: 'ellipse',
  RNSVGLine: 'line',
  RNSVGDefs: 'defs',
  RNSVGClipPath: 'clipPath',
  RNSVGMask: 'mask',
  RNSVGText: 'text',
  RNSVGTSpan: 'tspan',
  RNSVGUse: 'use',
  RNSVGSymbol: 'symbol',
  RNSVGImage: 'image',
};
const places = 'cx cy r rx ry x y x1 y1 x2 y2 fx fy width height d'.split(' ');
const isSet = value => value !== undefined && value !== null && !(Array.isArray(value) && !value.length);
const chosen = (props, wanted) =>
  Object.fromEntries(wanted.filter(name => isSet(props[name])).map(name => [name, props[name]]));

/** A colour, or something defined elsewhere in the drawing. */
function paintOf(paint, id) {
  if (!paint) return 'none';
  if (paint.type === 1) return `url(#${id}${paint.brushRef})`;
  return paint.type === 0 ? toCssColor(paint.payload) : 'currentColor';
}

function drawGradient({name, props}, id) {
  const isLinear = name === 'RNSVGLinearGradient';
  const {rx, ry, ...place} = chosen(props, places);
  const stops = [];
  for (let i = 0; i < props.gradient.length; i += 2) {
    stops.push(markup('stop', {offset: props.gradient[i], 'stop-color': toCssColor(props.gradient[i + 1])}));
  }
  const attributes = {
    id: id + props.name,
    gradientUnits: props.gradientUnits ? 'userSpaceOnUse' : 'objectBoundingBox',
    gradientTransform: props.gradientTransform && `matrix(${props.gradientTransform})`,
    ...place,
    r: rx ?? ry,
  };
  return markup(isLinear ? 'linearGradient' : 'radialGradient', attributes, stops.join(''));
}

/** What a text doesn't say of its font comes from those around it. */
function drawShape(node, id, outerFont = {fontSize: 12}) {
  if (node.name.endsWith('Gradient')) return drawGradient(node, id);
  const props = {...node.props, ...node.animated};
  const name = names[node.name];
  if (!name) return '';
  // Of what isn't in this list, the shape around it decides.
  const own = Object.fromEntries((props.propList ?? []).map(one => [one, props[one]]));
  const font = {...outerFont, ...props.font};
  const attributes = {
    ...chosen(props, places),
    id: props.name && id + props.name,
    fill: 'fill' in own ? paintOf(own.fill, id) : undefined,
    stroke: 'stroke' in own ? paintOf(own.stroke, id) : undefined,
    'stroke-width': own.strokeWidth,
    'stroke-linecap': ['butt', 'round', 'square'][own.strokeLinecap],
    'stroke-linejoin': ['miter', 'round', 'bevel'][own.strokeLinejoin],
    'stroke-dasharray': props.strokeDasharray?.length ? props.strokeDasharray : undefined,
    'stroke-dashoffset': props.strokeDashoffset || undefined,
    'stroke-opacity': props.strokeOpacity,
    'fill-opacity': props.fillOpacity,
    'fill-rule': props.fillRule === 0 ? 'evenodd' : undefined,
    opacity: props.opacity,
    transform: props.matrix && `matrix(${props.matrix})`,
    'clip-path': props.clipPath && `url(#${id}${props.clipPath})`,
    mask: props.mask && `url(#${id}${props.mask})`,
    'font-size': props.font && font.fontSize,
    'font-family': props.font && getFont(font).name,
    'letter-spacing': props.font?.letterSpacing,
    'text-anchor': props.font?.textAnchor,
    // Phones hand it down, as browsers do only this one.
    'dominant-baseline': props.alignmentBaseline,
  };
  return markup(
    name,
    attributes,
    markup.text(props.content ?? '') + node.children.map(child => drawShape(child, id, font)).join(''),
  );
}

/** Names inside one drawing mean nothing to the next, but a page knows each only once. */
function renderSvg({tag, props, children}, {width, height}) {
  const box = props.vbWidth && {
    viewBox: [props.minX ?? 0, props.minY ?? 0, props.vbWidth, props.vbHeight].join(' '),
    preserveAspectRatio: `${props.align ?? 'xMidYMid'}${props.meetOrSlice === 1 ? ' slice' : ''}`,
  };
  const inside = children.map(child => drawShape(child, `drawing${tag}-`)).join('');
  return markup('svg', {width, height, style: css({color: toCssColor(props.color)}), ...box}, inside);
}

module.exports = {renderSvg};
