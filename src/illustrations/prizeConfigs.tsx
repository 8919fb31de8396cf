import {Product} from '@/constants/edition';
import type {PickEmPrizeTypes} from '@/constants/schema';
import type {ContestEntry} from '@/services/records';
import {COLORS} from '@/theme';
import {convertHexToRGBA} from '@/utils/styles';

import {ShieldIcon} from './interface';
import {getRewardConfig} from './rewardConfigs';

const createHighlight = (borderColor: string, fillColor = borderColor) => ({
  borderColor,
  backgroundColor: convertHexToRGBA(fillColor, 0.25),
});

const defaultConfig = {
  /** Style of the selected prize type on the review screen. */
  chosen: createHighlight(COLORS.BRAND_PRIMARY),
  /** Style of a selected pick. */
  pick: createHighlight(COLORS.BRAND_PRIMARY),
  /** Colors of the bottom bar. */
  bar: {border: COLORS.BRAND_PRIMARY, glow: COLORS.DROP_SHADOW},
  button: {backgroundColor: COLORS.PRIMARY_CTA},
};

type PrizeConfig = typeof defaultConfig & {
  Icon?: typeof ShieldIcon;
  /** Entries with this prize type can win even if a pick is wrong. */
  isCoverage?: true;
};

const {BRAND_SECONDARY, COVERAGE, COVERAGE_LIGHT} = COLORS;

/** Styles and features of each prize type. The labels are under `pickSelection` in the translations. */
export const prizeConfigs: Record<PickEmPrizeTypes, PrizeConfig> = {
  default: defaultConfig,
  flex: {
    Icon: ShieldIcon,
    isCoverage: true,
    chosen: createHighlight(COVERAGE_LIGHT),
    pick: createHighlight(
      Product.select({default: BRAND_SECONDARY, sports_tessel: COVERAGE}),
      COVERAGE_LIGHT,
    ),
    bar: {
      border: Product.select({default: BRAND_SECONDARY, sports_tessel: COVERAGE_LIGHT}),
      glow: COVERAGE_LIGHT,
    },
    button: {backgroundColor: COVERAGE},
  },
  wheels: defaultConfig,
};

type Props = {entry: Pick<ContestEntry, 'entryPrizeType' | 'appliedReward'>; width: number};

/** Renders the icon of an entry's prize type, unless the entry's reward has the same icon. */
export function PrizeIcon({entry: {entryPrizeType, appliedReward}, width}: Props) {
  const config = Object.entries(prizeConfigs).find(([type]) => type === entryPrizeType)?.[1];
  if (!config?.Icon) return null;
  if (config.Icon === getRewardConfig(appliedReward).Icon) return null;
  return <config.Icon width={width} color={config.chosen.borderColor} />;
}
