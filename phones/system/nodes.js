// What can be said of one node of the views' tree by itself.
const isText = ({name}) => name === 'RCTText' || name === 'RNSVGText';
const isField = ({name}) => name.includes('TextInput');
const getTextContent = ({name, props, children}) =>
  name === 'RCTRawText' ? String(props.text ?? '') : children.map(getTextContent).join('');

/**
 * React Native makes no native view of what only places others. `isView` says which get one, `isStackingContext` which also hold
 * their children together: those of others stand beside them, in the order of their `zIndex`.
 */
const isGiven = value => value !== undefined && value !== null && value !== '';
/** Whoever listens is found by touches; a layout is told of without a view. */
const listens = props =>
  Object.keys(props).some(name => /^on[A-Z]/.test(name) && name !== 'onLayout' && props[name]);

const isStackingContext = ({name, props: own, animated}) => {
  if (name !== 'RCTView') return true;
  const props = animated ? {...own, ...animated} : own;
  return (
    props.collapsable === false ||
    ['none', 'box-only'].includes(props.pointerEvents) ||
    isGiven(props.nativeID) ||
    Boolean(props.accessible) ||
    (props.opacity ?? 1) !== 1 ||
    Boolean(props.transform?.length) ||
    isGiven(props.zIndex) ||
    props.display === 'none' ||
    (props.overflow ?? 'visible') !== 'visible' ||
    isGiven(props.shadowColor) ||
    Boolean(props.accessibilityElementsHidden || props.accessibilityViewIsModal) ||
    (props.importantForAccessibility ?? 'auto') !== 'auto' ||
    Boolean(props.removeClippedSubviews || props.filter?.length || props.elevation) ||
    props.isolation === 'isolate' ||
    listens(props)
  );
};

const isView = node => {
  const {props} = node;
  return (
    isStackingContext(node) ||
    Object.keys(props).some(name => /^border.*Width$/.test(name) && props[name]) ||
    ['backgroundColor', 'testID', 'boxShadow', 'backgroundImage'].some(name => isGiven(props[name])) ||
    Boolean(props.focusable || props.outlineWidth)
  );
};

/**
 * Android takes a border that is no longer given for one whose width is no number. Of a rounded view that is cut along it,
 * nothing that it holds is drawn.
 */
const isContentHiddenByBorder = ({props}) =>
  ((props.overflow ?? 'visible') !== 'visible' || Boolean(props.filter?.length)) &&
  Object.keys(props).some(name => /^border.*Radius$/.test(name) && isGiven(props[name])) &&
  Object.keys(props).some(name => /^border.*Width$/.test(name) && props[name] === null);

module.exports = {isText, isField, getTextContent, isStackingContext, isView, isContentHiddenByBorder};
