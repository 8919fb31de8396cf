/*
 * Draws the three panels of a multi-sport question: the result with both answers, the header of a
 * summary entry and the answer to choose. Each one is laid out in a fixed box that
 * getSvgDimensions scales to the requested width, so positions and font sizes inside the Svg are
 * box units and grow together. Backgrounds are painted first, then patterns and a dark gradient at
 * the top, and text after them. Gradients, clips, masks and patterns are referenced by ID, and
 * each panel puts its own useId value in front of those IDs.
 */
import {useId} from 'react';
import {View} from 'react-native';
import Svg, {
  ClipPath,
  Defs,
  Ellipse,
  G,
  LinearGradient,
  Mask,
  Path,
  Pattern,
  Rect,
  Stop,
  Text,
} from 'react-native-svg';
import {COLORS, FONT_WEIGHTS, FONTS, scaledWidth} from '@/theme';

import {centeredTextProps} from './svg/centeredText';
import {getSvgDimensions, type SvgImageProps} from './svg/getSvgDimensions';

/**
 * Shared by every text in these panels. The font settings come after the spread, so they win over
 * settings of the same name in centeredTextProps. Position, size and colour are set at each text.
 */
const textProps = {
  ...centeredTextProps,
  fontFamily: FONTS.ROBOTO_CONDENSED_BOLD,
  fontWeight: FONT_WEIGHTS.BOLD,
};

interface MultiSportAnswerProps extends SvgImageProps {
  /** The player's answer. */
  title: string;
  /** The correct answer. */
  answer: string;
  /**
   * Drawn exactly as given near the top right corner, at x 280. No sign or unit is added, so the
   * caller has to format it.
   */
  points: string;
}

