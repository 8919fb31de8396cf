/*
 * Loads the player's own limits, shows one selector for each, and saves a new value after a
 * confirmation popup. Fetches and saves share one request order, so a response that was requested
 * before or during a save can't overwrite newer state. A save doesn't write to `savedLimits`; it
 * marks the limit as possibly outdated until a later fetch succeeds.
 */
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

import {createLimitOptions} from './createLimitOptions';
import {ResponsibleGamingLimitSelector} from './ResponsibleGamingLimitSelector';
import {useFetchResponsibleGamingLimits} from './useFetchResponsibleGamingLimits';
import {useSetResponsibleGamingLimits, type NewLimit} from './useSetResponsibleGamingLimits';

/** In cents. */
const monthlyDepositOptions = Array.from({length: 20}, (_, index) => (index + 1) * 50_000);
/** In cents. */
const entryFeeOptions = [500, 1000, 2000, 5000, 10_000];
const weeklyEntryOptions = [5, 10, 20, 50, 100];

const formatDollars = (limit: number) => t('profile.responsibleGaming.labels.currencyLimit', {limit});
const formatCount = (limit: number) => t('profile.responsibleGaming.labels.limit', {limit});

/**
 * Undefined and null both reach the selector as null, so the loading flag and the load error have
 * to tell "not loaded" from "no limit".
 */
type SavedLimits = {
  monthlyDepositRestriction?: number | null;
  entryFeeLimit?: number | null;
  contestEntryLimit?: number | null;
};

/**
 * Also used as a segment of translation keys, so renaming one breaks its texts. For example,
 * `entryFee` leads to `profile.responsibleGaming.entryFee.title`.
 */
type LimitName = 'depositLimits' | 'entryFee' | 'contestEntry';

/** Asks for confirmation before a limit is saved, because players can't raise or remove it for 90 days. */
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

/** Lets players view and change the limits that they have set for themselves. */
export function Limits() {
  const userId = useReduxSelector(selectUserId);
  const {fetchResponsibleGamingLimits, isLoading: isFetching} = useFetchResponsibleGamingLimits();
  const setters = useSetResponsibleGamingLimits();
  const [savedLimits, setSavedLimits] = useState<SavedLimits>();
  // Don't show spinners or disable the buttons during refetches.
  const isLoading = isFetching && !savedLimits;
  /** Limits that changed after the last fetch. Their values in `savedLimits` may be outdated. */
  const [changedLimits, setChangedLimits] = useState<LimitName[]>([]);
  const [error, setError] = useState<OperationError | null>();

  const startRequest = useRequestOrder();
  // Resolves with the error instead of rejecting, even for a stale response, so callers still
  // learn how their own request ended. A failed fetch keeps the limits that were loaded earlier.
  const fetchLimits = useCallback(() => {
    const request = startRequest();
    return fetchResponsibleGamingLimits().then(({error: fetchError, ...limits}) => {
      if (request.isStale()) return {error: fetchError};
      setError(fetchError);
      if (!fetchError) {
        request.accept();
        setSavedLimits(limits);
        setChangedLimits([]);
      }
      return {error: fetchError};
    });
  }, [startRequest, fetchResponsibleGamingLimits]);
  // `userId` isn't used by the fetch. It is a dependency so that the limits load again when the
  // player changes.
  useEffect(() => void fetchLimits(), [fetchLimits, userId]);
  const {refetch} = useRefetch(fetchLimits);
  useRefetchOnReconnect(refetch);

  /** Marks all pending fetches as stale, because their responses may contain the previous limit. */
  const ignorePendingFetches = () => startRequest().accept();

  const saveLimit = async (
    name: LimitName,
    setLimit: (limit: NewLimit) => Promise<{error?: Error | null}>,
    {limit}: NewLimit,
  ) => {
    // Drops fetches that began before the save. The second call, after the save, drops those that
    // began while it was running, as they may also carry the old limit.
    ignorePendingFetches();
    const {error: saveError} = await setLimit({limit});
    ignorePendingFetches();
    // Also true for an unclear outcome, such as a lost response, where the limit may have been
    // saved. In that case the limit is marked and the player still sees the failure below.
    // Repeated saves can add a name twice, which is harmless because the list is only searched and
    // then cleared.
    if (!isDefiniteFailure(saveError)) {
      setChangedLimits(names => [...names, name]);
      internalEventEmitter.emit('ownLimitChanged');
    }
    if (saveError) return showFailure(saveError);
    showNagAlert({
      type: NagAlertTypes.SUCCESS,
      i18nKey: `profile.responsibleGaming.${name}.${limit === null ? 'removed' : 'success'}`,
      additionalOptions: {value: limit},
    });
  };

  // The order here is the order on screen. `as const` keeps each name a literal, so it fits
  // `LimitName` and the translation keys. Each entry has its own saving flag, so saving one limit
  // doesn't show the others as saving.
  const selectors = [
    {
      name: 'depositLimits',
      value: savedLimits?.monthlyDepositRestriction,
      options: monthlyDepositOptions,
      format: formatDollars,
      setLimit: setters.setMonthlyDepositRestrictions,
      isSaving: setters.isMonthlyDepositRestrictionLoading,
    },
    {
      name: 'entryFee',
      value: savedLimits?.entryFeeLimit,
      options: entryFeeOptions,
      format: formatDollars,
      setLimit: setters.setEntryFeeLimit,
      isSaving: setters.isSetEntryFeeLimitLoading,
    },
    {
      name: 'contestEntry',
      value: savedLimits?.contestEntryLimit,
      options: weeklyEntryOptions,
      format: formatCount,
      setLimit: setters.setContestEntryLimitForUser,
      isSaving: setters.isSetContestEntryLimitLoading,
    },
  ] as const;

  // Pressing a selector only opens the popup; `saveLimit` runs from its save button.
  return (
    <>
      {/* Without the error, the empty fields would look as if the player had no limits. */}
      {error && !savedLimits && !isLoading && <LoadFailure error={error} retry={fetchLimits} />}
      {selectors.map(({name, value = null, options, format, setLimit, isSaving}) => (
        <ResponsibleGamingLimitSelector
          key={name}
          title={t(`profile.responsibleGaming.${name}.title`)}
          description={t(`profile.responsibleGaming.${name}.description`)}
          limitTitle={t('profile.responsibleGaming.limitAmount')}
          limits={createLimitOptions(options, format)}
          value={value}
          valueText={value === null ? undefined : format(value)}
          onPress={newLimit => popUpWithCustomSuccess(() => saveLimit(name, setLimit, newLimit))}
          isLoading={isLoading}
          isSaving={isSaving}
          mayBeOutdated={changedLimits.includes(name)}
        />
      ))}
    </>
  );
}
