import {lazy, Suspense} from 'react';
import {View} from 'react-native';
import {SvgFromXml} from 'react-native-svg';

export type VectorSize = {width?: number | `${number}%`; height?: number | `${number}%`};

export type VectorTextProps = VectorSize & {svg: string; onError: () => void};

/** Large, and few pictures need it. */
const StyledSvg = lazy(async () => ({default: (await import('react-native-svg/css')).SvgCss}));

/** Draws the text of a vector picture. Some drawing programs put its colours into a style sheet: unread, all is black. */
export function VectorText({svg, width, height, onError}: VectorTextProps) {
  const props = {xml: svg, override: {width, height}, onError};
  if (!/<style[\s>]/.test(svg)) return <SvgFromXml {...props} />;
  return (
    <Suspense fallback={<View style={{width, height}} />}>
      <StyledSvg {...props} />
    </Suspense>
  );
}