/** Shows the player's answer above the correct one. Long text isn't wrapped or truncated. */
export function MultiSportAnswer({width, title, answer, points}: MultiSportAnswerProps) {
  // Goes in front of the names top, bottom and shade. A definition and its url(#...) reference
  // must be built from the same prefix and name, or the clip or fill finds nothing. The catalogue
  // test fails if two icons share such an ID.
  const id = useId();
  // The box is 312 by 111. The dark upper card is 75 units high and the grey band starts at y 67,
  // so the band, painted later, covers the card's lower 8 units with its rounded bottom corners.
  // The card's outline is inset by 0.5 because a one-unit stroke is centred on its edge and would
  // otherwise be cut in half by the box. The band's stroke is 2 units wide but clipped to the band
  // itself, so only the inner unit remains. At a width of 624 everything doubles: the height is
  // 222 and the title's font size 44.
  return (
    <Svg {...getSvgDimensions(width, 312, 111)} fill="none">
      <Defs>
        <ClipPath id={`${id}top`}>
          <Rect x={0.5} y={0.5} width={311} height={74} rx={7.5} />
        </ClipPath>
        <ClipPath id={`${id}bottom`}>
          <Path d={BOTTOM_BAND} />
        </ClipPath>
        <LinearGradient id={`${id}shade`} x1={156} y1={0} x2={156} y2={37.435} gradientUnits="userSpaceOnUse">
          <Stop offset={0} stopColor="#000" />
          <Stop offset={1} stopColor="#000" stopOpacity={0} />
        </LinearGradient>
      </Defs>
      <G clipPath={`url(#${id}top)`}>
        <Rect width={312} height={75} fill="#353535" />
        <Path
          d="M30-10h30l-110 100h-30zM70-10h14l-110 100h-14zM-16 90l110-100h5l-110 100zM306-10h5l-110 100h-5zM210 90l110-100h14l-110 100zM344-10h30l-110 100h-30z"
          fill="#000"
          opacity={0.5}
        />
        <Path
          d="M16 11.9l4.9-5 2.2 2.2-5 4.9 5 4.9-2.2 2.2-4.9-5-4.9 5-2.2-2.2 5-4.9-5-4.9 2.2-2.2zM33 11.9l4.9-5 2.2 2.2-5 4.9 5 4.9-2.2 2.2-4.9-5-4.9 5-2.2-2.2 5-4.9-5-4.9 2.2-2.2zM45.1 6.9l4.9 5 4.9-5 2.2 2.2-5 4.9 5 4.9-2.2 2.2-4.9-5-4.9 5-2.2-2.2 5-4.9-5-4.9zM67 11.9l4.9-5 2.2 2.2-5 4.9 5 4.9-2.2 2.2-4.9-5-4.9 5-2.2-2.2 5-4.9-5-4.9 2.2-2.2zM246 21c1.7 0 3.4.6 4.8 1.6 6.1 4.5 2.9 14.4-4.8 14.4-1.7 0-3.4-.6-4.8-1.6-6.1-4.5-2.9-14.4 4.8-14.4zM263 21c7.7 0 10.9 9.9 4.8 14.4-1.4 1-3.1 1.6-4.8 1.6-7.7 0-10.9-9.9-4.8-14.4 1.4-1 3.1-1.6 4.8-1.6zM272 29c0-7.7 9.9-10.9 14.4-4.8 1 1.4 1.6 3.1 1.6 4.8 0 1.7-.6 3.4-1.6 4.8-4.5 6.1-14.4 2.9-14.4-4.8zM297 21c7.7 0 10.9 9.9 4.8 14.4-1.4 1-3.1 1.6-4.8 1.6-7.7 0-10.9-9.9-4.8-14.4 1.4-1 3.1-1.6 4.8-1.6zM11.1 23.9l4.9 5 4.9-5 2.2 2.2-5 4.9 5 4.9-2.2 2.2-4.9-5-4.9 5-2.2-2.2 5-4.9-5-4.9zM33 28.9l4.9-5 2.2 2.2-5 4.9 5 4.9-2.2 2.2-4.9-5-4.9 5-2.2-2.2 5-4.9-5-4.9 2.2-2.2zM45.1 23.9l4.9 5 4.9-5 2.2 2.2-5 4.9 5 4.9-2.2 2.2-4.9-5-4.9 5-2.2-2.2 5-4.9-5-4.9zM67 28.9l4.9-5 2.2 2.2-5 4.9 5 4.9-2.2 2.2-4.9-5-4.9 5-2.2-2.2 5-4.9-5-4.9 2.2-2.2zM246 24c-1.1 0-2.1.3-3 1-3.8 2.8-1.8 9 3 9 1.1 0 2.1-.3 3-1 3.8-2.8 1.8-9-3-9zM263 24c-1.1 0-2.1.3-3 1-3.8 2.8-1.8 9 3 9 1.1 0 2.1-.3 3-1 3.8-2.8 1.8-9-3-9zM275 29c0 4.8 6.2 6.8 9 3 .7-.9 1-1.9 1-3 0-1.1-.3-2.1-1-3-2.8-3.8-9-1.8-9 3zM297 24c-4.8 0-6.8 6.2-3 9 .9.7 1.9 1 3 1 1.1 0 2.1-.3 3-1 3.8-2.8 1.8-9-3-9zM238 46c0-1.7.6-3.4 1.6-4.8 4.5-6.1 14.4-2.9 14.4 4.8 0 7.7-9.9 10.9-14.4 4.8-1-1.4-1.6-3.1-1.6-4.8zM263 38c7.7 0 10.9 9.9 4.8 14.4-1.4 1-3.1 1.6-4.8 1.6-7.7 0-10.9-9.9-4.8-14.4 1.4-1 3.1-1.6 4.8-1.6zM272 46c0-7.7 9.9-10.9 14.4-4.8 1 1.4 1.6 3.1 1.6 4.8 0 1.7-.6 3.4-1.6 4.8-4.5 6.1-14.4 2.9-14.4-4.8zM297 38c1.7 0 3.4.6 4.8 1.6 6.1 4.5 2.9 14.4-4.8 14.4-7.7 0-10.9-9.9-4.8-14.4 1.4-1 3.1-1.6 4.8-1.6zM11.1 40.9l4.9 5 4.9-5 2.2 2.2-5 4.9 5 4.9-2.2 2.2-4.9-5-4.9 5-2.2-2.2 5-4.9-5-4.9zM33 45.9l4.9-5 2.2 2.2-5 4.9 5 4.9-2.2 2.2-4.9-5-4.9 5-2.2-2.2 5-4.9-5-4.9 2.2-2.2zM45.1 40.9l4.9 5 4.9-5 2.2 2.2-5 4.9 5 4.9-2.2 2.2-4.9-5-4.9 5-2.2-2.2 5-4.9-5-4.9zM67 45.9l4.9-5 2.2 2.2-5 4.9 5 4.9-2.2 2.2-4.9-5-4.9 5-2.2-2.2 5-4.9-5-4.9 2.2-2.2zM241 46c0 4.8 6.2 6.8 9 3 .7-.9 1-1.9 1-3 0-4.8-6.2-6.8-9-3-.7.9-1 1.9-1 3zM263 41c-1.1 0-2.1.3-3 1-3.8 2.8-1.8 9 3 9 1.1 0 2.1-.3 3-1 3.8-2.8 1.8-9-3-9zM275 46c0 4.8 6.2 6.8 9 3 .7-.9 1-1.9 1-3 0-1.1-.3-2.1-1-3-2.8-3.8-9-1.8-9 3zM297 41c-4.8 0-6.8 6.2-3 9 .9.7 1.9 1 3 1 1.1 0 2.1-.3 3-1 3.8-2.8 1.8-9-3-9zM238 63c0-1.7.6-3.4 1.6-4.8 4.5-6.1 14.4-2.9 14.4 4.8 0 7.7-9.9 10.9-14.4 4.8-1-1.4-1.6-3.1-1.6-4.8zM263 55c7.7 0 10.9 9.9 4.8 14.4-1.4 1-3.1 1.6-4.8 1.6-7.7 0-10.9-9.9-4.8-14.4 1.4-1 3.1-1.6 4.8-1.6zM272 63c0-7.7 9.9-10.9 14.4-4.8 1 1.4 1.6 3.1 1.6 4.8 0 1.7-.6 3.4-1.6 4.8-4.5 6.1-14.4 2.9-14.4-4.8zM297 55c7.7 0 10.9 9.9 4.8 14.4-1.4 1-3.1 1.6-4.8 1.6-7.7 0-10.9-9.9-4.8-14.4 1.4-1 3.1-1.6 4.8-1.6zM11.1 57.9l4.9 5 4.9-5 2.2 2.2-5 4.9 5 4.9-2.2 2.2-4.9-5-4.9 5-2.2-2.2 5-4.9-5-4.9zM33 62.9l4.9-5 2.2 2.2-5 4.9 5 4.9-2.2 2.2-4.9-5-4.9 5-2.2-2.2 5-4.9-5-4.9 2.2-2.2zM45.1 57.9l4.9 5 4.9-5 2.2 2.2-5 4.9 5 4.9-2.2 2.2-4.9-5-4.9 5-2.2-2.2 5-4.9-5-4.9zM67 62.9l4.9-5 2.2 2.2-5 4.9 5 4.9-2.2 2.2-4.9-5-4.9 5-2.2-2.2 5-4.9-5-4.9 2.2-2.2zM241 63c0 4.8 6.2 6.8 9 3 .7-.9 1-1.9 1-3 0-4.8-6.2-6.8-9-3-.7.9-1 1.9-1 3zM263 58c-1.1 0-2.1.3-3 1-3.8 2.8-1.8 9 3 9 1.1 0 2.1-.3 3-1 3.8-2.8 1.8-9-3-9zM275 63c0 4.8 6.2 6.8 9 3 .7-.9 1-1.9 1-3 0-1.1-.3-2.1-1-3-2.8-3.8-9-1.8-9 3zM297 58c-4.8 0-6.8 6.2-3 9 .9.7 1.9 1 3 1 1.1 0 2.1-.3 3-1 3.8-2.8 1.8-9-3-9zM238 80c0-1.7.6-3.4 1.6-4.8 4.5-6.1 14.4-2.9 14.4 4.8 0 7.7-9.9 10.9-14.4 4.8-1-1.4-1.6-3.1-1.6-4.8zM263 72c7.7 0 10.9 9.9 4.8 14.4-1.4 1-3.1 1.6-4.8 1.6-7.7 0-10.9-9.9-4.8-14.4 1.4-1 3.1-1.6 4.8-1.6zM272 80c0-7.7 9.9-10.9 14.4-4.8 1 1.4 1.6 3.1 1.6 4.8 0 1.7-.6 3.4-1.6 4.8-4.5 6.1-14.4 2.9-14.4-4.8zM297 72c7.7 0 10.9 9.9 4.8 14.4-1.4 1-3.1 1.6-4.8 1.6-7.7 0-10.9-9.9-4.8-14.4 1.4-1 3.1-1.6 4.8-1.6zM241 80c0 4.8 6.2 6.8 9 3 .7-.9 1-1.9 1-3 0-4.8-6.2-6.8-9-3-.7.9-1 1.9-1 3zM263 75c-1.1 0-2.1.3-3 1-3.8 2.8-1.8 9 3 9 1.1 0 2.1-.3 3-1 3.8-2.8 1.8-9-3-9zM275 80c0 4.8 6.2 6.8 9 3 .7-.9 1-1.9 1-3 0-1.1-.3-2.1-1-3-2.8-3.8-9-1.8-9 3zM297 75c-4.8 0-6.8 6.2-3 9 .9.7 1.9 1 3 1 1.1 0 2.1-.3 3-1 3.8-2.8 1.8-9-3-9z"
          fill="#000"
          opacity={0.5}
        />
        <Rect width={312} height={75} fill={`url(#${id}shade)`} opacity={0.6} />
      </G>
      <Rect x={0.5} y={0.5} width={311} height={74} rx={7.5} stroke="#DDD" />
      <Path d={BOTTOM_BAND} fill="#DDD" />
      <Path d={BOTTOM_BAND} stroke="#DDD" strokeWidth={2} clipPath={`url(#${id}bottom)`} />
      <Text {...textProps} x="50%" y={37} fontSize={22} letterSpacing={0.65} fill={COLORS.WHITE}>
        {title}
      </Text>
      <Text {...textProps} x="50%" y={90} fontSize={16} fill={COLORS.BLACK}>
        {answer}
      </Text>
      <Text {...textProps} x={280} y={16} fontSize={16} fill={COLORS.SECONDARY_TEXT}>
        {points}
      </Text>
    </Svg>
  );
}

