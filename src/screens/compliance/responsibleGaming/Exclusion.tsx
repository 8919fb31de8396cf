/*
 * Offers the exclusion lengths in a limit selector and passes the chosen one to the confirmation
 * modal. Nothing is excluded here.
 */
import {NAVIGATION_SCREENS} from '@/constants/screens';
import {t} from '@/i18n';
import {openModalV2} from '@/navigation';

import {createLimitOptions} from './createLimitOptions';
import {ResponsibleGamingLimitSelector} from './ResponsibleGamingLimitSelector';
import type {ExclusionYears} from './useSelfExcludeUser';

const exclusionYears: ExclusionYears[] = [1, 2, 3];

/**
 * The plural form has its own translation key: 1 uses `exclusionLimit`, while 2 and 3 use
 * `exclusionLimits`.
 */
const formatYears = (limit: number) =>
  t(`profile.responsibleGaming.labels.exclusionLimit${limit === 1 ? '' : 's'}`, {limit});

/** Lets players choose the length of their self-exclusion. */
export const Exclusion = () => (
  <ResponsibleGamingLimitSelector
    title={t('profile.responsibleGaming.selfExclusion')}
    description={t('profile.responsibleGaming.selfExclusionDescription')}
    limitTitle={t('profile.responsibleGaming.exclusionSubtitle')}
    limits={createLimitOptions(exclusionYears, formatYears)}
    value={null}
    onPress={chosen => {
      // The lookup narrows the chosen value to `ExclusionYears`. A null limit matches nothing, so
      // no modal opens.
      const limit = exclusionYears.find(years => years === chosen.limit);
      if (!limit) return;
      openModalV2({screen: NAVIGATION_SCREENS.RESPONSIBLE_GAMING.CONFIRM_EXCLUSION, inputs: {limit}});
    }}
  />
);
