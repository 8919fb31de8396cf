/**
 * Turns a phone's mounted views into one HTML string. renderView walks the tree from the root
 * nodes and nests one absolutely positioned div per visible view, taking its box from getBoxStyles
 * and its inner markup from renderContent, which picks a renderer by node name. Style helpers hand
 * back undefined or false for anything that doesn't apply and rely on toCss to drop those entries.
 * Border and padding arrays run top, right, bottom, left, so index 0 is the top and index 3 the
 * left. Renderers return finished markup, so raw text has to be escaped before it reaches
 * createElement.
 */
const {readFileSync} = require('node:fs');

const {isField, isStackingContext} = require('../system/nodes');
const {renderSvg} = require('./renderSvg');
const {createElement, escapeHtml, toCss, toCssColor} = require('./markup');
const {getImageUrl} = require('./images');
const {getFont, layoutText, createFieldTextNode, getUsedFonts} = require('./textLayout');

/**
 * Strings such as '50%' pass through unchanged, and so does undefined, which toCss then leaves
 * out.
 */
const toPx = value => (typeof value === 'number' ? `${value}px` : value);
const getFrameStyles = ({x = 0, y = 0, width, height}) => ({
  left: toPx(x),
  top: toPx(y),
  width: toPx(width),
  height: toPx(height),
});
/** Renders an element that fills its parent. */
const renderFill = (styles, content) => createElement('b', {style: toCss({inset: 0, ...styles})}, content);

