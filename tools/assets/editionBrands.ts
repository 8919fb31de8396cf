/*
 * Describes how each edition's icons and splash image look. For one entry at a time, draw.ts looks
 * up the color names in that edition's own COLORS and passes the results to renderLogo. Names are
 * stored instead of hex values because the same name can stand for different colors in different
 * editions. The logo is also drawn once entirely in white, so its parts can't rely on color alone
 * to stay distinct.
 */
import type {ProductKey} from '@/constants/edition';

import type {COLORS} from '../../src/theme/colors';
import {renderStrokedPath, renderRoundedShape, renderFilledShape, renderZarnLogo} from './shapes';

/**
 * Keeps the keys of COLORS whose value is a string. Any other key maps to never, which drops out
 * of the union, so a nested group can't be chosen as a color.
 */
type ColorName = {
  [name in keyof typeof COLORS]: (typeof COLORS)[name] extends string ? name : never;
}[keyof typeof COLORS];

type Edition = {
  /**
   * Inserted into the SVG markup of the splash image as it is, so an ampersand would have to be
   * written as an entity.
   */
  name: string;
  /** Returns shapes for a 25 by 25 view box. */
  renderLogo: (mainColor: string, accentColor: string) => string;
  icon: {background: ColorName; main: ColorName; accent: ColorName};
  /**
   * Has no background, because splash.png is transparent and draw.ts writes APP_BACKGROUND to
   * backgrounds.json instead.
   */
  splash: {main: ColorName; accent: ColorName};
};

export const editionBrands: {[edition in ProductKey]: Edition} = {
  zarn_dfs: {
    name: 'Zarn',
    renderLogo: renderZarnLogo,
    icon: {background: 'BASE_CONTAINER_BACKGROUND', main: 'WHITE', accent: 'BRAND_PRIMARY'},
    splash: {main: 'WHITE', accent: 'BRAND_PRIMARY'},
  },
  sports_tessel: {
    name: 'Tessel',
    // Uses the same paths as the `TesselLogo` component.
    renderLogo: (main, accent) =>
      `<g transform="translate(.9 .74)">${
        renderFilledShape('M21.56 16.21l-9.06-5.23v-10.46l9.06 5.23z', main) +
        renderFilledShape('M20.66 17.77l-9.06 5.23-9.06-5.23 9.06-5.23z', accent) +
        renderFilledShape('M1.64 16.21v-10.46l9.06-5.23v10.46z', main)
      }</g>`,
    icon: {background: 'BRAND_PRIMARY', main: 'PRIMARY_TEXT', accent: 'WHITE'},
    splash: {main: 'ICON_FILL_SECONDARY', accent: 'ICON_FILL_SECONDARY'},
  },
  global: {
    name: 'Zarn Global',
    renderLogo: (main, accent) =>
      `<circle cx="12.5" cy="12.5" r="11" fill="none" stroke="${accent}" stroke-width="1.75"/>` +
      `<g transform="translate(12.5 12.5) scale(.64) translate(-12.5 -12.5)">${renderZarnLogo(main)}</g>`,
    icon: {background: 'BRAND_PRIMARY', main: 'WHITE', accent: 'BRAND_SECONDARY'},
    splash: {main: 'WHITE', accent: 'BRAND_SECONDARY'},
  },
  quillmark: {
    name: 'Quillmark',
    // The second subpath runs in the opposite direction to the first, so it stays a hole even when
    // both colors are white. The hole and the first stroke share the diagonal where x + y = 25.
    renderLogo: (main, accent) =>
      renderFilledShape(
        'M22 3C12 3.25 5 9.5 5.75 19.25C15.5 20 21.75 13 22 3ZM8.5 15.6L14.8 9.3L15.7 10.2L9.4 16.5Z',
        main,
      ) +
      renderStrokedPath('M8 17L3.5 21.5', main, 1.5) +
      renderStrokedPath('M13.5 21.75H21', accent, 2),
    icon: {background: 'BRAND_TERTIARY', main: 'WHITE', accent: 'ACCENT'},
    splash: {main: 'WHITE', accent: 'ACCENT'},
  },
  pennet: {
    name: 'Pennet',
    renderLogo: (main, accent) =>
      renderStrokedPath('M4.5 3.5V21.5', accent, 2.25) + renderRoundedShape('M8.5 4.5V15.5L21.5 10Z', main),
    icon: {background: 'ICON_FILL_SECONDARY', main: 'WHITE', accent: 'WHITE'},
    splash: {main: 'ICON_FILL_SECONDARY', accent: 'WHITE'},
  },
  brisel: {
    name: 'Brisel',
    renderLogo: (main, accent) =>
      renderRoundedShape('M5.25 3.75H13.5A3.75 3.75 0 0 1 13.5 11H5.25Z', main) +
      renderRoundedShape('M5.25 14H15.5A3.75 3.75 0 0 1 15.5 21.25H5.25Z', accent),
    icon: {background: 'ACCENT', main: 'BRAND_TERTIARY', accent: 'WHITE'},
    splash: {main: 'ACCENT', accent: 'WHITE'},
  },
  'wimble-harl': {
    name: 'Wimble Harl',
    // Both strokes meet at 12.5 9. The accent stroke is drawn last, so it covers the joint.
    renderLogo: (main, accent) =>
      renderStrokedPath('M3.5 6L8 19L12.5 9', main, 3.25) +
      renderStrokedPath('M12.5 9L17 19L21.5 6', accent, 3.25),
    icon: {background: 'ERROR_ON_DARK', main: 'WHITE', accent: 'WHITE'},
    splash: {main: 'ERROR_ON_DARK', accent: 'WHITE'},
  },
};
