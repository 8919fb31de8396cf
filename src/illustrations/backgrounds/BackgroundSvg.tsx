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

type GradientColors = [top: string, bottom: string];
const DARK: GradientColors = ['#121212', '#000000'];
const GRAY: GradientColors = ['#303030', '#121212'];

/** Makes an SVG cover its container. If the proportions differ, the right or bottom edge is cropped. */
const coverProps = {
  width: '100%',
  height: '100%',
  viewBox: '0 0 375 722',
  preserveAspectRatio: 'xMinYMin slice',
} as const;

function VerticalGradient({id, colors: [top, bottom]}: {id: string; colors: GradientColors}) {
  return (
    <LinearGradient id={id} x1={187.5} y1={0} x2={187.5} y2={722} gradientUnits="userSpaceOnUse">
      <Stop offset={0} stopColor={top} />
      <Stop offset={1} stopColor={bottom} />
    </LinearGradient>
  );
}

function GradientBackground({colors}: {colors: GradientColors}) {
  const id = useId();
  return (
    <Svg {...coverProps}>
      <Defs>
        <VerticalGradient id={id} colors={colors} />
      </Defs>
      <Rect width={375} height={722} fill={`url(#${id})`} />
    </Svg>
  );
}

/** Renders a faint pattern that fades out toward the bottom. */
function Pattern({shapes}: {shapes: Shape[]}) {
  const id = useId();
  return (
    <Svg {...coverProps} fill="none">
      <Defs>
        <VerticalGradient id={`${id}gradient`} colors={DARK} />
        <Mask id={`${id}fade`} maskUnits="userSpaceOnUse" x={0} y={0} width={375} height={722}>
          <Rect width={375} height={722} fill={`url(#${id}gradient)`} />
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
  /** Offset of the pattern from the top. The gradient always fills the container. */
  top?: number;
}

/** Full-screen background. Must be the first child of its container so that it's behind the others. */
export function BackgroundSvg({fill, background, top}: BackgroundSvgProps) {
  if (productId === Products.tessel) return null;
  const pattern = background && PATTERNS[background];
  return (
    <View style={styles.cover}>
      <GradientBackground colors={fill === BackgroundSvgFill.GREY ? GRAY : DARK} />
      <View style={[styles.cover, {top: top ?? 0}]}>{pattern && <Pattern shapes={pattern} />}</View>
    </View>
  );
}

const styles = StyleSheet.create({
  cover: {...StyleSheet.absoluteFill, alignItems: 'center'},
});
