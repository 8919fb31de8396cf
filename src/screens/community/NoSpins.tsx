/*
 * Fills the spins section with a message and a `ComingSoon` element when the loaded list is empty.
 */
import {ComingSoon, Text} from '@/components';
import {t} from '@/i18n';
import {scaledWidth} from '@/theme';

import {styles} from './community.styles';

export const NoSpins = () => (
  <>
    <Text style={styles.noSpins}>{t('community.recentSpins.noSpins')}</Text>
    <ComingSoon width={scaledWidth(324)} />
  </>
);
