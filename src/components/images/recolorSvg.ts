/**
 * Replaces the value of all double-quoted `fill` attributes, and sets `fill` on the root element. Other colors stay
 * unchanged.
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
