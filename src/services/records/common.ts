import type {PickEmPrizeTypes} from '@/constants/schema';

/** The known values, plus any others that the server may add. */
export type OpenEnum<Known extends string> = Known | (string & {});

/** An amount of money in whole cents. */
export type Cents = number;

/** A date and time in ISO 8601 format. */
export type DateTime = string;

export type PerPrizeType<Value> = {[prizeType in PickEmPrizeTypes]?: Value};

/** Comes from response headers, so the numbers are strings. */
export type PaginationData = {
  hasMoreResults: boolean;
  page?: string;
  count?: string;
  totalPages?: string;
};

export type Paged<Body> = Body & {_metaData: PaginationData};

/** A response whose body is an array. `parseResponse` moves the array to `data`. */
export type ListResponse<Item> = Paged<{data: Item[]}>;
