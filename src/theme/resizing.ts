import {onWindowChange, roundToPixel, getAppSize} from '@/platform/dimensions';

/** Numeric style properties that aren't lengths. */
const unitlessProperties = [
  'aspectRatio',
  'flex',
  'flexGrow',
  'flexShrink',
  'opacity',
  'scale',
  'scaleX',
  'shadowOpacity',
  'zIndex',
];

let size = getAppSize();
const resizeListeners: (() => void)[] = [];

onWindowChange(() => {
  const {width, height} = getAppSize();
  if (width === size.width && height === size.height) return;
  size = {width, height};
  resizeListeners.forEach(updateStyles => updateStyles());
});

function scaleProperty(name: string, value: unknown, factor: number): unknown {
  if (typeof value === 'object' && value) return scaleStyles(value, factor);
  if (typeof value !== 'number' || unitlessProperties.includes(name)) return value;
  // Don't round thin lines to 0.
  return roundToPixel(value * factor) || value;
}

/** Scales all lengths in styles, including nested objects and lists. */
function scaleStyles<Styles extends object>(styles: Styles, factor: number): Styles {
  const scaled = Object.entries(styles).map(([name, value]) => [name, scaleProperty(name, value, factor)]);
  return Object.assign(Array.isArray(styles) ? [...styles] : {...styles}, Object.fromEntries(scaled));
}

type ScaleToWindow = <Styles extends object>(styles: Styles) => Styles;

/**
 * Creates styles that adapt to the window size. Each resize calls `createStyles` again and updates the returned object,
 * so components must read its properties during each render.
 *
 * `scaleToWindow` scales lengths from the initial to the current window size.
 */
export function createResponsiveStyles<Styles extends object>(
  createStyles: (scaleToWindow: ScaleToWindow) => Styles,
): Styles {
  const {width: initialWidth} = getAppSize();
  const styles = createStyles(initialStyles => initialStyles);
  resizeListeners.push(() => {
    const resizedStyles = createStyles(initialStyles =>
      size.width === initialWidth ? initialStyles : scaleStyles(initialStyles, size.width / initialWidth),
    );
    Object.assign(styles, resizedStyles);
  });
  return styles;
}

/** Creates responsive styles for other styles to copy, such as `Typography`. */
export const createSharedStyles = <Styles extends object>(styles: Styles) =>
  // Copies the styles so that a resize doesn't overwrite the initial lengths in `styles`.
  createResponsiveStyles(scaleToWindow => ({...scaleToWindow(styles)}));
