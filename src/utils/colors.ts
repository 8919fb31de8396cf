/** "#FFF" or "#FFFFFF" with an opacity, given as a fraction or, above 1, as a percentage. */
export function convertHexToRGBA(hex: string, alpha = 1) {
  const digits = hex.replace('#', '');
  const six = digits.length === 3 ? digits.replace(/./g, '$&$&') : digits;
  const channels = [0, 2, 4].map(start => Number.parseInt(six.slice(start, start + 2), 16));
  const opacity = alpha > 1 && alpha <= 100 ? alpha / 100 : alpha;
  return `rgba(${[...channels, opacity].join(',')})`;
}
