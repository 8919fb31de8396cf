import {t} from '@/i18n';

export type LimitOption = {label: string; value: number | null};

/** Returns an option for each value, preceded by a blank option that removes the limit. */
export const createLimitOptions = (
  values: readonly number[],
  getLabel: (limit: number) => string,
): LimitOption[] => [
  {label: t('profile.responsibleGaming.labels.noLimit'), value: null},
  ...values.map(value => ({label: getLabel(value), value})),
];
