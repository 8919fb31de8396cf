import type {PickEmPrizeTypes} from '@/constants/schema';

/** A known value, or a text newer than this client: it is kept, passed on as it came and equals no known value. */
export type OpenEnum<Known extends string> = Known | (string & {});

/** Money, always as whole cents. */
export type Cents = number;

/** Date and time as ISO 8601 text. */
export type DateTime = string;

export type PerPrizeType<Value> = {[prizeType in PickEmPrizeTypes]?: Value};

/** How far a paged read has come. The counts are the texts of the reply's headers. */
export type PaginationData = {
  hasMoreResults: boolean;
  page?: string;
  count?: string;
  totalPages?: string;
};

export type Paged<Reply> = Reply & {_metaData: PaginationData};

/** What becomes of a reply whose body is a bare list. */
export type ListResponse<Item> = Paged<{data: Item[]}>;
