// The views of a phone as a page with fixed places, for a browser to draw.
const {readFileSync} = require('node:fs');

const {isField, isStackingContext} = require('../system/nodes');
const {renderSvg} = require('./renderSvg');
const {markup, css, toCssColor} = require('./markup');
const {getImageUrl} = require('./images');
const {getFont, layoutText, createFieldTextNode, getUsedFonts} = require('./textLayout');

const sides = ['top', 'right', 'bottom', 'left'];
const capital = name => name[0].toUpperCase() + name.slice(1);
const pixels = value => (typeof value === 'number' ? `${value}px` : value);
const box = ({x = 0, y = 0, width, height}) => ({
  left: pixels(x),
  top: pixels(y),
  width: pixels(width),
  height: pixels(height),
});
const filled = (styles, inside) => markup('b', {style: css({inset: 0, ...styles})}, inside);

// ── Boxes ──────────────────────────────────────────────────────────────────────────────────────────────────────
function transformOf(steps) {
  if (!Array.isArray(steps)) return undefined;
  const written = ([name, value]) => {
    if (name === 'matrix') return `${value.length === 16 ? 'matrix3d' : 'matrix'}(${value})`;
    const isLength = name.startsWith('translate') || name === 'perspective';
    return `${name}(${[value].flat().map(one => (isLength ? pixels(one) : one))})`;
  };
  return steps.flatMap(step => Object.entries(step).map(written)).join(' ');
}

function cornersOf(props) {
  const corners = ['TopLeft', 'TopRight', 'BottomRight', 'BottomLeft'].map(corner => {
    const logical = corner.replace('Left', 'Start').replace('Right', 'End');
    return props[`border${corner}Radius`] ?? props[`border${logical}Radius`] ?? props.borderRadius ?? 0;
  });
  return corners.some(Boolean) ? corners.map(pixels).join(' ') : undefined;
}

function shadowOf(props, isIOS, shade) {
  if (Array.isArray(props.boxShadow) && props.boxShadow.length) {
    return props.boxShadow.map(({inset, offsetX, offsetY, blurRadius = 0, spreadDistance = 0, color}) =>
      [
        inset && 'inset',
        ...[offsetX, offsetY, blurRadius, spreadDistance].map(pixels),
        toCssColor(color, shade),
      ]
        .filter(Boolean)
        .join(' '),
    );
  }
  if (!isIOS || !props.shadowOpacity) return undefined;
  const {width = 0, height = 0} = props.shadowOffset ?? {};
  return `${width}px ${height}px ${props.shadowRadius ?? 3}px ${toCssColor(props.shadowColor) ?? 'black'}`;
}

const stylesOf = (props, border, isIOS, shade) => ({
  'background-color': toCssColor(props.backgroundColor, shade),
  transform: transformOf(props.transform),
  'transform-origin': props.transformOrigin && [props.transformOrigin].flat().map(pixels).join(' '),
  'border-radius': cornersOf(props),
  'box-shadow': shadowOf(props, isIOS, shade),
  'z-index': props.zIndex,
  ...Object.fromEntries(
    sides.map((side, index) => {
      const colour = toCssColor(
        props[`border${capital(side)}Color`] ?? props.borderColor ?? 0xff000000,
        shade,
      );
      return [
        `border-${side}`,
        border[index] && `${border[index]}px ${props.borderStyle ?? 'solid'} ${colour}`,
      ];
    }),
  ),
});

// ── What stands in them ────────────────────────────────────────────────────────────────────────────────────────
function drawLine({pieces, height}, align, {x, y, width}) {
  const parts = pieces.map(({text, style, box: view, width: wide}) =>
    view
      ? markup('i', {style: css({width: pixels(wide), height: pixels(view.props.height ?? 20)})})
      : markup(
          'span',
          {
            style: css({
              font: `${style.fontStyle ?? 'normal'} ${style.fontSize}px/${height}px ${getFont(style).name}`,
              color: toCssColor(style.color) ?? 'black',
              'letter-spacing': pixels(style.letterSpacing),
              'text-decoration': style.textDecorationLine,
            }),
          },
          markup.text(text),
        ),
  );
  return markup(
    'p',
    {style: css({...box({x, y, width, height}), 'text-align': align, 'line-height': pixels(height)})},
    parts.join(''),
  );
}

