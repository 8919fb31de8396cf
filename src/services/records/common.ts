import type {PickEmPrizeTypes} from '@/constants/schema';

/** A known value, or a newer one that this version of the app doesn't know. */
export type OpenEnum<Known extends string> = Known | (string & {});

/** An amount of money in whole cents. */
export type Cents = number;

/** A date and time in ISO 8601 format. */
export type DateTime = string;

export type PerPrizeType<Value> = {[prizeType in PickEmPrizeTypes]?: Value};

/** Pagination from the response headers. The numbers are strings because they aren't converted. */
export type PaginationData = {
  hasMoreResults: boolean;
  page?: string;
  count?: string;
  totalPages?: string;
};

export type Paged<Reply> = Reply & {_metaData: PaginationData};

/** A response whose body is an array. `parseResponse` moves the array to `data`. */
export type ListResponse<Item> = Paged<{data: Item[]}>;
