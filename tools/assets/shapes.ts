/** Renders a filled shape with rounded corners, which extends 0.75 units beyond its path. */
export const renderRoundedShape = (path: string, color = '#fff') =>
  `<path d="${path}" fill="${color}" stroke="${color}" stroke-width="1.5" stroke-linejoin="round"/>`;

/** Renders a filled shape. Inner paths become holes. */
export const renderFilledShape = (path: string, color = '#fff') =>
  `<path d="${path}" fill="${color}" fill-rule="evenodd"/>`;

export const renderStrokedPath = (path: string, color = '#fff', width = 1.75) =>
  `<path d="${path}" fill="none" stroke="${color}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round"/>`;

export const renderSquare = (x: number, y: number, size: number, color = '#fff') =>
  `<rect x="${x}" y="${y}" width="${size}" height="${size}" rx="2" fill="${color}"/>`;

/** Renders text in the font that `draw.ts` embeds. `y` is the position of the baseline. */
export const renderText = (
  x: number,
  y: number,
  size: number,
  color: string,
  text: string,
  anchor = 'middle',
) =>
  `<text x="${x}" y="${y}" text-anchor="${anchor}" font-family="Name" font-size="${size}" fill="${color}">${text}</text>`;

/** Renders the logo of the default edition, with the same paths as the `AlternateZarnLogo` component. */
export const renderZarnLogo = (cornerColor = '#fff', boltColor = cornerColor) =>
  `<g transform="translate(3.2 2) scale(.2415)">${
    renderFilledShape('M0 0h59.29l-11.55 14.79h-34.65v72.21h-13.09z', cornerColor) +
    renderFilledShape('M77 0l-20.79 34.36h19.25l-56.98 52.64 20.79-34.36h-19.25z', boltColor)
  }</g>`;

/** Renders the brand's name (112 by 28 units), with the same paths as the `ZarnName` component. */
export const renderZarnName = (color: string) =>
  renderFilledShape(
    'M1.59 0h20.86c.87 0 1.59.72 1.59 1.59v6.22c0 .38-.14.75-.39 1.04l-7.37 8.52c-.89 1.02-.15 2.63 1.2 2.63h4.97c.87 0 1.59.73 1.59 1.59v4.82c0 .87-.72 1.59-1.59 1.59h-20.86c-.87 0-1.59-.72-1.59-1.59v-6.22c0-.38.14-.75.39-1.04l7.37-8.52c.89-1.02.16-2.63-1.2-2.63h-4.97c-.87 0-1.59-.73-1.59-1.59v-4.82c0-.87.72-1.59 1.59-1.59zM33.77 0h13.85c3.16 0 5.73 2.57 5.73 5.73v20.68c0 .87-.73 1.59-1.59 1.59h-4.82c-.87 0-1.59-.72-1.59-1.59v-6.82c0-.86-.73-1.59-1.59-1.59h-6.13c-.86 0-1.59.73-1.59 1.59v6.82c0 .87-.72 1.59-1.59 1.59h-4.81c-.87 0-1.6-.72-1.6-1.59v-20.68c0-3.16 2.58-5.73 5.73-5.73zM58.94 0h17.99c3.16 0 5.73 2.57 5.73 5.73v9.09c0 1.75-1.44 3.18-3.18 3.18h-.62c-1.26 0-2.02 1.44-1.31 2.48l3.41 5.03c.72 1.05-.04 2.49-1.31 2.49h-5.75c-.52 0-1.02-.26-1.32-.69l-6.07-8.93c-.21-.31-.77-.56-1.06-.21-.07.08-.1.18-.1.28v7.96c0 .87-.73 1.59-1.59 1.59h-4.82c-.87 0-1.59-.72-1.59-1.59v-24.82c0-.87.72-1.59 1.59-1.59zM88.24 0h6.43c.49 0 .96.23 1.26.62l8.22 10.76c.92 1.19 2.84.54 2.85-.96v-8.83c0-.87.72-1.59 1.59-1.59h4.82c.86 0 1.59.72 1.59 1.59v24.82c0 .87-.73 1.59-1.59 1.59h-6.42c-.49 0-.97-.23-1.26-.62l-8.22-10.76c-.92-1.19-2.84-.54-2.85.96v8.83c0 .87-.73 1.59-1.59 1.59h-4.83c-.86 0-1.59-.72-1.59-1.59v-24.82c0-.87.73-1.59 1.59-1.59zM37.04 10h7.31c.95 0 1.36-1.24.59-1.8-.17-.13-.38-.2-.59-.2h-7.31c-.95 0-1.36 1.23-.59 1.8.17.13.38.2.59.2zM66.35 10h7.31c.95 0 1.36-1.24.59-1.8-.17-.13-.38-.2-.59-.2h-7.31c-.96 0-1.36 1.23-.6 1.8.17.13.38.2.6.2z',
    color,
  );
