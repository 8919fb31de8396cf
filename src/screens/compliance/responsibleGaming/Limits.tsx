import {useCallback, useEffect, useState} from 'react';

import {LoadFailure} from '@/components';
import {ButtonTypes, NagAlertTypes} from '@/constants/presentation';
import {t} from '@/i18n';
import {showFailure, showNagAlert, showPopup} from '@/navigation';
import {internalEventEmitter} from '@/realtime';
import {useRefetchOnReconnect} from '@/screens/shared/useRefetchOnReconnect';
import {useRefetch} from '@/screens/shared/useRefetch';
import {selectUserId, useReduxSelector} from '@/store';
import {useRequestOrder, isDefiniteFailure, type OperationError} from '@/utils';

import {ResponsibleGamingLimitSelector, type LimitOption} from './ResponsibleGamingLimitSelector';
import {useFetchResponsibleGamingLimits} from './useFetchResponsibleGamingLimits';
import {useSetResponsibleGamingLimits, type NewLimit} from './useSetResponsibleGamingLimits';

const monthlyDeposits = Array.from({length: 20}, (_, index) => (index + 1) * 50_000);
const entryFees = [500, 1000, 2000, 5000, 10_000];
const weeklyEntries = [5, 10, 20, 50, 100];

const dollars = (limit: number) => t('profile.responsibleGaming.labels.currencyLimit', {limit});
const count = (limit: number) => t('profile.responsibleGaming.labels.limit', {limit});

/** The first row is blank, and ends the limit. */
const optionsOf = (values: number[], label: (limit: number) => string): LimitOption[] => [
  {label: t('profile.responsibleGaming.labels.noLimit'), value: null},
  ...values.map(value => ({label: label(value), value})),
];

type HeldLimits = {
  monthlyDepositRestriction?: number | null;
  entryFeeLimit?: number | null;
  contestEntryLimit?: number | null;
};

type Name = 'depositLimits' | 'entryFee' | 'contestEntry';

/** Asked before each change, since the backend holds players to it for 90 days. */
const popUpWithCustomSuccess = (save: () => void) =>
  showPopup({
    title: {i18nKey: 'profile.responsibleGaming.limitConfirmation.title'},
    content: {i18nKey: 'profile.responsibleGaming.limitConfirmation.description'},
    isIrreversible: true,
    buttons: [
      {type: ButtonTypes.SECONDARY, text: {i18nKey: 'profile.responsibleGaming.doNotSave'}},
      {type: ButtonTypes.SECONDARY, text: {i18nKey: 'profile.responsibleGaming.save'}, onPress: save},
    ],
  });

/** The limits that players set themselves. The backend keeps them, and holds to them. */
export function Limits() {
  const userId = useReduxSelector(selectUserId);
  const {fetchResponsibleGamingLimits, isLoading: isReading} = useFetchResponsibleGamingLimits();
  const setting = useSetResponsibleGamingLimits();
  const [held, setHeld] = useState<HeldLimits>();
  // Who comes back sees the last ones, and can go on, while they are read again.
  const isLoading = isReading && !held;
  /** What was read of these may no longer hold. */
  const [changed, setChanged] = useState<Name[]>([]);
  const [error, setError] = useState<OperationError | null>();

  const begin = useRequestOrder();
  const read = useCallback(() => {
    const turn = begin();
    return fetchResponsibleGamingLimits().then(({error: failure, ...limits}) => {
      if (turn.isStale()) return {error: failure};
      setError(failure);
      if (!failure) {
        turn.accept();
        setHeld(limits);
        setChanged([]);
      }
      return {error: failure};
    });
  }, [begin, fetchResponsibleGamingLimits]);
  useEffect(() => void read(), [read, userId]);
  const {refetch} = useRefetch(read);
  useRefetchOnReconnect(refetch);

  /** What holds stays as it was read, and from now on any choice can be saved, also that one. */
  const save = async (
    name: Name,
    send: (limit: NewLimit) => Promise<{error?: Error | null}>,
    {limit}: NewLimit,
  ) => {
    // What was read before or meanwhile may not know of it.
    begin().accept();
    const {error} = await send({limit});
    begin().accept();
    if (!isDefiniteFailure(error)) {
      setChanged(names => [...names, name]);
      internalEventEmitter.emit('ownLimitChanged');
    }
    if (error) return showFailure(error);
    showNagAlert({
      type: NagAlertTypes.SUCCESS,
      i18nKey: `profile.responsibleGaming.${name}.${limit === null ? 'removed' : 'success'}`,
      additionalOptions: {value: limit},
    });
  };

  const selectors = [
    {
      name: 'depositLimits',
      value: held?.monthlyDepositRestriction,
      values: monthlyDeposits,
      label: dollars,
      send: setting.setMonthlyDepositRestrictions,
      isSaving: setting.isMonthlyDepositRestrictionLoading,
    },
    {
      name: 'entryFee',
      value: held?.entryFeeLimit,
      values: entryFees,
      label: dollars,
      send: setting.setEntryFeeLimit,
      isSaving: setting.isSetEntryFeeLimitLoading,
    },
    {
      name: 'contestEntry',
      value: held?.contestEntryLimit,
      values: weeklyEntries,
      label: count,
      send: setting.setContestEntryLimitForUser,
      isSaving: setting.isSetContestEntryLimitLoading,
    },
  ] as const;

  const shown = selectors.map(({name, value = null, values, label, send, isSaving}) => (
    <ResponsibleGamingLimitSelector
      key={name}
      title={t(`profile.responsibleGaming.${name}.title`)}
      description={t(`profile.responsibleGaming.${name}.description`)}
      limitTitle={t('profile.responsibleGaming.limitAmount')}
      limits={optionsOf([...values], label)}
      value={value}
      valueText={value === null ? undefined : label(value)}
      onPress={chosen => popUpWithCustomSuccess(() => save(name, send, chosen))}
      isLoading={isLoading}
      isSaving={isSaving}
      mayBeOutdated={changed.includes(name)}
    />
  ));

  return (
    <>
      {/* Blank fields would say that there are no limits. They can be set all the same. */}
      {error && !held && !isLoading && <LoadFailure error={error} retry={read} />}
      {shown}
    </>
  );
}
