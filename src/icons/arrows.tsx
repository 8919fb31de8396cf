/*
 * Provides small one-colour icons. Three come straight from createSvgIcon, which gets a box size,
 * a path and options. AngleUp has no path of its own and turns AngleDown around, while History
 * builds its Svg by hand and picks its fallback colour itself.
 */
import {View} from 'react-native';
import Svg, {Path} from 'react-native-svg';
import {COLORS} from '@/theme';

import {getSvgDimensions, type SvgIconProps} from './svg/getSvgDimensions';
import {createSvgIcon} from './svg/createSvgIcon';

export const AngleDown = createSvgIcon(
  18,
  10,
  'M9 6.9l6.8-6.54c.2-.19.45-.31.72-.35 1.24-.17 1.98 1.36 1.08 2.23l-7.7 7.4c-.5.47-1.3.47-1.8 0l-7.7-7.4c-.9-.86-.17-2.39 1.07-2.23.27.04.53.16.73.35z',
  {fallback: COLORS.ICON_STROKE},
);
/**
 * The left arrow is the right one turned by 180 degrees around the box centre (9, 10), so a change
 * to one half has to be mirrored in the other.
 */
export const ArrowsIcon = createSvgIcon(
  18,
  20,
  'M17.52 14.36l-3.1 4.96c-.19.31-.65.31-.84 0l-3.1-4.96c-.21-.32.04-.76.42-.76h2.1v-13c0-.33.27-.6.6-.6h.8c.33 0 .6.27.6.6v13h2.1c.38 0 .63.44.42.76zM.48 5.64l3.1-4.96c.19-.31.65-.31.84 0l3.1 4.96c.21.32-.04.76-.42.76h-2.1v13c0 .33-.27.6-.6.6h-.8c-.33 0-.6-.27-.6-.6v-13h-2.1c-.38 0-.63-.44-.42-.76z',
  {fallback: COLORS.ICON_STROKE, svgFill: 'color'},
);
/**
 * No fallback colour is passed here, unlike in the two icons above.
 */
export const SwordIcon = createSvgIcon(
  20,
  20,
  'M.48 1.41l.92 3.18c.04.12.1.24.19.32l10.43 10.43l-.53.53c-.31.31-.28.84.05 1.11 .3.25.74.22 1.01-.04l1.66-1.67l3.64 3.65c.29.28.78.28 1.07 0 .28-.29.28-.78 0-1.07l-3.65-3.64l1.67-1.66c.26-.27.29-.71.04-1.01-.27-.33-.8-.36-1.11-.05l-.53.53l-10.43-10.43c-.08-.09-.2-.15-.32-.19l-3.18-.92c-.29-.08-.61.02-.8.26-.15.19-.19.44-.13.67zM12.86 8.34l4.35-4.35l.49-1.69l-1.69.49l-4.35 4.35l-1.06-1.06l4.49-4.49c.08-.09.2-.15.32-.19l3.18-.92c.26-.07.55 0 .74.2 .19.19.26.47.19.73l-.92 3.18c-.04.12-.1.24-.19.32l-4.49 4.49zM13.08 14.28l-10.29-10.29l-.49-1.69l1.69.49l10.29 10.29zM6.08 10.6l-1.42 1.42l-.53-.53c-.31-.31-.84-.28-1.11.05-.25.3-.22.74.04 1.01l1.67 1.66l-3.65 3.64c-.28.29-.28.78 0 1.07 .29.28.78.28 1.07 0l3.64-3.65l1.66 1.67c.27.26.71.29 1.01.04 .33-.27.36-.8.05-1.11l-.53-.53l1.42-1.42l-1.06-1.06l-1.42 1.42l-1.2-1.2l1.42-1.42z',
  {svgFill: 'color'},
);

/**
 * Takes the same props as AngleDown and hands them on unchanged, so the wrapper and the icon work
 * from the same width. A width of 36 gives a height of 36 * 10 / 18 = 20.
 */
export function AngleUp(props: SvgIconProps) {
  // Without a fixed size, parents could stretch the view and move the rotated icon.
  const {width, height} = getSvgDimensions(props.width, 18, 10);
  // The view rotates around its own centre. Because it is exactly as large as the icon, the turned
  // icon covers the same area as before.
  return (
    <View style={{width, height, transform: [{rotate: '180deg'}]}}>
      <AngleDown {...props} />
    </View>
  );
}

/** Icon for the contest history tab. Import it from this file: `@/icons` exports a different `History` icon. */
export function History({width, color}: SvgIconProps) {
  // A missing or empty colour falls back to the theme's stroke colour.
  return (
    <Svg {...getSvgDimensions(width, 20)} fill="none">
      <Path
        d="M2.7 5.1v-3.3c0-.21.07-.42.2-.6.57-.76 1.8-.36 1.8.6v.79c1.54-1.1 3.4-1.7 5.29-1.72 1.48-.02 2.96.34 4.28 1.02.92.47 1.76 1.1 2.47 1.84 3.82 4.02 3.22 10.5-1.24 13.77-3.24 2.36-7.67 2.36-10.9-.03-.23-.17-.46-.36-.68-.55-.34-.31-.64-.57-.62-1.06.01-.3.16-.58.4-.76.34-.25.81-.26 1.16-.03.15.1.27.24.4.36.21.19.44.37.67.54.33.23.68.43 1.04.6.1.05.22.1.32.14 2.21.92 4.75.69 6.74-.63 4.46-2.94 4.26-9.59-.37-12.25-2.38-1.37-5.35-1.26-7.62.27h.96c.21 0 .42.07.6.2.76.57.36 1.8-.6 1.8h-3.3c-.54 0-1-.46-1-1zM11 5.6v3.92l2.62 2.1c.17.13.29.32.35.52.24.93-.85 1.64-1.59 1.04l-3-2.4c-.24-.19-.38-.48-.38-.78v-4.4c0-.21.07-.42.2-.6.57-.76 1.8-.36 1.8.6z"
        fill={color || COLORS.ICON_STROKE}
      />
    </Svg>
  );
}
