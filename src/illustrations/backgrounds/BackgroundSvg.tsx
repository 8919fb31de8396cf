import {useId} from 'react';
import {StyleSheet, View} from 'react-native';
import Svg, {Defs, G, LinearGradient, Mask, Path, Rect, Stop} from 'react-native-svg';
import {productId, Products} from '@/constants/edition';
import {evenOdd} from '@/icons/svg/createSvgIcon';
import {COLORS} from '@/theme';
import {BackgroundSvgPaths, PATTERNS, type Shape} from './patterns';

export {BackgroundSvgPaths};

export const BackgroundSvgFill = {
  DARK: 'backgroundFillDark',
  GREY: 'backgroundFillGrey',
} as const;
export type BackgroundSvgFill = (typeof BackgroundSvgFill)[keyof typeof BackgroundSvgFill];

type Shades = [top: string, bottom: string];
const DARK: Shades = ['#121212', '#000000'];
const GREY: Shades = ['#303030', '#121212'];

/** Covers its box from the top left corner on; what doesn't fit is cut off. */
const page = {
  width: '100%',
  height: '100%',
  viewBox: '0 0 375 722',
  preserveAspectRatio: 'xMinYMin slice',
} as const;

function Shading({id, shades: [top, bottom]}: {id: string; shades: Shades}) {
  return (
    <LinearGradient id={id} x1={187.5} y1={0} x2={187.5} y2={722} gradientUnits="userSpaceOnUse">
      <Stop offset={0} stopColor={top} />
      <Stop offset={1} stopColor={bottom} />
    </LinearGradient>
  );
}

function Gradient({shades}: {shades: Shades}) {
  const id = useId();
  return (
    <Svg {...page}>
      <Defs>
        <Shading id={id} shades={shades} />
      </Defs>
      <Rect width={375} height={722} fill={`url(#${id})`} />
    </Svg>
  );
}

/** The mask is nearly black, so the pattern is a hint of white at the top and gone at the bottom. */
function Pattern({shapes}: {shapes: Shape[]}) {
  const id = useId();
  return (
    <Svg {...page} fill="none">
      <Defs>
        <Shading id={`${id}shading`} shades={DARK} />
        <Mask id={`${id}fade`} maskUnits="userSpaceOnUse" x={0} y={0} width={375} height={722}>
          <Rect width={375} height={722} fill={`url(#${id}shading)`} />
        </Mask>
      </Defs>
      <G mask={`url(#${id}fade)`}>
        {shapes.map(({d, fill = COLORS.ICON_STROKE}) => (
          <Path key={d} d={d} fill={fill} {...evenOdd} />
        ))}
      </G>
    </Svg>
  );
}

interface BackgroundSvgProps {
  fill?: BackgroundSvgFill;
  background?: BackgroundSvgPaths;
  /** Where the pattern begins; the gradient always covers the whole container. */
  top?: number;
}

/** Lies behind a full screen's content, as the first child of its container. */
export function BackgroundSvg({fill, background, top}: BackgroundSvgProps) {
  if (productId === Products.tessel) return null;
  const pattern = background && PATTERNS[background];
  return (
    <View style={styles.cover}>
      <Gradient shades={fill === BackgroundSvgFill.GREY ? GREY : DARK} />
      <View style={[styles.cover, {top: top ?? 0}]}>{pattern && <Pattern shapes={pattern} />}</View>
    </View>
  );
}

const styles = StyleSheet.create({
  cover: {...StyleSheet.absoluteFill, alignItems: 'center'},
});
