import {Children, isValidElement, type ReactElement} from 'react';
import {Path} from 'react-native-svg';

import {formatSvgTag} from '@/icons/svg/markup';

type Drawing = ReactElement<{[name: string]: unknown}>;

/** A drawn icon, `InfoIcon({width: 22})`, as markup for a web page, which keeps its paths only. */
export function svgToWeb({props: {height, width, fill, viewBox, children}}: Drawing) {
  const paths = Children.toArray(children as Drawing[]).flatMap(child =>
    isValidElement(child) && child.type === Path ? formatSvgTag('path', {...Object(child.props)}, '/>') : [],
  );
  return `${formatSvgTag('svg', {height, width, fill, viewBox})}${paths.join('')}</svg>`;
}
