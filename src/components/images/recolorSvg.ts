/** A picture in one colour: its root takes it, and it replaces the colours given as attributes in double quotes. */
export function recolorSvg(svg: string, fill?: string) {
  if (!fill) return svg;
  const attribute = ` fill="${fill}"`;
  return svg
    .replace(/\sfill\s*=\s*"[^"]*"/g, () => attribute)
    .replace(/<svg\b[^>]*/, root =>
      root.replace(/\sfill\s*=\s*(["']).*?\1/, '').replace('<svg', () => `<svg${attribute}`),
    );
}
