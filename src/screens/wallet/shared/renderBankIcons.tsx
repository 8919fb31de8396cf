import {BankOfAmericaIcon, ChaseIcon, TextWrapper, WellsFargoIcon} from '@/components';
import {COLORS, createThemedStyles, FONT_WEIGHTS, Ratios, scaledWidth, Typography} from '@/theme';

const {styles} = createThemedStyles({
  base: {
    mark: {height: scaledWidth(20)},
    more: {
      ...Typography.SMALL_HELP,
      fontWeight: FONT_WEIGHTS.BOLD,
      color: COLORS.SECONDARY_TEXT,
    },
  },
  mediaQueries: {
    ...Ratios.NINETEEN_BY_NINE_TO_SIXTEEN_BY_NINE({mark: {height: scaledWidth(18)}}),
    ...Ratios.SIXTEEN_BY_NINE({mark: {height: scaledWidth(16)}}),
  },
});

/** Some of the banks that can be paid from and to. */
export const renderBankIcons = () => [
  <ChaseIcon key="chase" height={styles.mark.height} />,
  <BankOfAmericaIcon key="boa" height={styles.mark.height} />,
  <WellsFargoIcon key="wf" height={styles.mark.height} />,
  <TextWrapper key="more" i18nKey="wallet.withdrawals.ach.buttonLastIconText" style={styles.more} />,
];
