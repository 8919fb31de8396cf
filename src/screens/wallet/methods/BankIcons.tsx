/*
 * Builds a fixed list of bank marks that ends in a text label, at a height read once when the
 * module loads. They're shown as an array, so each needs a key.
 */
import {Text} from '@/components';
import {t} from '@/i18n';

import {BankOfAmericaIcon, ChaseIcon, WellsFargoIcon} from './bankMarks';
import {themedStyles} from './methods.styles';

const {styles} = themedStyles;
const {height} = styles.bankMark;

const More = () => <Text style={styles.moreBanks}>{t('wallet.withdrawals.ach.buttonLastIconText')}</Text>;

/** Some of the banks that players can pay from. */
export const BankIcons = [
  <ChaseIcon key="chase" height={height} />,
  <BankOfAmericaIcon key="boa" height={height} />,
  <WellsFargoIcon key="wf" height={height} />,
  <More key="more" />,
];
