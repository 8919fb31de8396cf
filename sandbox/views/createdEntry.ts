import type {CreatedEntry} from '@/services/records';

import {prizeGroupId, type Entry} from '../world/entries';

/** Serializes an entry in the format of the contest service, which differs from that of the client backend. */
export function serializeCreatedEntry(entry: Entry): CreatedEntry {
  const {id, status, fee, paytable = {}, spin, reward, isFirst} = entry;
  return {
    _id: id,
    entryStatus: status,
    entryFee: fee,
    prizeData: {
      [prizeGroupId]: {
        ...(spin && {options: {wheel: spin.kind}}),
        prizes: {
          default: paytable,
          ...(spin && {wheels: {rngNumber: spin.number, boost: spin.boost, prizes: spin.paytable}}),
        },
      },
    },
    appliedWallets: {
      rewards: reward ? [{type: reward.type, details: reward.boost ? {boost: reward.boost} : {}}] : [],
    },
    audit: {isFirstEntry: isFirst},
  };
}
