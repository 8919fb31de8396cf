/** A picture in one colour: only colours given as attributes in double quotes are replaced. */
export function recolour(svg: string, fill?: string) {
  if (!fill) return svg;
  const attribute = ` fill="${fill}"`;
  return svg
    .replace(/\sfill\s*=\s*"[^"]*"/g, () => attribute)
    .replace(/<svg\b[^>]*>/, root =>
      root.includes(attribute) ? root : root.replace('<svg', () => `<svg${attribute}`),
    );
}
