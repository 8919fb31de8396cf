/** A filled shape with corners rounded by 0.75: it reaches that far beyond its path. */
export const soft = (path: string, color = '#fff') =>
  `<path d="${path}" fill="${color}" stroke="${color}" stroke-width="1.5" stroke-linejoin="round"/>`;

/** A filled shape with its inner outlines cut out. */
export const solid = (path: string, color = '#fff') =>
  `<path d="${path}" fill="${color}" fill-rule="evenodd"/>`;

export const line = (path: string, color = '#fff', width = 1.75) =>
  `<path d="${path}" fill="none" stroke="${color}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round"/>`;

export const tile = (x: number, y: number, size: number, color = '#fff') =>
  `<rect x="${x}" y="${y}" width="${size}" height="${size}" rx="2" fill="${color}"/>`;

/** The default edition's brand mark, as `AlternateZarnLogo` draws it. */
export const zarnMark = (corner = '#fff', bolt = corner) =>
  `<g transform="translate(3.2 2) scale(.2415)">${
    solid('M0 0h59.29l-11.55 14.79h-34.65v72.21h-13.09z', corner) +
    solid('M77 0l-20.79 34.36h19.25l-56.98 52.64 20.79-34.36h-19.25z', bolt)
  }</g>`;
