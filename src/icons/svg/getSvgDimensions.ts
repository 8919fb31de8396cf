/** Returns the props of an `Svg` with the given width and the aspect ratio of its view box. */
export const getSvgDimensions = (width: number, viewBoxWidth: number, viewBoxHeight = viewBoxWidth) => ({
  width,
  height: (width * viewBoxHeight) / viewBoxWidth,
  viewBox: `0 0 ${viewBoxWidth} ${viewBoxHeight}`,
});

export interface SvgImageProps {
  /** In points. Use `scaledWidth` to adapt a width from the design to the screen. */
  width: number;
}

/** Props of an icon with a single color. */
export interface SvgIconProps extends SvgImageProps {
  color?: string;
}