/**
 * Square at the top, where it crosses the card, and rounded by 8 at the bottom: 67 + 36 + 8 = 111,
 * the full height of the box. It is used for the fill, the stroke and the clip, so the three stay
 * in line. MultiSportAnswer may refer to it from above because its body runs only when it renders,
 * after this module has been loaded.
 */
const BOTTOM_BAND = 'M0 67h312v36a8 8 0 0 1-8 8H8a8 8 0 0 1-8-8z';

interface MultiSportSummaryChoiceProps extends SvgImageProps {
  /**
   * Drawn around x 22, the middle of the 44-unit tab on the left, at font size 28. That leaves
   * room for a character or two, such as a question number; longer text runs out of the tab.
   */
  label: string;
  /**
   * Both radii are applied to the surrounding view, so they are screen units and don't scale with
   * `width` as the drawing does. The defaults replace only undefined, so 0 is kept and gives
   * square corners.
   */
  borderTopRadius?: number;
  borderBottomRadius?: number;
}

/** Header of a question in a list of answers. Set `borderBottomRadius` to 0 to attach it to a card below. */
export function MultiSportSummaryChoice({
  width,
  label,
  borderTopRadius = scaledWidth(7.5),
  borderBottomRadius = scaledWidth(7.5),
}: MultiSportSummaryChoiceProps) {
  // Keeps the IDs of the card mask and the two gradients apart from those of other panels.
  const id = useId();
  // Kept in a variable because the view and the Svg inside it need the same size. A width of 654
  // gives a height of 654 * 57 / 327 = 114.
  const root = getSvgDimensions(width, 327, 57);
  // The drawing itself has square outer corners; the rounding comes from the view, which clips its
  // content through overflow: 'hidden'. Without that setting the Svg would show beyond the rounded
  // corners.
  const corners = {
    borderTopLeftRadius: borderTopRadius,
    borderTopRightRadius: borderTopRadius,
    borderBottomLeftRadius: borderBottomRadius,
    borderBottomRightRadius: borderBottomRadius,
  };
  // The background rectangles (364 by 114) and the tab are larger than the 327 by 57 box, and the
  // mask cuts them down to it. The tab is 8 + 36 = 44 units wide at the top and slants slightly
  // inwards. Its lower rounded corner lies below y 67, outside the box, so the tab seems to run
  // straight off the bottom edge. The label comes after the masked group, so neither the mask nor
  // the shade affects it.
  return (
    <View style={{width: root.width, height: root.height, overflow: 'hidden', ...corners}}>
      <Svg {...root} fill="none">
        <Defs>
          <Mask id={`${id}card`} maskUnits="userSpaceOnUse" x={0} y={0} width={327} height={57}>
            <Rect x={0.5} y={0.5} width={326} height={56} fill="#fff" stroke="#DDD" />
          </Mask>
          <LinearGradient id={`${id}shade`} x1={182} y1={0} x2={182} y2={35} gradientUnits="userSpaceOnUse">
            <Stop offset={0} stopColor="#000" />
            <Stop offset={1} stopColor="#000" stopOpacity={0} />
          </LinearGradient>
          <LinearGradient
            id={`${id}tab`}
            x1={0}
            y1={2.233}
            x2={59.816}
            y2={69.133}
            gradientUnits="userSpaceOnUse"
          >
            <Stop offset={0} stopColor="#616161" />
            <Stop offset={1} stopColor="#303030" />
          </LinearGradient>
        </Defs>
        <G mask={`url(#${id}card)`}>
          <Rect width={364} height={114} fill="#353535" />
          <Path
            d="M190 90l110-100h5l-110 100zM204 90l110-100h14l-110 100zM338-10h30l-110 100h-30z"
            fill="#000"
            opacity={0.5}
          />
          <Path
            d="M52 3c0-7.7 9.9-10.9 14.4-4.8 1 1.4 1.6 3.1 1.6 4.8 0 7.7-9.9 10.9-14.4 4.8-1-1.4-1.6-3.1-1.6-4.8zM69 3c0-7.7 9.9-10.9 14.4-4.8 1 1.4 1.6 3.1 1.6 4.8 0 1.7-.6 3.4-1.6 4.8-4.5 6.1-14.4 2.9-14.4-4.8zM94-5c1.7 0 3.4.6 4.8 1.6 6.1 4.5 2.9 14.4-4.8 14.4-1.7 0-3.4-.6-4.8-1.6-6.1-4.5-2.9-14.4 4.8-14.4zM103 3c0-7.7 9.9-10.9 14.4-4.8 1 1.4 1.6 3.1 1.6 4.8 0 1.7-.6 3.4-1.6 4.8-4.5 6.1-14.4 2.9-14.4-4.8zM72 3c0 1.1.3 2.1 1 2.9 2.8 3.9 9 1.9 9-2.9 0-4.8-6.2-6.8-9-2.9-.7.8-1 1.8-1 2.9zM55 3c0 1.1.3 2.1 1 3 2.8 3.8 9 1.8 9-3 0-1.1-.3-2.1-1-3-2.8-3.8-9-1.8-9 3zM94-2c-1.1 0-2.1.3-3 1-3.8 2.8-1.8 9 3 9 4.8 0 6.8-6.2 3-9-.9-.7-1.9-1-3-1zM106 3c0 1.1.3 2.1 1 3 2.8 3.8 9 1.8 9-3 0-4.8-6.2-6.8-9-3-.7.9-1 1.9-1 3zM60 12c1.7 0 3.4.6 4.8 1.6 6.1 4.5 2.9 14.4-4.8 14.4-1.7 0-3.4-.6-4.8-1.6-6.1-4.5-2.9-14.4 4.8-14.4zM69 20c0-7.7 9.9-10.9 14.4-4.8 1 1.4 1.6 3.1 1.6 4.8 0 1.7-.6 3.4-1.6 4.8-4.5 6.1-14.4 2.9-14.4-4.8zM94 12c1.7 0 3.4.6 4.8 1.6 6.1 4.5 2.9 14.4-4.8 14.4-1.7 0-3.4-.6-4.8-1.6-6.1-4.5-2.9-14.4 4.8-14.4zM103 20c0-7.7 9.9-10.9 14.4-4.8 1 1.4 1.6 3.1 1.6 4.8 0 1.7-.6 3.4-1.6 4.8-4.5 6.1-14.4 2.9-14.4-4.8zM72 20c0 1.1.3 2.1 1 2.9 2.8 3.9 9 1.9 9-2.9 0-4.8-6.2-6.8-9-2.9-.7.8-1 1.8-1 2.9zM60 15c-4.8 0-6.8 6.2-3 9 .9.7 1.9 1 3 1 4.8 0 6.8-6.2 3-9-.9-.7-1.9-1-3-1zM94 15c-4.8 0-6.8 6.2-3 9 .9.7 1.9 1 3 1 1.1 0 2.1-.3 3-1 3.8-2.8 1.8-9-3-9zM106 20c0 1.1.3 2.1 1 3 2.8 3.8 9 1.8 9-3 0-4.8-6.2-6.8-9-3-.7.9-1 1.9-1 3zM60 29c1.7 0 3.4.6 4.8 1.6 6.1 4.5 2.9 14.4-4.8 14.4-1.7 0-3.4-.6-4.8-1.6-6.1-4.5-2.9-14.4 4.8-14.4zM69 37c0-7.7 9.9-10.9 14.4-4.8 1 1.4 1.6 3.1 1.6 4.8 0 1.7-.6 3.4-1.6 4.8-4.5 6.1-14.4 2.9-14.4-4.8zM94 29c1.7 0 3.4.6 4.8 1.6 6.1 4.5 2.9 14.4-4.8 14.4-1.7 0-3.4-.6-4.8-1.6-6.1-4.5-2.9-14.4 4.8-14.4zM103 37c0-7.7 9.9-10.9 14.4-4.8 1 1.4 1.6 3.1 1.6 4.8 0 1.7-.6 3.4-1.6 4.8-4.5 6.1-14.4 2.9-14.4-4.8zM72 37c0 1.1.3 2.1 1 2.9 2.8 3.9 9 1.9 9-2.9 0-4.8-6.2-6.8-9-2.9-.7.8-1 1.8-1 2.9zM60 32c-4.8 0-6.8 6.2-3 9 .9.7 1.9 1 3 1 1.1 0 2.1-.3 3-1 3.8-2.8 1.8-9-3-9zM94 32c-4.8 0-6.8 6.2-3 9 .9.7 1.9 1 3 1 1.1 0 2.1-.3 3-1 3.8-2.8 1.8-9-3-9zM106 37c0 1.1.3 2.1 1 3 2.8 3.8 9 1.8 9-3 0-4.8-6.2-6.8-9-3-.7.9-1 1.9-1 3zM60 46c1.7 0 3.4.6 4.8 1.6 6.1 4.5 2.9 14.4-4.8 14.4-1.7 0-3.4-.6-4.8-1.6-6.1-4.5-2.9-14.4 4.8-14.4zM69 54c0-7.7 9.9-10.9 14.4-4.8 1 1.4 1.6 3.1 1.6 4.8 0 1.7-.6 3.4-1.6 4.8-4.5 6.1-14.4 2.9-14.4-4.8zM94 46c1.7 0 3.4.6 4.8 1.6 6.1 4.5 2.9 14.4-4.8 14.4-1.7 0-3.4-.6-4.8-1.6-6.1-4.5-2.9-14.4 4.8-14.4zM103 54c0-7.7 9.9-10.9 14.4-4.8 1 1.4 1.6 3.1 1.6 4.8 0 1.7-.6 3.4-1.6 4.8-4.5 6.1-14.4 2.9-14.4-4.8zM72 54c0 1.1.3 2.1 1 2.9 2.8 3.9 9 1.9 9-2.9 0-4.8-6.2-6.8-9-2.9-.7.8-1 1.8-1 2.9zM60 49c-4.8 0-6.8 6.2-3 9 .9.7 1.9 1 3 1 1.1 0 2.1-.3 3-1 3.8-2.8 1.8-9-3-9zM94 49c-4.8 0-6.8 6.2-3 9 .9.7 1.9 1 3 1 1.1 0 2.1-.3 3-1 3.8-2.8 1.8-9-3-9zM106 54c0 1.1.3 2.1 1 3 2.8 3.8 9 1.8 9-3 0-4.8-6.2-6.8-9-3-.7.9-1 1.9-1 3z"
            fill="#000"
            opacity={0.5}
          />
          <Rect width={364} height={114} fill={`url(#${id}shade)`} opacity={0.6} />
          <Path d="M0 8a8 8 0 0 1 8-8h36l-.463 67H8a8 8 0 0 1-8-8z" fill={`url(#${id}tab)`} />
        </G>
        <Text {...textProps} x={22} y={31} fontSize={28} letterSpacing={0.374} fill={COLORS.WHITE}>
          {label}
        </Text>
      </Svg>
    </View>
  );
}

