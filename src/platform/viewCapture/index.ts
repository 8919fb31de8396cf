import type {RefObject} from 'react';
import type {View} from 'react-native';

import {vendorService} from '../vendor';
import {sdk} from './sdk';

export type ViewReference = RefObject<View | null>;

export interface ViewCapture {
  /**
   * A picture of what the view shows, as a data address. On phones only a view with `collapsable={false}` surely holds
   * what is in it.
   */
  capture(view: ViewReference): Promise<string>;
}

export const viewCapture = vendorService<ViewCapture>('viewCapture', sdk);
