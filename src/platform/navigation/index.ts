/**
 * Our layer on top of React Navigation, which renders the stacks, tabs, and modals. All screens navigate through this
 * layer, because we also need:
 *
 * - **Commands from anywhere.** Links, notifications, and logouts open screens or select tabs without a component.
 *   Commands wait until the app has started, and run one after another. React Navigation would ignore actions before
 *   startup, and can change options only inside a screen.
 * - **Promises.** A command resolves when its change has rendered so that callers can continue on the new screen.
 * - **Overlays.** Popups, drawers, and banners appear above all screens and modals. Banners let touches through.
 * - **Callbacks as inputs.** Screens receive functions such as `onSuccess`. React Navigation's params must be
 *   serializable.
 * - **Events.** Analytics logs screen views, and popups wait until the right screen is visible.
 * - **Guards against double taps.** The second tap can't press anything on the screen that the first tap opened.
 * - **Back button.** Popups and screens that can't be dismissed stay open.
 * - **Browsers.** The sandbox and the browser tests run the app in browsers. This layer adds transitions there, manages
 *   keyboard focus, and handles the browser's back button.
 *
 * How a command works: `commands.ts` computes the next navigation state with a function from `treeUpdates.ts`.
 * `container.ts` passes the state to React Navigation and waits until it has rendered. Then `componentEvents.ts` emits
 * the events. `instances.ts` stores the inputs and options of the screens. `overlayStore.ts` stores the open overlays.
 */
export {navigation} from './commands';
export {NavigationRoot} from './NavigationRoot';
export type * from './types';
export {useScreenPresentation} from './useScreenPresentation';
