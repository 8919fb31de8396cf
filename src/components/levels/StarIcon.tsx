/*
 * Creates the star icon from one closed path that fits a 10 by 10 box.
 */
import {createSvgIcon} from '@/icons/svg/createSvgIcon';

export const StarIcon = createSvgIcon(
  10,
  10,
  'M4.55.54c.18-.38.72-.38.9 0l1.13 2.4 2.52.34c.42.06.59.57.28.86l-1.84 1.83.46 2.62c.07.41-.36.73-.73.53l-2.27-1.23-2.27 1.23c-.37.2-.8-.12-.73-.53l.46-2.62-1.84-1.83c-.31-.29-.14-.8.28-.86l2.52-.34z',
);