/** Renders the phone's screen as a web page, with all views at the positions that Yoga has calculated. */
function renderHtml(phone) {
  const {screen, safeArea, isIOS, layout, scrollOffsets} = phone;

  /**
   * `parentBorder` has the border widths of the parent. `inheritedOpacity` is the combined opacity of the ancestors
   * that fade each child separately.
   */
  function renderView(node, parentBorder, inheritedOpacity = 1) {
    const frame = layout.getFrame(node.tag);
    const props = phone.getCurrentProps(node);
    // Returning before the children are visited drops the whole subtree, not just this view.
    if (!frame || props.display === 'none' || props.activityState === 0) return '';
    const edgeWidths = layout.getEdgeWidths(node.tag);
    // Opacity multiplies down the tree only through views that fade separately. On Android, a
    // plain view at 0.5 inside another at 0.5 gets 0.25 in its own colors and passes 0.25 on. A
    // view that fades as a whole puts the product in CSS `opacity` and restarts its children at 1,
    // since the browser already applies it to them.
    const opacity = inheritedOpacity * (props.opacity ?? 1);
    // By default, Android fades a view's background and each of its children separately so that they show through each
    // other.
    const fadesAsWhole = isIOS || node.name !== 'RCTView' || props.needsOffscreenAlphaCompositing;
    const childOpacity = fadesAsWhole ? 1 : opacity;

    const children = phone
      .getUncoveredChildren(node, {includesBehindSheets: true})
      .map(child => renderView(child, edgeWidths.border, childOpacity))
      .join('');
    // Scrolling shifts the children inside an extra wrapper: an offset of y = 120 puts the wrapper
    // at top -120px. The view's own box and content stay in place.
    const {x = 0, y = 0} = scrollOffsets.get(node.tag) ?? {};
    const scrollFrame = {x: -x, y: -y, width: '100%', height: '100%'};
    const scrolledChildren =
      x || y ? createElement('b', {style: toCss(getFrameStyles(scrollFrame))}, children) : children;

    const isClipped = (props.overflow ?? 'visible') !== 'visible' || /Image|Text/.test(node.name);
    // Later entries win, so a sheet's corners and clipping replace those set above them.
    // Conditions that fail leave false, which toCss skips; opacity becomes a string only below 1.
    const styles = {
      // CSS positions are relative to the inner edge of the parent's border, and Yoga's to the outer edge.
      ...getFrameStyles({...frame, x: frame.x - parentBorder[3], y: frame.y - parentBorder[0]}),
      ...getBoxStyles(props, edgeWidths.border, isIOS, childOpacity),
      opacity: fadesAsWhole && opacity < 1 && String(opacity),
      overflow: isClipped && 'hidden',
      isolation: isStackingContext(node) && 'isolate',
      ...(layout.isSheet(node) && {'border-radius': '10px 10px 0 0', overflow: 'hidden'}),
      // Overlays cover the whole window, wherever they are in the tree.
      ...(node.name === 'RNSFullWindowOverlay' && {
        position: 'fixed',
        inset: 0,
        'z-index': phone.getMountOrder(node.tag),
      }),
    };
    const content = renderContent(node, props, frame, edgeWidths);
    return createElement('div', {style: toCss(styles), 'data-view': node.name}, content + scrolledChildren);
  }

  /** Renders the view's own content, such as its text or image. */
  function renderContent(node, props, frame, {padding, border}) {
    // The origin leaves out the border because CSS positions children from its inner edge, while
    // the size must subtract both. A frame 100 wide with padding 10 and border 2 on each side
    // gives x = 10 and width = 76.
    const contentFrame = {
      x: padding[3],
      y: padding[0],
      width: frame.width - padding[1] - padding[3] - border[1] - border[3],
      height: frame.height - padding[0] - padding[2] - border[0] - border[2],
    };
    const options = {isAndroid: !isIOS, scale: screen.scale};
    // The order matters: the checks run from exact names to loose substrings, and the first match
    // decides.
    if (node.name === 'RCTText') return renderText(node, contentFrame, options);
    if (isField(node)) return renderField(node, phone.getFieldText(node), contentFrame, options);
    if (node.name.startsWith('RNSVGSvgView')) return renderSvg(node, frame);
    if (node.name.includes('Image')) return renderImage(props);
    if (node.name.includes('LinearGradient')) return renderGradient(props, frame);
    return renderPlaceholder(node);
  }

  const noBorder = [0, 0, 0, 0];
  // Views must be rendered before getUsedFonts is called below, because a font is loaded, and
  // thereby listed, only when text that uses it is laid out or drawn.
  const views = phone.getRootNodes().map(node => renderView(node, noBorder));
  const statusBarStyles = {
    top: 0,
    height: toPx(safeArea.top),
    font: `bold 13px/${safeArea.top}px sans-serif`,
    'text-indent': '28px',
    color: phone.getStatusBarStyle() === 'dark' ? 'black' : 'white',
  };
  const lowerBarStyles = {bottom: 0, height: toPx(safeArea.bottom)};
  const keyboardStyles = {bottom: 0, height: toPx(phone.getKeyboardHeight())};
  const fontFaces = getUsedFonts().map(({name, path}) => {
    const font = readFileSync(path).toString('base64');
    return `@font-face{font-family:${name};src:url('data:font/ttf;base64,${font}')}`;
  });
  // The wrapper around the views isolates their z-index values, so that the keyboard and the bars,
  // which come later in the page, stay on top of them.
  return `<!doctype html><meta charset="utf-8"><style>${fontFaces.join('\n')}
html,body{margin:0;width:${screen.width}px;height:${screen.height}px;overflow:hidden;background:#fff}
body{text-rendering:geometricPrecision}
div,p,b,svg{position:absolute;box-sizing:border-box;margin:0;white-space:pre;font-weight:normal}
svg{left:0;top:0}
text{white-space:pre}
i{display:inline-block;vertical-align:middle;background:#8888}
.bar{left:0;width:100%;background:repeating-linear-gradient(45deg,#f0f3 0 4px,transparent 4px 8px)}
.keyboard{left:0;width:100%;background:#cdd0d6}</style>
${createElement('div', {style: 'inset:0;isolation:isolate'}, views.join('\n'))}
${createElement('div', {class: 'keyboard', style: toCss(keyboardStyles)})}
${createElement('div', {class: 'bar', style: toCss(statusBarStyles)}, '9:41')}
${createElement('div', {class: 'bar', style: toCss(lowerBarStyles)})}`;
}

// ── Boxes ──────────────────────────────────────────────────────────────────────────────────────────────────────
function getBoxStyles(props, borderWidths, isIOS, opacity) {
  const borders = ['top', 'right', 'bottom', 'left'].map((side, index) => {
    const width = borderWidths[index];
    // A side with zero width yields undefined, so no border is written for it.
    if (!width) return [`border-${side}`, undefined];
    // Builds names such as borderTopColor. A side's own color beats borderColor, and opaque black
    // is the last resort.
    const ownColor = props[`border${side[0].toUpperCase()}${side.slice(1)}Color`];
    const color = toCssColor(ownColor ?? props.borderColor ?? 0xff000000, opacity);
    return [`border-${side}`, `${width}px ${props.borderStyle ?? 'solid'} ${color}`];
  });
  return {
    'background-color': toCssColor(props.backgroundColor, opacity),
    transform: toCssTransform(props.transform),
    'transform-origin': props.transformOrigin && [props.transformOrigin].flat().map(toPx).join(' '),
    'border-radius': getBorderRadius(props),
    'box-shadow': getBoxShadow(props, isIOS, opacity),
    'z-index': props.zIndex,
    ...Object.fromEntries(borders),
  };
}

