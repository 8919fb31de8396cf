const isText = ({name}) => name === 'RCTText' || name === 'RNSVGText';
const isField = ({name}) => name.includes('TextInput');
const getTextContent = ({name, props, children}) =>
  name === 'RCTRawText' ? String(props.text ?? '') : children.map(getTextContent).join('');

const isSet = value => value !== undefined && value !== null && value !== '';
/** Returns whether a view handles events that need a native view, which is true for all events except `onLayout`. */
const hasEventHandler = props =>
  Object.keys(props).some(name => /^on[A-Z]/.test(name) && name !== 'onLayout' && props[name]);

/**
 * Returns whether a node's native view contains the native views of its children. React Native flattens other views:
 * their children's native views become siblings, which are sorted by `zIndex`.
 */
function isStackingContext({name, props: ownProps, animated}) {
  if (name !== 'RCTView') return true;
  const props = animated ? {...ownProps, ...animated} : ownProps;
  return (
    props.collapsable === false ||
    ['none', 'box-only'].includes(props.pointerEvents) ||
    isSet(props.nativeID) ||
    Boolean(props.accessible) ||
    (props.opacity ?? 1) !== 1 ||
    Boolean(props.transform?.length) ||
    isSet(props.zIndex) ||
    props.display === 'none' ||
    (props.overflow ?? 'visible') !== 'visible' ||
    isSet(props.shadowColor) ||
    Boolean(props.accessibilityElementsHidden || props.accessibilityViewIsModal) ||
    (props.importantForAccessibility ?? 'auto') !== 'auto' ||
    Boolean(props.removeClippedSubviews || props.filter?.length || props.elevation) ||
    props.isolation === 'isolate' ||
    hasEventHandler(props)
  );
}

/** Returns whether React Native creates a native view for a node. Views that only affect the layout don't get one. */
function hasNativeView(node) {
  const {props} = node;
  return (
    isStackingContext(node) ||
    Object.keys(props).some(name => /^border.*Width$/.test(name) && props[name]) ||
    ['backgroundColor', 'testID', 'boxShadow', 'backgroundImage'].some(name => isSet(props[name])) ||
    Boolean(props.focusable || props.outlineWidth)
  );
}

/**
 * Returns whether Android hides the view's content because a border width was removed. Android treats the removed width
 * as NaN. If the view also has rounded corners and clips its content, the content disappears.
 */
function isContentHiddenByBorder({props}) {
  const propNames = Object.keys(props);
  const isClipped = (props.overflow ?? 'visible') !== 'visible' || Boolean(props.filter?.length);
  const isRounded = propNames.some(name => /^border.*Radius$/.test(name) && isSet(props[name]));
  // React Native sets removed props to null.
  const hasRemovedWidth = propNames.some(name => /^border.*Width$/.test(name) && props[name] === null);
  return isClipped && isRounded && hasRemovedWidth;
}

module.exports = {
  isText,
  isField,
  getTextContent,
  isStackingContext,
  hasNativeView,
  isContentHiddenByBorder,
};
