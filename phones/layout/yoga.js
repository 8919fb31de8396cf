// Lays out native views with Yoga, using the same settings as React Native.
const {
  loadYoga,
  Align,
  BoxSizing,
  Direction,
  Display,
  Edge,
  Errata,
  FlexDirection,
  Gutter,
  Justify,
  MeasureMode,
  Overflow,
  PositionType,
  Wrap,
} = require('yoga-layout/load');

const {isField} = require('../system/nodes');
const {getLineHeight, layoutText, createFieldTextNode, getTextWidth} = require('./textLayout');

let Yoga;
/** Must be called before the first phone starts. */
async function initializeYoga() {
  Yoga ??= await loadYoga();
}

// ── Styles ─────────────────────────────────────────────────────────────────────────────────────────────────────
const enums = {
  alignContent: Align,
  alignItems: Align,
  alignSelf: Align,
  flexDirection: FlexDirection,
  justifyContent: Justify,
  overflow: Overflow,
  display: Display,
  boxSizing: BoxSizing,
};
const lengths = [
  'flex',
  'flexGrow',
  'flexShrink',
  'flexBasis',
  'width',
  'height',
  'minWidth',
  'minHeight',
  'maxWidth',
  'maxHeight',
];
const wraps = {nowrap: Wrap.NoWrap, wrap: Wrap.Wrap, 'wrap-reverse': Wrap.WrapReverse};
const gutters = {gap: Gutter.All, rowGap: Gutter.Row, columnGap: Gutter.Column};
/** Specific edges come after general ones so that `paddingTop` overrides `paddingVertical`. */
const edges = {
  '': Edge.All,
  Horizontal: Edge.Horizontal,
  Inline: Edge.Horizontal,
  Vertical: Edge.Vertical,
  Block: Edge.Vertical,
  Left: Edge.Left,
  Right: Edge.Right,
  Top: Edge.Top,
  BlockStart: Edge.Top,
  Bottom: Edge.Bottom,
  BlockEnd: Edge.Bottom,
  Start: Edge.Start,
  InlineStart: Edge.Start,
  End: Edge.End,
  InlineEnd: Edge.End,
};

/** Converts a style value such as 'space-between' to Yoga's constant, such as `Justify.SpaceBetween`. */
const toEnumValue = (enumObject, value) =>
  enumObject[value.replace(/(?:^|-)(.)/g, (_, letter) => letter.toUpperCase())];
const getSetterName = styleName => `set${styleName[0].toUpperCase()}${styleName.slice(1)}`;
/** Converts a ratio such as 1.5 or '3/2' to a number. */
function parseAspectRatio(value) {
  const [width, height = 1] = String(value).split('/').map(Number);
  return width / height;
}

/** Functions that apply a style to a Yoga node. Later styles override earlier ones. */
const styleSetters = {};
for (const [name, enumObject] of Object.entries(enums)) {
  styleSetters[name] = (yogaNode, value) => yogaNode[getSetterName(name)](toEnumValue(enumObject, value));
}
for (const name of lengths) {
  styleSetters[name] = (yogaNode, value) => yogaNode[getSetterName(name)](value);
}
for (const [name, gutter] of Object.entries(gutters)) {
  styleSetters[name] = (yogaNode, value) => yogaNode.setGap(gutter, value);
}
styleSetters.flexWrap = (yogaNode, value) => yogaNode.setFlexWrap(wraps[value]);
styleSetters.position = (yogaNode, value) => yogaNode.setPositionType(toEnumValue(PositionType, value));
styleSetters.aspectRatio = (yogaNode, value) => yogaNode.setAspectRatio(parseAspectRatio(value));
for (const [side, edge] of Object.entries(edges)) {
  styleSetters[`margin${side}`] = (yogaNode, value) => yogaNode.setMargin(edge, value);
  styleSetters[`padding${side}`] = (yogaNode, value) => yogaNode.setPadding(edge, value);
  styleSetters[`border${side}Width`] = (yogaNode, value) => yogaNode.setBorder(edge, value);
  styleSetters[`inset${side}`] = (yogaNode, value) => yogaNode.setPosition(edge, value);
}
for (const side of ['Left', 'Right', 'Top', 'Bottom', 'Start', 'End']) {
  styleSetters[side.toLowerCase()] = (yogaNode, value) => yogaNode.setPosition(edges[side], value);
}

const isSet = value => value !== undefined && value !== null;

// ── Layout ─────────────────────────────────────────────────────────────────────────────────────────────────────
/** Returns whether a view has no children in the layout. Text views, fields, and SVGs lay out their own content. */
const isLeaf = node => node.name === 'RCTText' || isField(node) || node.name.startsWith('RNSVG');

