import type {RefObject} from 'react';
import type {View} from 'react-native';

import {vendorService} from '../vendor';
import {sdk} from './sdk';

export type ViewReference = RefObject<View | null>;

export interface ViewCapture {
  /**
   * Returns an image of the view as a data URL. The view needs `collapsable={false}`, so that view flattening doesn't
   * remove it on iOS and Android.
   */
  capture(view: ViewReference): Promise<string>;
}

export const viewCapture = vendorService<ViewCapture>('viewCapture', sdk);
