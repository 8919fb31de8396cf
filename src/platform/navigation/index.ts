/**
 * The way of a command: `commands` make the next `tree` out of the shown one, `container` hands it to the navigation
 * engine and waits until it is drawn, `changes` tells what came into view and what went. What the tree may not hold, a
 * screen's inputs and options, lies in `instances`. Overlays are drawn above all that.
 */
export {navigation} from './commands';
export {NavigationRoot} from './NavigationRoot';
export type * from './types';
export {useScreenPresentation} from './useScreenPresentation';
