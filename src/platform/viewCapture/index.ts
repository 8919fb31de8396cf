import type {RefObject} from 'react';
import type {View} from 'react-native';

import {vendorService} from '../vendor';
import {sdk} from './sdk';

export type ViewReference = RefObject<View | null>;

export interface ViewCapture {
  /**
   * Returns an image of the view as a data URL. On iOS and Android, set `collapsable={false}` on the view so that view
   * flattening doesn't remove it.
   */
  capture(view: ViewReference): Promise<string>;
}

export const viewCapture = vendorService<ViewCapture>('viewCapture', sdk);
