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

/** The Z of the default edition: two halves of a bolt. */
export const zarnMark = (upper = '#fff', lower = upper) =>
  soft('M4 3.75H20.25L13.5 11H8.75L12 7H4Z', upper) + soft('M21 21.25H4.75L11.5 14H16.25L13 18H21Z', lower);