function drawText(node, inner, isAndroid, scale) {
  const {textAlign, textAlignVertical} = node.props;
  const align = !textAlign || textAlign === 'auto' ? 'left' : textAlign;
  const {lines, height} = layoutText(node, inner.width + 0.4, {isAndroid, scale});
  const spare = Math.max(0, inner.height - height);
  let y = inner.y + ((isAndroid && {center: spare / 2, bottom: spare}[textAlignVertical]) || 0);
  return lines
    .map(line => {
      y += line.height;
      return drawLine(line, align, {...inner, y: y - line.height});
    })
    .join('');
}

function drawField({props}, typed, inner, isAndroid, scale) {
  const text = typed ?? props.text ?? '';
  const colour = text ? props.color : (props.placeholderTextColor ?? 0xff999999);
  const style = {fontSize: 14, ...props, color: colour};
  const shown = (props.secureTextEntry ? '•'.repeat(text.length) : text) || props.placeholder || '';
  if (props.multiline) return drawText(createFieldTextNode(style, shown), inner, isAndroid, scale);
  return drawLine({pieces: [{text: shown, style}], height: inner.height}, props.textAlign ?? 'left', inner);
}

function drawPicture(props) {
  const url = getImageUrl(props.source) ?? getImageUrl(props.placeholder);
  if (!url) return filled({background: '#8886'});
  const kind = props.resizeMode ?? props.contentFit ?? 'cover';
  const fit = {stretch: '100% 100%', fill: '100% 100%', contain: 'contain', center: 'auto'}[kind] ?? 'cover';
  const {left, right, top, bottom} = props.contentPosition ?? {};
  const x = left ?? (right === undefined ? '50%' : `calc(100% - ${pixels(right)})`);
  const y = top ?? (bottom === undefined ? '50%' : `calc(100% - ${pixels(bottom)})`);
  const image = `url('${url}') ${pixels(x)} ${pixels(y)}/${fit} no-repeat`;
  const tint = toCssColor(props.tintColor);
  return filled(tint ? {background: tint, '-webkit-mask': image} : {background: image});
}

function drawGradient({colors = [], locations, startPoint = [0.5, 0], endPoint = [0.5, 1]}, {width, height}) {
  const [x, y] = [(endPoint[0] - startPoint[0]) * width, (endPoint[1] - startPoint[1]) * height];
  const stops = colors.map(
    (colour, i) => `${toCssColor(colour)}${locations ? ` ${locations[i] * 100}%` : ''}`,
  );
  return filled({background: `linear-gradient(${(Math.atan2(y, x) * 180) / Math.PI + 90}deg,${stops})`});
}

/** What only the system can draw. */
const drawStrange = ({name, props}) => {
  if (/Activity|Progress/.test(name))
    return filled({
      inset: '20%',
      border: `2px dotted ${toCssColor(props.color) ?? '#999'}`,
      'border-radius': '50%',
    });
  if (name.includes('Switch'))
    return filled({background: props.value ? '#3c6' : '#999', 'border-radius': '20px'});
  if (/WebView|Lottie|Camera|Picker/.test(name))
    return filled({border: '1px dashed #9cf', font: '10px sans-serif', color: '#9cf'}, name);
  return '';
};

