// Converts the native views of react-native-svg to SVG elements for a browser.
const {createElement, escapeHtml, toCss, toCssColor} = require('./markup');
const {getFont} = require('./textLayout');

const elementNames = {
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
const geometryNames = 'cx cy r rx ry x y x1 y1 x2 y2 fx fy width height d'.split(' ');
const isSet = value => value !== undefined && value !== null && !(Array.isArray(value) && !value.length);
const getGeometry = props =>
  Object.fromEntries(geometryNames.filter(name => isSet(props[name])).map(name => [name, props[name]]));

/** Converts a fill or stroke to CSS: a color, or a reference to a gradient in the same SVG. */
function toCssPaint(paint, idPrefix) {
  if (!paint) return 'none';
  if (paint.type === 1) return `url(#${idPrefix}${paint.brushRef})`;
  return paint.type === 0 ? toCssColor(paint.payload) : 'currentColor';
}

function renderGradient({name, props}, idPrefix) {
  const {rx, ry, ...geometry} = getGeometry(props);
  // `gradient` alternates between the offset and the color of each stop.
  const stops = [];
  for (let i = 0; i < props.gradient.length; i += 2) {
    const [offset, color] = props.gradient.slice(i, i + 2);
    stops.push(createElement('stop', {offset, 'stop-color': toCssColor(color)}));
  }
  const attributes = {
    id: idPrefix + props.name,
    gradientUnits: props.gradientUnits ? 'userSpaceOnUse' : 'objectBoundingBox',
    gradientTransform: props.gradientTransform && `matrix(${props.gradientTransform})`,
    ...geometry,
    r: rx ?? ry,
  };
  const elementName = name === 'RNSVGLinearGradient' ? 'linearGradient' : 'radialGradient';
  return createElement(elementName, attributes, stops.join(''));
}

/** Renders an element and its children. Text inherits the font of the elements around it. */
function renderShape(node, idPrefix, inheritedFont = {fontSize: 12}) {
  if (node.name.endsWith('Gradient')) return renderGradient(node, idPrefix);
  const elementName = elementNames[node.name];
  if (!elementName) return '';
  const props = {...node.props, ...node.animated};
  // `propList` names the props that the app has set. Other fills and strokes are inherited.
  const ownProps = Object.fromEntries((props.propList ?? []).map(name => [name, props[name]]));
  const font = {...inheritedFont, ...props.font};
  const attributes = {
    ...getGeometry(props),
    id: props.name && idPrefix + props.name,
    fill: 'fill' in ownProps ? toCssPaint(ownProps.fill, idPrefix) : undefined,
    stroke: 'stroke' in ownProps ? toCssPaint(ownProps.stroke, idPrefix) : undefined,
    'stroke-width': ownProps.strokeWidth,
    'stroke-linecap': ['butt', 'round', 'square'][ownProps.strokeLinecap],
    'stroke-linejoin': ['miter', 'round', 'bevel'][ownProps.strokeLinejoin],
    'stroke-dasharray': props.strokeDasharray?.length ? props.strokeDasharray : undefined,
    'stroke-dashoffset': props.strokeDashoffset || undefined,
    'stroke-opacity': props.strokeOpacity,
    'fill-opacity': props.fillOpacity,
    'fill-rule': props.fillRule === 0 ? 'evenodd' : undefined,
    opacity: props.opacity,
    transform: props.matrix && `matrix(${props.matrix})`,
    'clip-path': props.clipPath && `url(#${idPrefix}${props.clipPath})`,
    mask: props.mask && `url(#${idPrefix}${props.mask})`,
    'font-size': props.font && font.fontSize,
    'font-family': props.font && getFont(font).name,
    'letter-spacing': props.font?.letterSpacing,
    'text-anchor': props.font?.textAnchor,
    // On phones, children inherit `alignmentBaseline`. In CSS, only `dominant-baseline` is inherited.
    'dominant-baseline': props.alignmentBaseline,
  };
  const children = node.children.map(child => renderShape(child, idPrefix, font));
  return createElement(elementName, attributes, escapeHtml(props.content ?? '') + children.join(''));
}

/**
 * Renders an SVG view. IDs get a prefix, because they are global on a web page and several SVGs can use the same ones.
 */
function renderSvg({tag, props, children}, {width, height}) {
  const viewBox = props.vbWidth && {
    viewBox: [props.minX ?? 0, props.minY ?? 0, props.vbWidth, props.vbHeight].join(' '),
    preserveAspectRatio: `${props.align ?? 'xMidYMid'}${props.meetOrSlice === 1 ? ' slice' : ''}`,
  };
  const shapes = children.map(child => renderShape(child, `drawing${tag}-`));
  const attributes = {width, height, style: toCss({color: toCssColor(props.color)}), ...viewBox};
  return createElement('svg', attributes, shapes.join(''));
}

module.exports = {renderSvg};
