import {ZarnLogoSVG} from '@/components';
import type {ProductKey} from '@/constants/edition';
import {TesselStacked} from '@/icons/logos/TesselMarks';
import type {OpenEnum} from '@/services/records';

type Props = {product: OpenEnum<ProductKey>; width: number; color: string};

/** Only two editions have a logo that is told apart so small. */
export function ProductLogos({product, ...look}: Props) {
  if (product === 'sports_tessel') return <TesselStacked {...look} />;
  if (product === 'zarn_dfs') return <ZarnLogoSVG {...look} />;
  return null;
}