/** The page, for `phone` as `phones/system` has it. */
function draw(phone) {
  const {screen, safeArea, isIOS, layout, offsets} = phone;

  function drawContent(node, props, frame, {padding, border}) {
    const inner = {
      x: padding[3],
      y: padding[0],
      width: frame.width - padding[1] - padding[3] - border[1] - border[3],
      height: frame.height - padding[0] - padding[2] - border[0] - border[2],
    };
    if (node.name === 'RCTText') return drawText(node, inner, !isIOS, screen.scale);
    if (isField(node)) return drawField(node, phone.getFieldText(node), inner, !isIOS, screen.scale);
    if (node.name.startsWith('RNSVGSvgView')) return renderSvg(node, frame);
    if (node.name.includes('Image')) return drawPicture(props);
    if (node.name.includes('LinearGradient')) return drawGradient(props, frame);
    return drawStrange(node);
  }

  /** Android makes each part of a view paler by itself, so that one shows through the other, unless it is told not to. */
  const fadesAsOne = ({name}, {needsOffscreenAlphaCompositing}) =>
    isIOS || name !== 'RCTView' || needsOffscreenAlphaCompositing;

  function drawView(node, outer, paleness = 1) {
    const frame = layout.getFrame(node.tag);
    const props = phone.getCurrentProps(node);
    if (!frame || props.display === 'none' || props.activityState === 0) return '';
    const edges = layout.getEdgeWidths(node.tag);
    const opacity = paleness * (props.opacity ?? 1);
    const isOne = fadesAsOne(node, props);
    const shade = isOne ? 1 : opacity;
    const isClipped = (props.overflow ?? 'visible') !== 'visible' || /Image|Text/.test(node.name);
    const {x = 0, y = 0} = offsets.get(node.tag) ?? {};
    const children = phone
      .getUncoveredChildren(node, {hasStrips: true})
      .map(child => drawView(child, edges.border, shade))
      .join('');
    const scrolled =
      x || y
        ? markup('b', {style: css(box({x: -x, y: -y, width: '100%', height: '100%'}))}, children)
        : children;
    const styles = {
      // Inside a border in browsers, outside it in Yoga.
      ...box({...frame, x: frame.x - outer[3], y: frame.y - outer[0]}),
      ...stylesOf(props, edges.border, isIOS, shade),
      opacity: isOne && opacity < 1 && String(opacity),
      overflow: isClipped && 'hidden',
      isolation: isStackingContext(node) && 'isolate',
      ...(layout.isSheet(node) && {'border-radius': '10px 10px 0 0', overflow: 'hidden'}),
      // It joins the window, wherever the client has put it.
      ...(node.name === 'RNSFullWindowOverlay' && {
        position: 'fixed',
        inset: 0,
        'z-index': phone.getMountOrder(node.tag),
      }),
    };
    return markup(
      'div',
      {style: css(styles), 'data-view': node.name},
      drawContent(node, props, frame, edges) + scrolled,
    );
  }

  const views = phone.getRootNodes().map(node => drawView(node, [0, 0, 0, 0]));
  const bars = [
    // With the clock as the client wants it: it must be told from what lies beneath.
    {
      top: 0,
      height: pixels(safeArea.top),
      font: `bold 13px/${safeArea.top}px sans-serif`,
      'text-indent': '28px',
      color: phone.clock() === 'dark' ? 'black' : 'white',
    },
    {bottom: 0, height: pixels(safeArea.bottom)},
  ];
  const keyboard = {bottom: 0, height: pixels(phone.keyboardHeight())};
  const faces = getUsedFonts().map(({name, path}) => {
    const font = readFileSync(path).toString('base64');
    return `@font-face{font-family:${name};src:url('data:font/ttf;base64,${font}')}`;
  });
  return `<!doctype html><meta charset="utf-8"><style>${faces.join('\n')}
html,body{margin:0;width:${screen.width}px;height:${screen.height}px;overflow:hidden;background:#fff}
body{text-rendering:geometricPrecision}
div,p,b,svg{position:absolute;box-sizing:border-box;margin:0;white-space:pre;font-weight:normal}
svg{left:0;top:0}
text{white-space:pre}
i{display:inline-block;vertical-align:middle;background:#8888}
.bar{left:0;width:100%;background:repeating-linear-gradient(45deg,#f0f3 0 4px,transparent 4px 8px)}
.keyboard{left:0;width:100%;background:#cdd0d6}</style>
${markup('div', {style: 'inset:0;isolation:isolate'}, views.join('\n'))}
${markup('div', {class: 'keyboard', style: css(keyboard)})}
${bars.map((bar, index) => markup('div', {class: 'bar', style: css(bar)}, index ? '' : '9:41')).join('')}`;
}

module.exports = {draw};
