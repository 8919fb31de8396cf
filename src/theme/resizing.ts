import {onWindowChange, roundToPixel, getAppSize} from '@/platform/dimensions';

/** Numbers in styles that are no lengths. */
const constants = [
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
const followers: (() => void)[] = [];

onWindowChange(() => {
  const {width, height} = getAppSize();
  if (width === size.width && height === size.height) return;
  size = {width, height};
  followers.forEach(follow => follow());
});

function resizeMember(name: string, value: unknown, factor: number): unknown {
  if (typeof value === 'object' && value) return resizeMembers(value, factor);
  if (typeof value !== 'number' || constants.includes(name)) return value;
  // The thinnest lines stay.
  return roundToPixel(value * factor) || value;
}

function resizeMembers<Styles extends object>(styles: Styles, factor: number): Styles {
  const members = Object.entries(styles).map(([name, value]) => [name, resizeMember(name, value, factor)]);
  return Object.assign(Array.isArray(styles) ? [...styles] : {...styles}, Object.fromEntries(members));
}

type Fit = <Styles extends object>(styles: Styles) => Styles;

/**
 * Styles are written while their module loads, with lengths for the window of that moment. Whenever it changes, `make`
 * is asked for them again, fits what was written to the new window, and its members replace those of the first. Views take
 * a member as their style, not the whole: phones update no view whose style is still the same object.
 */
export function createResponsiveStyles<Styles extends object>(make: (fit: Fit) => Styles): Styles {
  const {width} = getAppSize();
  const styles = make(written => written);
  followers.push(() =>
    Object.assign(
      styles,
      make(written => (size.width === width ? written : resizeMembers(written, size.width / width))),
    ),
  );
  return styles;
}

/** For styles that others are made of, by modules that may load after the window has changed. */
export const createSharedStyles = <Styles extends object>(styles: Styles) =>
  createResponsiveStyles(fit => ({...fit(styles)}));
