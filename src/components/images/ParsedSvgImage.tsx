import {parse, SvgAst, type Middleware} from 'react-native-svg';

import {assertValidPaths} from './assertValidPaths';

export type SvgSize = {width?: number | `${number}%`; height?: number | `${number}%`};

/** Applies the SVG's style sheet. Loads the parser on demand, because it's large and few SVGs need it. */
const inlineStyles: Middleware = root =>
  (require('react-native-svg/css') as typeof import('react-native-svg/css')).inlineStyles(root);

/** Throws an error if the SVG is invalid. */
export const parseSvg = (svg: string) =>
  parse(svg, root => {
    assertValidPaths(root);
    // `parse` ignores style sheets, which would leave the SVG black.
    const hasStyleSheet = /<style[\s>]/.test(svg);
    return hasStyleSheet ? inlineStyles(root) : root;
  });

export type ParsedSvg = ReturnType<typeof parseSvg>;

type Props = SvgSize & {
  svg: ParsedSvg;
  /** Only called in browsers. */
  onError: () => void;
};

export const ParsedSvgImage = ({svg, width, height}: Props) => (
  <SvgAst ast={svg} override={{width, height}} />
);
