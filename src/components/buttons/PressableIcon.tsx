/*
 * Draws one of three icons for a given name, in a color that is chosen once per edition when the
 * module loads.
 */
import {Product} from '@/constants/edition';
import {PressableIconTypes} from '@/constants/presentation';
import {CommentIcon, FilterIcon, InfoIcon} from '@/icons';
import {COLORS, scaledWidth, wp} from '@/theme';

const color = Product.select({default: COLORS.PRIMARY_TEXT, sports_tessel: COLORS.TERTIARY_TEXT});

/** Icon for buttons in the top bar. */
export function PressableIcon({iconName}: {iconName?: PressableIconTypes}) {
  switch (iconName) {
    case PressableIconTypes.CONTACT_SUPPORT:
      return <CommentIcon width={wp(6.5)} color={color} />;
    case PressableIconTypes.SETTINGS:
      return <FilterIcon width={scaledWidth(18)} fill={color} />;
    // Also reached when `iconName` is undefined, so a nameless button shows the info icon.
    default:
      return <InfoIcon width={wp(5)} color={color} />;
  }
}
