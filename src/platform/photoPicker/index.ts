/*
 * Exposes `sdk` through `vendorService` as the app's photo picker, along with its types.
 */
import {vendorService} from '../vendor';
import {sdk} from './sdk';
import type {PhotoPicker} from './types';

export * from './types';

export const photoPicker = vendorService<PhotoPicker>('photoPicker', sdk);
