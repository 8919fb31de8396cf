// Places native views as React Native does: with Yoga, set up as it is there.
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
/** Before the first phone starts. */
async function initializeYoga() {
  Yoga ??= await loadYoga();
}

/** 'space-between' is called SpaceBetween there. */
const kindOf = (kinds, name) => kinds[name.replace(/(?:^|-)(.)/g, (_, letter) => letter.toUpperCase())];
const chosen = {
  alignContent: Align,
  alignItems: Align,
  alignSelf: Align,
  flexDirection: FlexDirection,
  justifyContent: Justify,
  overflow: Overflow,
  display: Display,
  boxSizing: BoxSizing,
};
const measures = ['flex', 'flexGrow', 'flexShrink', 'flexBasis'].concat([
  'width',
  'height',
  'minWidth',
  'minHeight',
  'maxWidth',
  'maxHeight',
]);
const wraps = {nowrap: Wrap.NoWrap, wrap: Wrap.Wrap, 'wrap-reverse': Wrap.WrapReverse};
const gutters = {gap: Gutter.All, rowGap: Gutter.Row, columnGap: Gutter.Column};
// Later ones overrule earlier ones, as `paddingTop` does `paddingVertical`.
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
const setters = {
  ...Object.fromEntries(
    Object.entries(chosen).map(([name, kinds]) => [
      name,
      (yoga, value) => yoga[setterOf(name)](kindOf(kinds, value)),
    ]),
  ),
  ...Object.fromEntries(measures.map(name => [name, (yoga, value) => yoga[setterOf(name)](value)])),
  ...Object.fromEntries(
    Object.entries(gutters).map(([name, gutter]) => [name, (yoga, value) => yoga.setGap(gutter, value)]),
  ),
  flexWrap: (yoga, value) => yoga.setFlexWrap(wraps[value]),
  position: (yoga, value) => yoga.setPositionType(kindOf(PositionType, value)),
  aspectRatio: (yoga, value) => yoga.setAspectRatio(ratioOf(value)),
  ...Object.fromEntries(
    Object.entries(edges).flatMap(([side, edge]) => [
      [`margin${side}`, (yoga, value) => yoga.setMargin(edge, value)],
      [`padding${side}`, (yoga, value) => yoga.setPadding(edge, value)],
      [`border${side}Width`, (yoga, value) => yoga.setBorder(edge, value)],
      [`inset${side}`, (yoga, value) => yoga.setPosition(edge, value)],
    ]),
  ),
  ...Object.fromEntries(
    ['Left', 'Right', 'Top', 'Bottom', 'Start', 'End'].map(side => [
      side.toLowerCase(),
      (yoga, value) => yoga.setPosition(edges[side], value),
    ]),
  ),
};
function setterOf(name) {
  return `set${name[0].toUpperCase()}${name.slice(1)}`;
}
function ratioOf(value) {
  const [width, height = 1] = String(value).split('/').map(Number);
  return width / height;
}

const isSet = value => value !== undefined && value !== null;
/** What lies inside one isn't placed by Yoga. */
const isLeaf = node => node.name === 'RCTText' || isField(node) || node.name.startsWith('RNSVG');

