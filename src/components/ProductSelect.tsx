import type {ReactElement, ReactNode} from 'react';

import {productId, type ProductKey} from '@/constants/edition';

type Props = {
  overrides?: {[edition in ProductKey]?: ReactElement | null | false};
  children?: ReactNode;
};

/** Draws another element in some editions. An empty element hides the part there; no element changes nothing. */
export const ProductSelect = ({overrides, children}: Props) => overrides?.[productId] || children;