interface MultiSportChoiceProps extends SvgImageProps {
  /**
   * Painted over a dark grey base, so a partly transparent colour is mixed with that grey and not
   * with the screen behind.
   */
  color: string;
  title: string;
  /**
   * When it is set, the title moves up from y 41 to y 37 to make room for this line at y 55.
   */
  subTitle?: string;
  /**
   * Used for the title and the subtitle alike. White is the default, so a light `color` needs a
   * darker value here.
   */
  fontColor?: string;
  /**
   * Only adds the yellow outline. Presses and the selection itself are up to the parent, since
   * this component has no handler or state.
   */
  selected?: boolean;
}

/** Answer that players can select, on a background that looks like a jersey. */
export function MultiSportChoice({
  width,
  color,
  title,
  subTitle,
  fontColor = COLORS.WHITE,
  selected = false,
}: MultiSportChoiceProps) {
  // Goes in front of the names card, mesh and shade, as in the other panels, so that several
  // answers in a list each refer to their own definitions.
  const id = useId();
  // Layers from back to front: grey base, jersey colour, mesh, stitches, shade, text, selection
  // outline. The mesh tile is 8.5 by 9.5 units with two slanted ovals half a tile apart (2 + 4.25
  // = 6.25 and 2 + 4.75 = 6.75), which gives a staggered grid. The stitches repeat every 1 + 7.5 =
  // 8.5 units, the same as the tile, so changing one width without the other makes them drift
  // apart. The outline stands outside the clipped group and comes last, so it covers the card's
  // edge: centred 2 units in and 6 wide, it reaches to 5 units from the left.
  return (
    <Svg {...getSvgDimensions(width, 327, 75)} fill="none">
      <Defs>
        <ClipPath id={`${id}card`}>
          <Rect x={0.5} y={0.5} width={326} height={74} rx={7.5} />
        </ClipPath>
        <Pattern id={`${id}mesh`} width={8.5} height={9.5} patternUnits="userSpaceOnUse">
          <Ellipse cx={2} cy={2} rx={0.5} ry={0.85} fill="#000" transform="rotate(20 2 2)" />
          <Ellipse cx={6.25} cy={6.75} rx={0.5} ry={0.85} fill="#000" transform="rotate(20 6.25 6.75)" />
        </Pattern>
        <LinearGradient id={`${id}shade`} x1={0} y1={0} x2={0} y2={35} gradientUnits="userSpaceOnUse">
          <Stop offset={0} stopColor="#000" />
          <Stop offset={1} stopColor="#000" stopOpacity={0} />
        </LinearGradient>
      </Defs>
      <G clipPath={`url(#${id}card)`}>
        <Rect width={327} height={75} fill="#424242" />
        <Rect width={327} height={75} fill={color} />
        <Rect width={327} height={75} fill={`url(#${id}mesh)`} opacity={0.5} />
        <Path d="M2 73.5H327" stroke="#212121" strokeWidth={1.7} strokeDasharray="1 7.5" />
        <Rect width={327} height={35} fill={`url(#${id}shade)`} opacity={0.6} />
      </G>
      <Text {...textProps} x="50%" y={subTitle ? 37 : 41} fontSize={22} letterSpacing={0.65} fill={fontColor}>
        {title}
      </Text>
      {subTitle && (
        <Text {...textProps} x="50%" y={55} fontSize={12} letterSpacing={0.65} fill={fontColor}>
          {subTitle}
        </Text>
      )}
      {selected && <Rect x={2} y={2} width={324} height={72} rx={6} stroke="#EFB426" strokeWidth={6} />}
    </Svg>
  );
}
