import {NAVIGATION_SCREENS} from '@/constants/screens';
import {t} from '@/i18n';
import {openModalV2} from '@/navigation';

import {ResponsibleGamingLimitSelector} from './ResponsibleGamingLimitSelector';
import type {ExclusionYears} from './useSelfExcludeUser';

const years: ExclusionYears[] = [1, 2, 3];

/** Lets players choose for how long they want to be kept from playing. */
export const Exclusion = () => (
  <ResponsibleGamingLimitSelector
    title={t('profile.responsibleGaming.selfExclusion')}
    description={t('profile.responsibleGaming.selfExclusionDescription')}
    limitTitle={t('profile.responsibleGaming.exclusionSubtitle')}
    limits={[
      {label: t('profile.responsibleGaming.labels.noLimit'), value: null},
      ...years.map(limit => ({
        label: t(`profile.responsibleGaming.labels.exclusionLimit${limit === 1 ? '' : 's'}`, {limit}),
        value: limit,
      })),
    ]}
    value={null}
    onPress={({limit}) => {
      const chosen = years.find(each => each === limit);
      if (!chosen) return;
      openModalV2({
        screen: NAVIGATION_SCREENS.RESPONSIBLE_GAMING.CONFIRM_EXCLUSION,
        inputs: {limit: chosen},
      });
    }}
  />
);
