/** The root of every picture: `width` wide, and as high as its design box asks for. */
export const frame = (width: number, boxWidth: number, boxHeight = boxWidth) => ({
  width,
  height: (width * boxHeight) / boxWidth,
  viewBox: `0 0 ${boxWidth} ${boxHeight}`,
});

/** Widths are already scaled to the screen. */
export interface PictureProps {
  width: number;
}

/** A picture of one colour. */
export interface GlyphProps extends PictureProps {
  color?: string;
}