/**
 * Keeps the order of the list, since transforms don't commute. [{translateX: 10}, {rotate:
 * '45deg'}] becomes `translateX(10px) rotate(45deg)`. Anything but an array yields undefined.
 */
function toCssTransform(transform) {
  if (!Array.isArray(transform)) return undefined;
  return transform
    .flatMap(Object.entries)
    .map(([name, value]) => {
      if (name === 'matrix') return `${value.length === 16 ? 'matrix3d' : 'matrix'}(${value})`;
      // Only lengths get px; scales stay bare numbers and angles keep the unit in their string.
      const isLength = name.startsWith('translate') || name === 'perspective';
      const values = [value].flat();
      return `${name}(${isLength ? values.map(toPx) : values})`;
    })
    .join(' ');
}

/**
 * For each corner, the physical name wins over the logical one, and both win over borderRadius.
 * Start always maps to left here. An explicit 0 still counts, so one corner can be square while
 * the others are round.
 */
function getBorderRadius(props) {
  const radii = ['TopLeft', 'TopRight', 'BottomRight', 'BottomLeft'].map(corner => {
    const logicalCorner = corner.replace('Left', 'Start').replace('Right', 'End');
    return props[`border${corner}Radius`] ?? props[`border${logicalCorner}Radius`] ?? props.borderRadius ?? 0;
  });
  return radii.some(Boolean) ? radii.map(toPx).join(' ') : undefined;
}

function getBoxShadow(props, isIOS, opacity) {
  if (Array.isArray(props.boxShadow) && props.boxShadow.length) {
    // The array turns into a comma-separated list when toCss puts it into a string, which is the
    // CSS syntax for several shadows.
    return props.boxShadow.map(shadow => {
      const {inset, offsetX, offsetY, blurRadius = 0, spreadDistance = 0, color} = shadow;
      const lengths = [offsetX, offsetY, blurRadius, spreadDistance].map(toPx);
      // Zero lengths survive the filter because toPx has already made them '0px'.
      return [inset && 'inset', ...lengths, toCssColor(color, opacity)].filter(Boolean).join(' ');
    });
  }
  // Android ignores `shadowOffset`, `shadowOpacity`, and `shadowRadius`.
  if (!isIOS || !props.shadowOpacity) return undefined;
  const {width = 0, height = 0} = props.shadowOffset ?? {};
  return `${width}px ${height}px ${props.shadowRadius ?? 3}px ${toCssColor(props.shadowColor) ?? 'black'}`;
}

// ── Content ────────────────────────────────────────────────────────────────────────────────────────────────────
function renderText(node, frame, {isAndroid, scale}) {
  const {textAlign, textAlignVertical} = node.props;
  const cssTextAlign = !textAlign || textAlign === 'auto' ? 'left' : textAlign;
  // The extra 0.4 keeps a tiny difference between the measured text and its frame from causing a
  // line break: a 100.3 wide line still fits a frame of 100.
  const {lines, height} = layoutText(node, frame.width + 0.4, {isAndroid, scale});
  // Text taller than its frame has no free height and starts at the top. With 60 points for 40
  // points of text, centering adds 10 to y and bottom alignment adds 20.
  const freeHeight = Math.max(0, frame.height - height);
  let {y} = frame;
  if (isAndroid && textAlignVertical === 'center') y += freeHeight / 2;
  if (isAndroid && textAlignVertical === 'bottom') y += freeHeight;
  return lines
    .map(line => {
      // Keeps this line's top before y moves on to the next line; the callback depends on running
      // in line order.
      const lineY = y;
      y += line.height;
      return renderLine(line, cssTextAlign, {...frame, y: lineY});
    })
    .join('');
}

function renderLine({spans, height}, textAlign, {x, y, width}) {
  const styles = {
    ...getFrameStyles({x, y, width, height}),
    'text-align': textAlign,
    'line-height': toPx(height),
  };
  const content = spans.map(span => renderSpan(span, height)).join('');
  return createElement('p', {style: toCss(styles)}, content);
}

