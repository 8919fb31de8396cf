import {parse, SvgAst, type Middleware} from 'react-native-svg';

import {checkPaths} from './checkPaths';

export type VectorSize = {width?: number | `${number}%`; height?: number | `${number}%`};

/** Few pictures need it, and it is large: so it is loaded with the first of them. */
const inlineStyles: Middleware = root =>
  (require('react-native-svg/css') as typeof import('react-native-svg/css')).inlineStyles(root);

/**
 * Makes a drawing of a vector picture's text, or throws when it can't be drawn. Some drawing programs put its colours into
 * a style sheet: unread, all is black.
 */
export const readDrawing = (svg: string) =>
  parse(svg, root => {
    checkPaths(root);
    return /<style[\s>]/.test(svg) ? inlineStyles(root) : root;
  });

export type Drawing = ReturnType<typeof readDrawing>;

/** Errors come from browsers only. */
type Props = VectorSize & {drawing: Drawing; onError: () => void};

export const VectorDrawing = ({drawing, width, height}: Props) => (
  <SvgAst ast={drawing} override={{width, height}} />
);
