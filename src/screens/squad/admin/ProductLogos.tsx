import {ZarnLogoSVG} from '@/components';
import type {ProductKey} from '@/constants/edition';
import {TesselStacked} from '@/icons/logos/TesselMarks';
import type {OpenEnum} from '@/services/records';

type Props = {product: OpenEnum<ProductKey>; width: number; color: string};

/** Logo of an edition. Renders nothing for editions whose logos aren't recognizable at this size. */
export function ProductLogos({product, ...logoProps}: Props) {
  if (product === 'sports_tessel') return <TesselStacked {...logoProps} />;
  if (product === 'zarn_dfs') return <ZarnLogoSVG {...logoProps} />;
  return null;
}
