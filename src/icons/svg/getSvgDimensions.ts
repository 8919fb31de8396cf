/** The root of every picture: `width` wide, and as high as its design box asks for. */
export const getSvgDimensions = (width: number, boxWidth: number, boxHeight = boxWidth) => ({
  width,
  height: (width * boxHeight) / boxWidth,
  viewBox: `0 0 ${boxWidth} ${boxHeight}`,
});

/** Widths are already scaled to the screen. */
export interface SvgImageProps {
  width: number;
}

/** A picture of one colour. */
export interface SvgIconProps extends SvgImageProps {
  color?: string;
}
