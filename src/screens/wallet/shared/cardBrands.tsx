/*
 * Turns card type codes into brand logos, either as a single icon or as a row of accepted brands.
 * The row first drops types whose logo has already appeared and then keeps at most `maxBrands`. In
 * this order, VI, VD, MC and AM show three logos and leave room for a fourth.
 */
import {View} from 'react-native';

import {AmexIcon, DiscoverIcon, GenericCardIcon, JCBIcon, MasterCardIcon, VisaIcon} from '@/components';
import type {PaymentCardTypes} from '@/constants/schema';
import type {OpenEnum} from '@/services/records';
import {COLORS, createThemedStyles, Ratios, scaledWidth} from '@/theme';
import {removeDuplicates} from '@/utils';

const {styles} = createThemedStyles({
  base: {
    row: {flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: scaledWidth(2)},
    box: {},
    icon: {width: scaledWidth(32)},
  },
  mediaQueries: {
    ...Ratios.THIRTY_NINE_BY_EIGHTEEN({icon: {width: scaledWidth(30)}}),
    ...Ratios.NINETEEN_BY_NINE_TO_SIXTEEN_BY_NINE({icon: {width: scaledWidth(24)}}),
    ...Ratios.SIXTEEN_BY_NINE({icon: {width: scaledWidth(24)}}),
  },
  editions: {sports_tessel: {box: {borderWidth: 1, borderRadius: 3, borderColor: COLORS.BASE_BORDER}}},
});

/**
 * Types with the same logo must refer to the same component, because `AcceptedCreditCards`
 * compares these values to find duplicates. A type without an entry gets the generic icon.
 */
const icons: {[type in PaymentCardTypes]?: typeof VisaIcon} = {
  AM: AmexIcon,
  DI: DiscoverIcon,
  JC: JCBIcon,
  MC: MasterCardIcon,
  MD: MasterCardIcon,
  VD: VisaIcon,
  VE: VisaIcon,
  VI: VisaIcon,
};

type CardType = OpenEnum<PaymentCardTypes>;

export function CreditCardIcon({type, width}: {type: CardType; width: number}) {
  // Without the own-property check, a type such as `toString` would find a function inherited from
  // `Object.prototype` and render it as an icon.
  const Icon = Object.hasOwn(icons, type) ? icons[type as PaymentCardTypes] : undefined;
  return Icon ? <Icon width={width} /> : <GenericCardIcon width={width} color={COLORS.PRIMARY_TEXT} />;
}

/** How many logos fit in a row. */
const maxBrands = 4;

type Props = {acceptedCards?: CardType[]; width?: number};

/** Returns the card brand's logo, or a generic one for unknown types. Credit and debit cards share a logo. */
const getLogo = (type: CardType) => icons[type as PaymentCardTypes] ?? GenericCardIcon;

/** Shows the logos of the first accepted brands, without duplicates. */
export const AcceptedCreditCards = ({acceptedCards = [], width = styles.icon.width}: Props) => (
  <View style={styles.row}>
    {removeDuplicates(acceptedCards, getLogo)
      .slice(0, maxBrands)
      .map(type => (
        <View key={type} style={styles.box}>
          <CreditCardIcon type={type} width={width} />
        </View>
      ))}
  </View>
);
