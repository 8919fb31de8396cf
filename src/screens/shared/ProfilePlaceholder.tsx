/*
 * Draws a square picture in a fixed 311-unit coordinate system, so `width` scales all shapes and
 * strokes together. Later shapes cover earlier ones, which puts the word behind the pencil.
 */
import Svg, {G, Path, Rect} from 'react-native-svg';

import {FadingWord} from '@/icons/svg/FadingWord';
import {COLORS} from '@/theme';

type Props = {width: number; iconBackground?: string; iconFill?: string; iconStroke?: string};

/** Illustration of a pencil writing a signature. */
export function ProfilePlaceholder({
  width,
  iconBackground = COLORS.ICON_BACKGROUND,
  iconFill = COLORS.ICON_FILL_PRIMARY,
  iconStroke = COLORS.ICON_STROKE,
}: Props) {
  const outline = {
    stroke: iconStroke,
    strokeWidth: 6,
    strokeLinejoin: 'round',
    strokeLinecap: 'round',
  } as const;
  // The pencil is drawn upright with its tip at the origin. The rotation therefore leaves the tip
  // in place, and the translation moves it to (90, 240), where the signature path starts.
  return (
    <Svg width={width} height={width} viewBox="0 0 311 311" fill="none">
      <FadingWord
        word="PLAYERS"
        x={7}
        y={34}
        width={297}
        height={46}
        steps={[58, 116]}
        fill={iconBackground}
      />
      <G transform="translate(90 240) rotate(45)">
        <Path d="M-23 -48H23V-168H-23Z" fill={iconFill} />
        <Path d="M0 0L-23 -48V-168H23V-48ZM-23 -48H23M-8 -48V-168M8 -48V-168" {...outline} />
        <Rect x={-23} y={-200} width={46} height={32} rx={8} {...outline} />
        <Path d="M-8 -17L0 0L8 -17Z" fill={iconStroke} />
      </G>
      <Path d="M90 240C64 268 34 254 48 238S92 262 118 262S150 244 174 254S212 266 264 250" {...outline} />
    </Svg>
  );
}
