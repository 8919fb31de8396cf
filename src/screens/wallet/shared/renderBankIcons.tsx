/*
 * Builds a few bank logos followed by a text label, as an array of elements that the caller places
 * in its own layout. React needs the keys to tell the array's items apart.
 */
import {BankOfAmericaIcon, ChaseIcon, TextWrapper, WellsFargoIcon} from '@/components';
import {COLORS, createThemedStyles, FONT_WEIGHTS, Ratios, scaledWidth, Typography} from '@/theme';

/**
 * The logos get only a height, which drops from 20 to 18 or 16 on the listed screen ratios.
 */
const {styles} = createThemedStyles({
  base: {
    icon: {height: scaledWidth(20)},
    more: {
      ...Typography.SMALL_HELP,
      fontWeight: FONT_WEIGHTS.BOLD,
      color: COLORS.SECONDARY_TEXT,
    },
  },
  mediaQueries: {
    ...Ratios.NINETEEN_BY_NINE_TO_SIXTEEN_BY_NINE({icon: {height: scaledWidth(18)}}),
    ...Ratios.SIXTEEN_BY_NINE({icon: {height: scaledWidth(16)}}),
  },
});

/** Renders the logos of some supported banks and a label for the rest. */
export const renderBankIcons = () => [
  <ChaseIcon key="chase" height={styles.icon.height} />,
  <BankOfAmericaIcon key="boa" height={styles.icon.height} />,
  <WellsFargoIcon key="wf" height={styles.icon.height} />,
  <TextWrapper key="more" i18nKey="wallet.withdrawals.ach.buttonLastIconText" style={styles.more} />,
];
