/**
 * Replaces all `fill` attributes with one color. Attributes in single quotes keep their color, except in the root
 * element.
 */
export function recolorSvg(svg: string, fill?: string) {
  if (!fill) return svg;
  const attribute = ` fill="${fill}"`;
  return svg
    .replace(/\sfill\s*=\s*"[^"]*"/g, () => attribute)
    .replace(/<svg\b[^>]*/, root =>
      root.replace(/\sfill\s*=\s*(["']).*?\1/, '').replace('<svg', () => `<svg${attribute}`),
    );
}
