import {onWindowChange, roundToPixel, windowSize} from '@/platform/dimensions';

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

let size = windowSize();
const widthAtStart = size.width;
const remakes: (() => void)[] = [];

onWindowChange(() => {
  const {width, height} = windowSize();
  if (width === size.width && height === size.height) return;
  size = {width, height};
  remakes.forEach(remake => remake());
});

/** Styles are made as modules load, from the window of that moment. This is where they are made again for another. */
export const onResize = (remake: () => void) => void remakes.push(remake);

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

/** Styles whose lengths were computed at the start, as they are in the window of now. */
export const fitWindow = <Styles extends object>(styles: Styles) =>
  size.width === widthAtStart ? styles : resizeMembers(styles, size.width / widthAtStart);
