import {createSvgIcon} from '@/icons/svg/createSvgIcon';
import {COLORS} from '@/theme';

/** Icon for picks that have reached the maximum multiplier. */
export const Tachometer = createSvgIcon(
  18,
  14,
  'M9 0a9 9 0 0 1 9 9c0 1.66-.45 3.22-1.24 4.55-.17.28-.47.45-.8.45h-13.92c-.33 0-.63-.17-.8-.45a8.96 8.96 0 0 1-1.24-4.55a9 9 0 0 1 9-9zM9 2a7 7 0 0 0-6.37 9.9l.05.1h12.64l.05-.1a7 7 0 0 0-6.37-9.9zM12.9 4.3c.4-.35.98.1.75.58l-2.9 5.05a1.95 1.95 0 1 1-2.63-2.05z',
  {fallback: COLORS.PRIMARY_TEXT},
);
