import type {ViewCapture} from './index';

export const sdk: ViewCapture = {
  async capture({current}) {
    // In a browser a view is an element of the page.
    if (!(current instanceof HTMLElement)) throw new Error('The view is not shown');
    const {toPng} = await import('html-to-image');
    return toPng(current);
  },
};