function createLayout({screen, safeArea, isIOS}) {
  const config = Yoga.Config.create();
  config.setUseWebDefaults(false);
  config.setPointScaleFactor(screen.scale);
  config.setErrata(Errata.All);
  const rootEntry = {yogaNode: Yoga.Node.create(config), children: []};
  const styleDraft = Yoga.Node.create(config);
  /**
   * Layout data of each view, by tag: {yogaNode, node, animated, children, parent, frame, updateId}. `node` and
   * `animated` are from the last update.
   */
  const entries = new Map();
  let lastUpdateId = 0;

  function calculate(rootNodes) {
    lastUpdateId += 1;
    setChildren(rootEntry, rootNodes.map(updateEntry));
    rootEntry.yogaNode.setWidth(screen.width);
    rootEntry.yogaNode.setHeight(screen.height);
    rootEntry.yogaNode.calculateLayout(screen.width, screen.height, Direction.LTR);
    rootEntry.children.forEach(updateFrames);
    for (const [tag, entry] of entries) {
      if (entry.updateId === lastUpdateId) continue;
      entries.delete(tag);
      entry.yogaNode.free();
    }
  }

  /** Updates the Yoga nodes of a view and its children. Yoga recalculates only what has changed. */
  function updateEntry(node) {
    const entry = entries.get(node.tag) ?? {yogaNode: Yoga.Node.create(config), children: []};
    entries.set(node.tag, entry);
    const {node: previousNode, animated: previousAnimated} = entry;
    Object.assign(entry, {node, animated: node.animated, updateId: lastUpdateId});
    if (previousNode?.props !== node.props || previousAnimated !== node.animated) updateStyle(entry);

    const measure = getMeasureFunction(node);
    if (measure && !previousNode) entry.yogaNode.setMeasureFunc((...args) => measure(entry.node, ...args));
    if (measure && previousNode !== node) entry.yogaNode.markDirty();
    if (!isLeaf(node)) setChildren(entry, node.children.map(updateEntry));
    return entry;
  }

  const isSheet = ({name, props}) =>
    isIOS && name.endsWith('Screen') && /^(modal|formSheet|pageSheet)$/.test(props.stackPresentation);

  function updateStyle({yogaNode, node, animated}) {
    styleDraft.reset();
    const props = {...node.props, ...animated};
    for (const name in styleSetters) if (isSet(props[name])) styleSetters[name](styleDraft, props[name]);
    // The app renders its own top bars instead of native ones.
    if (node.name === 'RNSScreenStackHeaderConfig') styleDraft.setDisplay(Display.None);
    if (node.name === 'RNSFullWindowOverlay') {
      styleDraft.setPositionType(PositionType.Absolute);
      styleDraft.setWidth(screen.width);
      styleDraft.setHeight(screen.height);
    }
    // A strip of the screen behind a sheet stays visible.
    if (isSheet(node)) styleDraft.setPosition(Edge.Top, safeArea.top + 10);
    yogaNode.copyStyle(styleDraft);
  }

  function getMeasureFunction(node) {
    if (isField(node)) return measureField;
    return node.name === 'RCTText' ? measureText : undefined;
  }
  const roundUpToPixels = value => Math.ceil(value * screen.scale - 0.001) / screen.scale;
  function measureText(node, width, widthMode) {
    const maxWidth = widthMode === MeasureMode.Undefined ? Infinity : width;
    const text = layoutText(node, maxWidth, {isAndroid: !isIOS, scale: screen.scale});
    return {
      width: widthMode === MeasureMode.Exactly ? width : Math.min(maxWidth, roundUpToPixels(text.width)),
      height: roundUpToPixels(text.height),
    };
  }
  function measureField({props}, width, widthMode) {
    const text = String(props.text || props.placeholder || '');
    if (props.multiline) return measureText(createFieldTextNode(props, text), width, widthMode);
    const style = {fontSize: 14, ...props};
    const maxWidth = widthMode === MeasureMode.Undefined ? Infinity : width;
    const textWidth = getTextWidth(text, style) + 2;
    return {
      width: widthMode === MeasureMode.Exactly ? width : Math.min(maxWidth, textWidth),
      height: getLineHeight(style, {isAndroid: !isIOS, isFirst: true, isLast: true}),
    };
  }

  function setChildren(entry, children) {
    const isUnchanged =
      children.length === entry.children.length &&
      children.every((child, index) => child === entry.children[index]);
    if (isUnchanged) return;
    for (const child of entry.children) {
      // The child may already have moved to another view.
      if (child.parent === entry) detach(child);
    }
    children.forEach((child, index) => {
      if (child.parent) detach(child);
      child.parent = entry;
      entry.yogaNode.insertChild(child.yogaNode, index);
    });
    entry.children = children;
  }
  function detach(child) {
    child.parent.yogaNode.removeChild(child.yogaNode);
    child.parent = undefined;
  }

  /** Stores the new frames. Unchanged frames stay the same objects so that callers can compare references. */
  function updateFrames(entry) {
    if (!entry.yogaNode.hasNewLayout()) return;
    entry.yogaNode.markLayoutSeen();
    const {left: x, top: y, width, height} = entry.yogaNode.getComputedLayout();
    const {frame} = entry;
    const isUnchanged =
      frame && frame.x === x && frame.y === y && frame.width === width && frame.height === height;
    if (!isUnchanged) entry.frame = {x, y, width, height};
    entry.children.forEach(updateFrames);
  }

  return {
    calculate,
    /** Returns a view's frame in its parent, without transforms and scroll offsets. */
    getFrame: tag => entries.get(tag)?.frame,
    /** Returns whether a view is an iOS sheet: a modal that leaves the top of the screen behind it visible. */
    isSheet,
    /** Returns the widths of a view's border and padding, each as [top, right, bottom, left]. */
    getEdgeWidths(tag) {
      const {yogaNode} = entries.get(tag);
      const sides = [Edge.Top, Edge.Right, Edge.Bottom, Edge.Left];
      return {
        border: sides.map(side => yogaNode.getComputedBorder(side)),
        padding: sides.map(side => yogaNode.getComputedPadding(side)),
      };
    },
  };
}

module.exports = {initializeYoga, createLayout};