function createLayout({screen, safeArea, isIOS}) {
  const config = Yoga.Config.create();
  config.setUseWebDefaults(false);
  config.setPointScaleFactor(screen.scale);
  config.setErrata(Errata.All);
  const surface = Yoga.Node.create(config);
  const draft = Yoga.Node.create(config);
  /** What is known of each view, by its tag. */
  const entries = new Map();
  let round = 0;

  const isSheet = ({name, props}) =>
    isIOS && name.endsWith('Screen') && /^(modal|formSheet|pageSheet)$/.test(props.stackPresentation);

  function style({yoga, node, animated}) {
    draft.reset();
    const props = {...node.props, ...animated};
    for (const name in setters) if (isSet(props[name])) setters[name](draft, props[name]);
    // The client draws its top bars itself.
    if (node.name === 'RNSScreenStackHeaderConfig') draft.setDisplay(Display.None);
    if (node.name === 'RNSFullWindowOverlay') {
      draft.setPositionType(PositionType.Absolute);
      draft.setWidth(screen.width);
      draft.setHeight(screen.height);
    }
    // It leaves a strip of the screen beneath it in sight.
    if (isSheet(node)) draft.setPosition(Edge.Top, safeArea.top + 10);
    yoga.copyStyle(draft);
  }

  const toPixels = value => Math.ceil(value * screen.scale - 0.001) / screen.scale;
  function sizeOfText(node, width, mode) {
    const room = mode === MeasureMode.Undefined ? Infinity : width;
    const text = layoutText(node, room, {isAndroid: !isIOS, scale: screen.scale});
    return {
      width: mode === MeasureMode.Exactly ? width : Math.min(room, toPixels(text.width)),
      height: toPixels(text.height),
    };
  }
  function sizeOfField({props}, width, mode) {
    const text = String(props.text || props.placeholder || '');
    if (props.multiline) return sizeOfText(createFieldTextNode(props, text), width, mode);
    const style = {fontSize: 14, ...props};
    const needed = getTextWidth(text, style) + 2;
    const isFree = mode === MeasureMode.Undefined;
    return {
      width: mode === MeasureMode.Exactly ? width : Math.min(isFree ? Infinity : width, needed),
      height: getLineHeight(style, {isAndroid: !isIOS, isFirst: true, isLast: true}),
    };
  }

  /** Brings Yoga's copy of a view up to date. Only what changed is laid out again. */
  function update(node) {
    const entry = entries.get(node.tag) ?? {yoga: Yoga.Node.create(config), children: []};
    entries.set(node.tag, entry);
    const before = {...entry};
    Object.assign(entry, {node, animated: node.animated, round});
    if (before.node?.props !== node.props || before.animated !== node.animated) style(entry);
    const sizeOf = isField(node) ? sizeOfField : node.name === 'RCTText' && sizeOfText;
    if (sizeOf && !before.node) entry.yoga.setMeasureFunc((...room) => sizeOf(entry.node, ...room));
    if (sizeOf && before.node !== node) entry.yoga.markDirty();
    if (!isLeaf(node)) {
      attach(entry, node.children.map(update));
    }
    return entry;
  }

  function attach(entry, children) {
    const isSame =
      children.length === entry.children.length && children.every((one, i) => one === entry.children[i]);
    if (isSame) return;
    for (const child of entry.children) detach(child, entry);
    children.forEach((child, index) => {
      detach(child, child.owner);
      child.owner = entry;
      entry.yoga.insertChild(child.yoga, index);
    });
    entry.children = children;
  }

  /** It may be elsewhere by now. */
  function detach(child, owner) {
    if (!owner || child.owner !== owner) return;
    owner.yoga.removeChild(child.yoga);
    child.owner = undefined;
  }

  function read(entry) {
    if (!entry.yoga.hasNewLayout()) return;
    entry.yoga.markLayoutSeen();
    const {left: x, top: y, width, height} = entry.yoga.getComputedLayout();
    const {frame} = entry;
    const isSame =
      frame && frame.x === x && frame.y === y && frame.width === width && frame.height === height;
    if (!isSame) entry.frame = {x, y, width, height};
    entry.children.forEach(read);
  }

  const top = {yoga: surface, children: []};
  return {
    place(roots) {
      round += 1;
      attach(top, roots.map(update));
      surface.setWidth(screen.width);
      surface.setHeight(screen.height);
      surface.calculateLayout(screen.width, screen.height, Direction.LTR);
      top.children.forEach(read);
      for (const [tag, entry] of entries) {
        if (entry.round === round) continue;
        entries.delete(tag);
        entry.yoga.free();
      }
    },
    /** Its place in its parent, before it is moved or scrolled. */
    getFrame: tag => entries.get(tag)?.frame,
    isSheet,
    /** What its border and its padding take, from the top clockwise. */
    getEdgeWidths(tag) {
      const {yoga} = entries.get(tag);
      const sides = [Edge.Top, Edge.Right, Edge.Bottom, Edge.Left];
      return {
        border: sides.map(side => yoga.getComputedBorder(side)),
        padding: sides.map(side => yoga.getComputedPadding(side)),
      };
    },
  };
}

module.exports = {initializeYoga, createLayout};
