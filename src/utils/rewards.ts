import {ContestRenderTypes, PickEmPrizeTypes, SortDirection} from '@/constants/schema';

/** Orders by the first priority, equal ones by the second and so on. A missing priority counts as the highest. */
export function sortRewards<T extends {sortPriority?: readonly (number | null)[]}>(
  rewards: readonly T[],
  sortOrder: readonly SortDirection[],
): T[] {
  const compare = (first: T, second: T) => {
    for (const [place, direction] of sortOrder.entries()) {
      const priorityOf = ({sortPriority}: T) => sortPriority?.[place] ?? Infinity;
      const [one, other] = [priorityOf(first), priorityOf(second)];
      if (one !== other) return one < other === (direction === SortDirection.asc) ? -1 : 1;
    }
    return 0;
  };
  return [...rewards].sort(compare);
}

export const getDefaultPrizeType = (renderType?: string): PickEmPrizeTypes =>
  renderType === ContestRenderTypes.wheels ? PickEmPrizeTypes.wheels : PickEmPrizeTypes.default;
