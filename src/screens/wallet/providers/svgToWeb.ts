import {Children, isValidElement, type ReactElement} from 'react';
import {Path} from 'react-native-svg';

import {formatSvgTag} from '@/icons/svg/markup';

type SvgElement = ReactElement<{[name: string]: unknown}>;

/** Converts a rendered icon, such as `InfoIcon({width: 22})`, to SVG markup. Elements other than paths are dropped. */
export function svgToWeb({props: {height, width, fill, viewBox, children}}: SvgElement) {
  const paths = Children.toArray(children as SvgElement[]).flatMap(child =>
    isValidElement(child) && child.type === Path ? formatSvgTag('path', {...Object(child.props)}, '/>') : [],
  );
  return `${formatSvgTag('svg', {height, width, fill, viewBox})}${paths.join('')}</svg>`;
}