function renderSpan({text, style, view, width}, lineHeight) {
  if (view) {
    // An inline view is drawn as an empty box that reserves its space. The fallback height of 20
    // matches the one in layoutText, so the line is tall enough for it.
    return createElement('i', {style: toCss({width: toPx(width), height: toPx(view.props.height ?? 20)})});
  }
  const {fontStyle = 'normal', fontSize} = style;
  const styles = {
    font: `${fontStyle} ${fontSize}px/${lineHeight}px ${getFont(style).name}`,
    color: toCssColor(style.color) ?? 'black',
    'letter-spacing': toPx(style.letterSpacing),
    'text-decoration': style.textDecorationLine,
  };
  return createElement('span', {style: toCss(styles)}, escapeHtml(text));
}

function renderField({props}, typedText, frame, options) {
  // An empty typed text still overrides props.text, so a cleared field shows its placeholder in
  // the placeholder color.
  const value = typedText ?? props.text ?? '';
  const color = value ? props.color : (props.placeholderTextColor ?? 0xff999999);
  const style = {fontSize: 14, ...props, color};
  const visibleValue = props.secureTextEntry ? '•'.repeat(value.length) : value;
  const text = visibleValue || props.placeholder || '';
  if (props.multiline) return renderText(createFieldTextNode(style, text), frame, options);
  // A single line as tall as the frame centers the text vertically and never wraps.
  return renderLine({spans: [{text, style}], height: frame.height}, props.textAlign ?? 'left', frame);
}

const backgroundSizes = {stretch: '100% 100%', fill: '100% 100%', contain: 'contain', center: 'auto'};
function renderImage(props) {
  // An app image that isn't found gives undefined, so the placeholder is tried next and then a
  // gray fill.
  const url = getImageUrl(props.source) ?? getImageUrl(props.placeholder);
  if (!url) return renderFill({background: '#8886'});
  const backgroundSize = backgroundSizes[props.resizeMode ?? props.contentFit] ?? 'cover';
  const {left, right, top, bottom} = props.contentPosition ?? {};
  const x = getBackgroundPosition(left, right);
  const y = getBackgroundPosition(top, bottom);
  const image = `url('${url}') ${x} ${y}/${backgroundSize} no-repeat`;
  const tintColor = toCssColor(props.tintColor);
  // With a tint, the image serves as a mask: its opaque parts let the tint color through, and its
  // own colors disappear.
  return renderFill(tintColor ? {background: tintColor, '-webkit-mask': image} : {background: image});
}
/** Converts the distance between an image and the start or end of its view to CSS. Images are centered by default. */
function getBackgroundPosition(start, end) {
  // The start distance wins if both are given. With only an end distance of 10, the result is
  // `calc(100% - 10px)`.
  if (start !== undefined && start !== null) return toPx(start);
  return end === undefined ? '50%' : `calc(100% - ${toPx(end)})`;
}

function renderGradient(props, {width, height}) {
  const {colors = [], locations, startPoint = [0.5, 0], endPoint = [0.5, 1]} = props;
  // Scaling the relative points by the view's size gives the true angle in views that aren't
  // square.
  const x = (endPoint[0] - startPoint[0]) * width;
  const y = (endPoint[1] - startPoint[1]) * height;
  // atan2 measures from the right, CSS from the top, hence the added 90. The default points run
  // straight down: atan2 gives 90, so the result is 180deg, top to bottom.
  const degrees = (Math.atan2(y, x) * 180) / Math.PI + 90;
  const stops = colors.map((color, index) => {
    // A location of 0.25 becomes 25%. Without locations, the browser spaces the colors evenly.
    const location = locations ? ` ${locations[index] * 100}%` : '';
    return `${toCssColor(color)}${location}`;
  });
  return renderFill({background: `linear-gradient(${degrees}deg,${stops})`});
}

/** Renders a placeholder for views that only the OS can draw. */
function renderPlaceholder({name, props}) {
  if (/Activity|Progress/.test(name)) {
    const border = `2px dotted ${toCssColor(props.color) ?? '#999'}`;
    // This inset replaces the 0 that renderFill sets by default, so the ring is smaller than its
    // view.
    return renderFill({inset: '20%', border, 'border-radius': '50%'});
  }
  if (name.includes('Switch')) {
    return renderFill({background: props.value ? '#3c6' : '#999', 'border-radius': '20px'});
  }
  if (/WebView|Lottie|Camera|Picker/.test(name)) {
    return renderFill({border: '1px dashed #9cf', font: '10px sans-serif', color: '#9cf'}, name);
  }
  // Other views, such as plain containers, have no content of their own and show only their box
  // and children.
  return '';
}

module.exports = {renderHtml};
