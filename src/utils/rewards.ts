import {ContestRenderTypes, PickEmPrizeTypes, SortDirection} from '@/constants/schema';

/** Orders by the first priority, equal ones by the second and so on. A missing priority counts as the highest. */
export function sortRewards<T extends {sortPriority?: readonly (number | null)[]}>(
  rewards: readonly T[],
  sortOrder: readonly SortDirection[],
): T[] {
  const compare = (first: T, second: T) => {
    for (const [place, direction] of sortOrder.entries()) {
      const [one, other] = [first, second].map(reward => reward.sortPriority?.[place] ?? Infinity);
      if (one !== other) return one < other === (direction === SortDirection.asc) ? -1 : 1;
    }
    return 0;
  };
  return [...rewards].sort(compare);
}

export const getDefaultPrizeType = (renderType?: string): PickEmPrizeTypes =>
  renderType === ContestRenderTypes.wheels ? PickEmPrizeTypes.wheels : PickEmPrizeTypes.default;
