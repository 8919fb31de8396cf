/*
 * Picks a card brand's icon by its two-letter code, and falls back to a generic card for unknown
 * codes.
 */
import {AmexIcon, DiscoverIcon, GenericCardIcon, JCBIcon, MasterCardIcon, VisaIcon} from '@/components';
import {COLORS} from '@/theme';

const icons: {[brand: string]: typeof VisaIcon} = {
  AM: AmexIcon,
  DI: DiscoverIcon,
  JC: JCBIcon,
  MC: MasterCardIcon,
  MD: MasterCardIcon,
  VD: VisaIcon,
  VE: VisaIcon,
  VI: VisaIcon,
};

export function CreditCardIcon({type, width}: {type: string; width: number}) {
  // Without `hasOwn`, a type such as "toString" would find an inherited function.
  const Icon = Object.hasOwn(icons, type) ? icons[type]! : undefined;
  return Icon ? <Icon width={width} /> : <GenericCardIcon width={width} color={COLORS.PRIMARY_TEXT} />;
}
