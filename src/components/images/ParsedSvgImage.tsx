import {parse, SvgAst, type Middleware} from 'react-native-svg';

import {assertValidPaths} from './assertValidPaths';

export type SvgSize = {width?: number | `${number}%`; height?: number | `${number}%`};

/** Few pictures need it, and it is large: so it is loaded with the first of them. */
const inlineStyles: Middleware = root =>
  (require('react-native-svg/css') as typeof import('react-native-svg/css')).inlineStyles(root);

/**
 * Makes a drawing of a vector picture's text, or throws when it can't be drawn. Some drawing programs put its colours into
 * a style sheet: unread, all is black.
 */
export const parseSvg = (svg: string) =>
  parse(svg, root => {
    assertValidPaths(root);
    return /<style[\s>]/.test(svg) ? inlineStyles(root) : root;
  });

export type ParsedSvg = ReturnType<typeof parseSvg>;

/** Errors come from browsers only. */
type Props = SvgSize & {svg: ParsedSvg; onError: () => void};

export const ParsedSvgImage = ({svg, width, height}: Props) => (
  <SvgAst ast={svg} override={{width, height}} />
);
