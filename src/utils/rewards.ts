import {ContestRenderTypes, PickEmPrizeTypes, SortDirection} from '@/constants/schema';

/** Sorts rewards by their first priority, then by the second, and so on. A missing priority counts as infinity. */
export function sortRewards<T extends {sortPriority?: readonly (number | null)[]}>(
  rewards: readonly T[],
  sortOrder: readonly SortDirection[],
): T[] {
  const compareRewards = (first: T, second: T) => {
    for (const [index, direction] of sortOrder.entries()) {
      const firstPriority = first.sortPriority?.[index] ?? Infinity;
      const secondPriority = second.sortPriority?.[index] ?? Infinity;
      if (firstPriority === secondPriority) continue;

      const isAscending = firstPriority < secondPriority;
      return isAscending === (direction === SortDirection.asc) ? -1 : 1;
    }
    return 0;
  };
  return [...rewards].sort(compareRewards);
}

export const getDefaultPrizeType = (renderType?: string): PickEmPrizeTypes =>
  renderType === ContestRenderTypes.wheels ? PickEmPrizeTypes.wheels : PickEmPrizeTypes.default;
