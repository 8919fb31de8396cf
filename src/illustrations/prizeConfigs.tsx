import {Product} from '@/constants/edition';
import type {PickEmPrizeTypes} from '@/constants/schema';
import type {ContestEntry} from '@/services/records';
import {COLORS} from '@/theme';
import {convertHexToRGBA} from '@/utils/styles';

import {ShieldIcon} from './interface';
import {getRewardConfig} from './rewardConfigs';

const lit = (edge: string, fill = edge) => ({
  borderColor: edge,
  backgroundColor: convertHexToRGBA(fill, 0.25),
});

const standard = {
  /** What is chosen in the review. */
  chosen: lit(COLORS.BRAND_PRIMARY),
  pick: lit(COLORS.BRAND_PRIMARY),
  /** The bar beneath the picks. */
  bar: {border: COLORS.BRAND_PRIMARY, glow: COLORS.DROP_SHADOW},
  button: {backgroundColor: COLORS.PRIMARY_CTA},
};

type PrizeKind = typeof standard & {
  Icon?: typeof ShieldIcon;
  /** It pays although a pick was wrong. */
  isCoverage?: true;
};

const {BRAND_SECONDARY, COVERAGE, COVERAGE_LIGHT} = COLORS;

/** All that differs from one kind of prize to the next, but for its texts in `pickSelection`. */
export const prizeConfigs: Record<PickEmPrizeTypes, PrizeKind> = {
  default: standard,
  flex: {
    Icon: ShieldIcon,
    isCoverage: true,
    chosen: lit(COVERAGE_LIGHT),
    pick: lit(Product.select({default: BRAND_SECONDARY, sports_tessel: COVERAGE}), COVERAGE_LIGHT),
    bar: {
      border: Product.select({default: BRAND_SECONDARY, sports_tessel: COVERAGE_LIGHT}),
      glow: COVERAGE_LIGHT,
    },
    button: {backgroundColor: COVERAGE},
  },
  wheels: standard,
};

type Props = {entry: Pick<ContestEntry, 'entryPrizeType' | 'appliedReward'>; width: number};

/** Marks an entry, but for kinds that this client doesn't know, and where its reward has the same mark. */
export function PrizeIcon({entry: {entryPrizeType, appliedReward}, width}: Props) {
  const kind = Object.entries(prizeConfigs).find(([type]) => type === entryPrizeType)?.[1];
  if (!kind?.Icon || kind.Icon === getRewardConfig(appliedReward).Icon) return null;
  return <kind.Icon width={width} color={kind.chosen.borderColor} />;
}
