/** Returns the props for an `Svg` with this width and the aspect ratio of its view box. */
export const getSvgDimensions = (width: number, viewBoxWidth: number, viewBoxHeight = viewBoxWidth) => ({
  width,
  height: (width * viewBoxHeight) / viewBoxWidth,
  viewBox: `0 0 ${viewBoxWidth} ${viewBoxHeight}`,
});

export interface SvgImageProps {
  /** Width in points. Use `scaledWidth` to adapt a width from the design to the screen. */
  width: number;
}

export interface SvgIconProps extends SvgImageProps {
  color?: string;
}
