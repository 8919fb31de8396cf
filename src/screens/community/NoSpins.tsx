import {ComingSoon, Text} from '@/components';
import {t} from '@/i18n';
import {scaledWidth} from '@/theme';

import {themedStyles} from './community.styles';

export const NoSpins = () => (
  <>
    <Text style={themedStyles.styles.noSpins}>{t('community.recentSpins.noSpins')}</Text>
    <ComingSoon width={scaledWidth(324)} />
  </>
);
