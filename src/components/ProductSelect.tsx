import type {ReactElement, ReactNode} from 'react';

import {productId, type ProductKey} from '@/constants/edition';

type Props = {
  overrides?: {[edition in ProductKey]?: ReactElement | null | false};
  children?: ReactNode;
};

/**
 * Renders the override for the current edition, or `children` if there is none. `null` and `false` don't count as
 * overrides. To render nothing, use an empty fragment.
 */
export const ProductSelect = ({overrides, children}: Props) => overrides?.[productId] || children;
